import type { PluginListenerHandle } from '@capacitor/core'
import { bridge, inPhoneShell, requirePhoneShell } from './ability'
import { fetchInShell } from './http'

/** New pages for the installed app, or a whole Android package. */
export type PackageKind = 'resources' | 'full'

type OnProgress = (percent: number) => void

const installer = bridge<{
  install(options: { url: string }): Promise<void>
  addListener(
    event: 'progress',
    listener: (report: { percent: number }) => void,
  ): Promise<PluginListenerHandle>
}>('HalvessaInstaller')

function loadLiveUpdate() {
  requirePhoneShell()
  return import('@capawesome/capacitor-live-update')
}

/** A package's signature lies beside it, under its name followed by ".sig". */
async function signatureOf(url: string): Promise<string> {
  const address = new URL(url)
  address.pathname += '.sig'
  const response = await fetchInShell(address.href, { method: 'GET', timeout: 60_000 })
  if (!response.ok) throw new Error(`The package's signature is missing: status ${response.status}`)
  return (await response.text()).replace(/\s/g, '')
}

async function installPages(url: string, onProgress: OnProgress) {
  const { LiveUpdate } = await loadLiveUpdate()
  const signature = await signatureOf(url)
  // The plugin refuses an id that it has seen, which would make a second attempt fail.
  const bundleId = String(Date.now())
  const listening = await LiveUpdate.addListener('downloadBundleProgress', ({ progress }) =>
    onProgress(progress * 100),
  )
  await LiveUpdate.downloadBundle({ url, bundleId, signature }).finally(listening.remove)
  await LiveUpdate.setNextBundle({ bundleId })
}

async function installApp(url: string, onProgress: OnProgress) {
  const listening = await installer().addListener('progress', ({ percent }) => onProgress(percent))
  await installer().install({ url }).finally(listening.remove)
}

export const updater = {
  /** Downloads a package and installs it. Rejects one that does not carry the publisher's signature. */
  install: (kind: PackageKind, url: string, onProgress: OnProgress): Promise<void> =>
    (kind === 'resources' ? installPages : installApp)(url, onProgress),

  /** Starts the app again, on the new pages. */
  restart: async (): Promise<void> => (await loadLiveUpdate()).LiveUpdate.reload(),

  /** Tells the shell that these pages work. Unless it hears so soon, it returns to those it was installed with. */
  async confirmStart(): Promise<void> {
    if (inPhoneShell()) await (await loadLiveUpdate()).LiveUpdate.ready()
  },
}
