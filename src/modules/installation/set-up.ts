// What the pages of one set-up hand to each other, and the ways out of it.
import { currentPages, HOME_PAGE, navigateBack, navigateTo, reLaunch, showToast, type Query } from '@/runtime'

/** As the devices and the platform number them. A feeder host takes "1", like "3", for its cable. */
export const NetType = { cellular: '1', wifi: '2', wired: '3' } as const

export const OptionType = { bind: '0', changeNetwork: '1' } as const

export interface WifiCredentials {
  wifissid: string
  wifipsw: string
}

export interface SetUp {
  deviceType?: string
  /** The record that the device is to be bound to. A new device has none. */
  deviceId?: string
  deviceSource?: string | number
  /** 1 when the set-up began on a list, 0 on a detail page. */
  isListPage?: 0 | 1
  netType?: string
  optionType?: string
  /** The device whose network is to be changed. */
  deviceNo?: string
}

/** The part of a page's query that every step passes on. */
export const setUpOf = ({ deviceType, deviceId, deviceSource, isListPage }: Query) =>
  ({ deviceType, deviceId, deviceSource, isListPage: isListPage === '1' ? 1 : 0 }) satisfies SetUp

/** Toasts the first of these parameters that the query lacks. */
export function hasParameters(query: Query, ...names: (keyof SetUp)[]): boolean {
  const missing = names.find((name) => !query[name])
  if (missing) showToast(`${missing} 不能为空！`)
  return !missing
}

/** The password must not show in the address, so the credentials travel beside it. */
export const openDiscovery = (setUp: SetUp, credentials?: WifiCredentials) =>
  navigateTo('/connect_device/pages/connect_net_discover_page', setUp, { param: credentials })

/** Closes every page of the set-up, which uncovers the page that started it. */
export function leaveSetUp() {
  const depth = [...currentPages()].reverse().findIndex(({ path }) => !path.startsWith('connect_device/'))
  return depth < 0 ? reLaunch(HOME_PAGE) : navigateBack(depth)
}
