// Open the sandbox with `?appVersion=2.0.0` to be offered an update.
import { updater } from '@/platform'
import { record, setting, simulate } from './phone'

export default function simulateUpdater() {
  simulate(updater, {
    async download(url, onProgress) {
      record('download', url)
      const { status } = await fetch(url)
      for (let percent = 10; status === 200 && percent <= 100; percent += 10) {
        onProgress(percent)
        await new Promise((resolve) => setTimeout(resolve, 60))
      }
      return { status, path: new URL(url).pathname }
    },
    async install(_path, kind) {
      if (setting<string>('unsignedPackage', '') === kind) throw new Error('The signature does not match')
      record('install', kind)
    },
    async restart() {
      record('restart')
      if (location.search.includes('appVersion')) location.replace(location.pathname)
    },
  })
}
