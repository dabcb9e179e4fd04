// Open the sandbox with `?appVersion=2.0.0` to be offered an update.
import { updater } from '@/platform'
import { record, setting, simulate } from './phone'

export default function simulateUpdater() {
  simulate(updater, {
    async install(kind, url, onProgress) {
      record('download', url)
      const { ok, status } = await fetch(url)
      if (!ok) throw new Error(`The download ended with status ${status}`)
      // Progress is staged after the response has arrived: ten steps from 10 to 100, 60 ms apart,
      // about 600 ms in all.
      for (let percent = 10; percent <= 100; percent += 10) {
        onProgress(percent)
        await new Promise((resolve) => setTimeout(resolve, 60))
      }
      // Fails only for the kind that the setting names, after full progress and before `install`
      // is recorded.
      if (setting<string>('unsignedPackage', '') === kind) throw new Error('The signature does not match')
      record('install', kind)
    },
    async restart() {
      record('restart')
      // Loading the bare path drops `appVersion` from the address, so the reloaded page does not
      // take the old version from it again.
      if (location.search.includes('appVersion')) location.replace(location.pathname)
    },
  })
}
