import type { PluginListenerHandle } from '@capacitor/core'
import { bridge } from './ability'

export interface PushNotification {
  /** Whether the user tapped it, or it has only arrived. */
  opened: boolean
  extras: Record<string, string | undefined>
}

const plugin = bridge<{
  start(options: { authorised: boolean }): Promise<void>
  takeLaunchNotification(): Promise<{ notification?: PushNotification }>
  getRegistrationId(): Promise<{ id: string }>
  addListener(
    event: 'notification',
    listener: (notification: PushNotification) => void,
  ): Promise<PluginListenerHandle>
}>('HalvessaPush')

export const push = {
  /** Android's push service has to be told whether the user allows notifications before it starts. */
  start: async (authorised: boolean): Promise<void> => plugin().start({ authorised }),

  /** The notification whose tap started the app. It is handed out once. */
  takeLaunchNotification: async (): Promise<PushNotification | undefined> =>
    (await plugin().takeLaunchNotification()).notification,

  registrationId: async (): Promise<string> => (await plugin().getRegistrationId()).id,

  /** Resolves with the function that stops listening. */
  async listen(listener: (notification: PushNotification) => void): Promise<() => void> {
    const handle = await plugin().addListener('notification', listener)
    return () => void handle.remove()
  },
}
