import type { PluginListenerHandle } from '@capacitor/core'
import { bridge } from './ability'

export interface PushNotification {
  /** Whether the user tapped it, or it has only arrived. */
  opened: boolean
  extras: Record<string, string | undefined>
}

const plugin = bridge<{
  getRegistrationId(): Promise<{ id: string }>
  addListener(
    event: 'notification',
    listener: (notification: PushNotification) => void,
  ): Promise<PluginListenerHandle>
}>('HalvessaPush')

export const push = {
  registrationId: async (): Promise<string> => (await plugin().getRegistrationId()).id,

  /** Resolves with the function that stops listening. */
  async listen(listener: (notification: PushNotification) => void): Promise<() => void> {
    const handle = await plugin().addListener('notification', listener)
    return () => void handle.remove()
  },
}
