import type { PluginListenerHandle } from '@capacitor/core'
import { bridge } from './ability'

/** New pages for the installed app, or a whole Android package. */
export type PackageKind = 'resources' | 'full'

interface Download {
  /** The HTTP status. */
  status: number
  path: string
}

const plugin = bridge<{
  download(options: { url: string }): Promise<Download>
  install(options: { path: string; kind: PackageKind }): Promise<void>
  restart(): Promise<void>
  addListener(
    event: 'progress',
    listener: (report: { percent: number }) => void,
  ): Promise<PluginListenerHandle>
}>('HalvessaUpdater')

export const updater = {
  async download(url: string, onProgress: (percent: number) => void): Promise<Download> {
    const listening = await plugin().addListener('progress', ({ percent }) => onProgress(percent))
    try {
      return await plugin().download({ url })
    } finally {
      void listening.remove()
    }
  },

  /** Rejects a package that does not carry the publisher's signature. */
  install: async (path: string, kind: PackageKind): Promise<void> => plugin().install({ path, kind }),

  restart: async (): Promise<void> => plugin().restart(),
}
