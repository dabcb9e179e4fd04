import { bridge, inPhoneShell } from './ability'

export type PhonePermission = 'camera' | 'album' | 'location' | 'notifications' | 'bluetooth' | 'call'
export type PermissionState = 'granted' | 'denied' | 'undecided' | 'unknown'

const plugin = bridge<{
  check(options: { permission: PhonePermission }): Promise<{ state: PermissionState }>
  request(options: { permission: PhonePermission }): Promise<{ state: PermissionState }>
  openSettings(options: { page: 'app' | 'notifications' }): Promise<void>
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

  openSettings: async (page: 'app' | 'notifications' = 'app'): Promise<void> =>
    plugin().openSettings({ page }),
}
