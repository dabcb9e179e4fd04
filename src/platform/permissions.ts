import { Capacitor, type PermissionState as PluginState } from '@capacitor/core'
import { promiseTimeout } from '@vueuse/core'
import { inPhoneShell, requirePhoneShell } from './ability'
import { bluetooth } from './bluetooth'

export type PhonePermission = 'camera' | 'location' | 'notifications' | 'bluetooth' | 'call'
/** The position is `off` while the phone's own switch for it is, whatever the app may do. */
export type PermissionState = 'granted' | 'denied' | 'undecided' | 'off'

/** A page of the system's settings: this app's own, its notifications, or one of the phone's switches. */
type SettingsPage = 'app' | 'notifications' | 'bluetooth' | 'wifi' | 'location'

type Question = 'checkPermissions' | 'requestPermissions'

/** Each permission is known to the plugin of its ability. */
const ASK: Record<PhonePermission, (question: Question) => Promise<PluginState | 'limited'>> = {
  camera: async (question) =>
    (await (await import('@capacitor/camera')).Camera[question]({ permissions: ['camera'] })).camera,
  location: async (question) =>
    (await (await import('@capacitor/geolocation')).Geolocation[question]()).location,
  notifications: async (question) =>
    (await (await import('@capacitor/local-notifications')).LocalNotifications[question]()).display,
  // The only way to learn this one is to open the adapter, so the first check also asks.
  bluetooth: async () => ((await bluetooth.state()) === 'unavailable' ? 'denied' : 'granted'),
  // The app hands a number to the dialler, where the user places the call. That takes no permission.
  call: async () => 'granted',
}

async function shellState(permission: PhonePermission, question: Question): Promise<PermissionState> {
  requirePhoneShell()
  const state = await ASK[permission](question)
  return state === 'granted' || state === 'denied' ? state : 'undecided'
}

const OPEN_QUESTION_MS = 500

async function ask(permission: PhonePermission): Promise<PermissionState> {
  const answer = await shellState(permission, 'requestPermissions')
  if (answer !== 'undecided' || Capacitor.getPlatform() !== 'ios') return answer
  // The position's plugin may say so while the iPhone's question is still open. The user has yet to answer it.
  await promiseTimeout(OPEN_QUESTION_MS)
  return ask(permission)
}

async function browserState(permission: PhonePermission): Promise<PermissionState> {
  const name = (permission === 'location' ? 'geolocation' : permission) as PermissionName
  const { state } = await navigator.permissions.query({ name })
  return state === 'prompt' ? 'undecided' : state
}

export const permissions = {
  async state(permission: PhonePermission): Promise<PermissionState> {
    try {
      return await (inPhoneShell() ? shellState(permission, 'checkPermissions') : browserState(permission))
    } catch {
      // The position's plugin refuses to answer while the phone's switch is off.
      if (permission === 'location' && inPhoneShell()) return 'off'
      // Nobody can tell beforehand; the phone will ask when the ability is used.
      return 'undecided'
    }
  },

  /** Shows the phone's own prompt, for the few abilities that do not do so themselves, and waits for the answer. */
  request: ask,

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
    await NativeSettings.open({ optionAndroid, optionIOS }).catch((cause) => {
      throw new Error('无法打开系统设置，请手动前往', { cause })
    })
  },
}
