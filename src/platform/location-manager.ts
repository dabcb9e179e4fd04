import { geolocation, type Position } from './location'
import { permissions } from './permissions'

const REFUSED = 1001
const UNREADABLE = 1002
const READ_TIMEOUT_MS = 30_000

/** The phone gave no position: 1001 when the permission was refused, 1002 when the read failed. */
export class LocationFailure extends Error {
  constructor(
    readonly code: typeof REFUSED | typeof UNREADABLE,
    options?: ErrorOptions,
  ) {
    super(code === REFUSED ? '用户拒绝了位置权限请求' : '定位失败', options)
  }
}

async function mayReadLocation(): Promise<boolean> {
  const state = await permissions.state('location')
  if (state === 'granted') return true
  // Android would go on looking until the time is up.
  if (state === 'off') throw new LocationFailure(UNREADABLE)
  try {
    return (await permissions.request('location')) === 'granted'
  } catch {
    // Where the app cannot ask beforehand, the read itself brings up the question.
    return state !== 'denied'
  }
}

/** The phone's WGS-84 position, asking for the permission if need be. Rejects only with a `LocationFailure`. */
export async function requestLocation(): Promise<Position> {
  if (!(await mayReadLocation())) throw new LocationFailure(REFUSED)
  try {
    return await geolocation.position(READ_TIMEOUT_MS)
  } catch (cause) {
    throw new LocationFailure(UNREADABLE, { cause })
  }
}
