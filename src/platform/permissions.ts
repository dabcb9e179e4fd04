import { bridge, inPhoneShell, requirePhoneShell } from './ability'

export type PhonePermission = 'camera' | 'album' | 'location' | 'notifications' | 'bluetooth' | 'call'
export type PermissionState = 'granted' | 'denied' | 'undecided' | 'unknown'

/** A page of the system's settings: this app's own, its notifications, or one of the phone's switches. */
type SettingsPage = 'app' | 'notifications' | 'bluetooth' | 'wifi' | 'location'

const plugin = bridge<{
  check(options: { permission: PhonePermission }): Promise<{ state: PermissionState }>
  request(options: { permission: PhonePermission }): Promise<{ state: PermissionState }>
}>('HalvessaPermissions')

async function browserState(permission: PhonePermission): Promise<PermissionState> {
  const name = (permission === 'location' ? 'geolocation' : permission) as PermissionName
  const { state } = await navigator.permissions.query({ name })
  return state === 'prompt' ? 'undecided' : state
}

export const permissions = {
  async state(permission: PhonePermission): Promise<PermissionState> {
    try {
      return inPhoneShell() ? (await plugin().check({ permission })).state : await browserState(permission)
    } catch {
      // Nobody can tell beforehand; the phone will ask when the ability is used.
      return 'undecided'
    }
  },

  /** Shows the phone's own prompt, for the few abilities that do not do so themselves. */
  request: async (permission: PhonePermission): Promise<PermissionState> =>
    (await plugin().request({ permission })).state,

  async openSettings(page: SettingsPage = 'app'): Promise<void> {
    requirePhoneShell()
    const { NativeSettings, AndroidSettings, IOSSettings } = await import('capacitor-native-settings')
    const pages = {
      app: [AndroidSettings.ApplicationDetails, IOSSettings.App],
      notifications: [AndroidSettings.AppNotification, IOSSettings.AppNotification],
      bluetooth: [AndroidSettings.Bluetooth, IOSSettings.Bluetooth],
      wifi: [AndroidSettings.Wifi, IOSSettings.WiFi],
      location: [AndroidSettings.Location, IOSSettings.LocationServices],
    } as const
    const [optionAndroid, optionIOS] = pages[page]
    await NativeSettings.open({ optionAndroid, optionIOS })
  },
}
