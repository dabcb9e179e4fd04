/*
 * Replaces the system, permission, download, location, push and sharing abilities with ones that
 * answer from the phone's settings and log what the app asks for. Settings are read when a method
 * is called, so a test can change them while the app runs; `launchNotification` is the exception,
 * read once at installation. Copying, saving and opening documents also go on to the real methods.
 */
import { settings } from '@/common/settings'
import {
  downloads,
  geolocation,
  permissions,
  push,
  sharing,
  system,
  type PermissionState,
  type Position,
  type PushNotification,
  type SystemInfo,
} from '@/platform'
import { onPhone, record, setting, simulate } from './phone'

const FARM_GATE: Position = { latitude: 32.9012, longitude: 112.3368 }

export default function simulateBasics() {
  // The copy must be taken before `simulate` overwrites the originals, or `real.copy` would call
  // the simulated method again without end.
  const real = { ...system, ...downloads }

  simulate(system, {
    info: () => ({
      osName: setting<SystemInfo['osName']>('osName', 'android'),
      osVersion: setting('osVersion', '18.0'),
      installed: setting('installed', true),
    }),
    appVersion: async () => setting('appVersion', settings.versionName),
    isOnline: async () => setting('online', navigator.onLine),
    // The listener hears the browser's real changes as well as the emitted `foreground` events.
    onForegroundChange(listener) {
      real.onForegroundChange(listener)
      onPhone('foreground', listener)
    },
    onBackKey: (listener) => void onPhone('backKey', listener),
    exit: () => record('exit'),
    async copy(text) {
      record('copy', text)
      // A browser may refuse the clipboard. The call is already recorded, so the failure is
      // dropped.
      await real.copy(text).catch(() => {})
    },
    launch: async (url) => record('launch', url),
  })

  // `album` reads the setting `albumPermission`. Asking for a permission uses this same function,
  // so it reports the state and never changes it.
  const state = async (permission: string) => setting<PermissionState>(`${permission}Permission`, 'granted')
  simulate(permissions, {
    state,
    request: state,
    openSettings: async (page = 'app') => record('openSettings', page),
  })

  simulate(downloads, {
    async saveToAlbum(dataUrl, name) {
      // A denied save throws before it is recorded, so it leaves nothing in `calls`.
      if ((await state('album')) === 'denied')
        throw Object.assign(new Error('Access to photos not allowed by user'), { code: 'accessDenied' })
      record('saveToAlbum', dataUrl)
      await real.saveToAlbum(dataUrl, name)
    },
    async openDocument(file) {
      record('openDocument', file.name)
      await real.openDocument(file)
    },
  })

  simulate(geolocation, {
    async position() {
      // Unset means the farm gate, while an explicit null makes locating fail.
      const position = setting<Position | null>('position', FARM_GATE)
      if (!position) throw new Error('定位失败')
      return { latitude: position.latitude, longitude: position.longitude }
    },
  })

  let launchNotification = setting<PushNotification | undefined>('launchNotification', undefined)
  simulate(push, {
    start: async (authorised) => record('startPush', authorised),
    // The notification is handed out once; later calls get undefined.
    async takeLaunchNotification() {
      const notification = launchNotification
      launchNotification = undefined
      return notification
    },
    registrationId: async () => setting('registrationId', 'simulated-phone'),
    listen: async (listener) => onPhone('notification', listener),
  })

  simulate(sharing, {
    async toWeChat(link) {
      // A share that fails is not recorded, so an entry in `calls` means it succeeded.
      if (!setting('shareSucceeds', true)) throw new Error('分享失败')
      record('share', link)
    },
  })
}
