import { isWebAddress } from '@/common/values'

/** The address to show: http or https, and beneath `space` when one is given. Links may hold it percent-encoded. */
export function allowedAddress(given = '', space?: string): URL | undefined {
  try {
    const address = isWebAddress(given) ? given : decodeURIComponent(given)
    const url = isWebAddress(address) ? new URL(address) : undefined
    return space === undefined || `${url?.origin}${url?.pathname}/`.startsWith(`${space}/`) ? url : undefined
  } catch {
    return undefined
  }
}
