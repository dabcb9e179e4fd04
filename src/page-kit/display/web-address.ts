import { settings } from '@/common/settings'
import { isWebAddress } from '@/common/values'

/** A web page to show, and what it may do. */
export interface Visit {
  url: URL
  /** It is foreign. In a frame it would have no session, and an iPhone's shell would take its calls for the app's. */
  leavesApp: boolean
  /** The addresses that it has to stay beneath. */
  spaces: string[]
  /** It has its own cookies and storage. */
  keepsOrigin: boolean
  opensWindows: boolean
}

const originOf = (address: string) => new URL(address).origin
const isBeneath = (url: URL, space: string) => `${url.origin}${url.pathname}/`.startsWith(`${space}/`)

/** Not the file bucket, nor the whole of the guide's host: others publish there too. */
function configuredSpaces() {
  const { webBaseUrl, userAgreementUrl, privacyPolicyUrl, pointCloudPageUrl, userGuideUrl } = settings
  const pages = [webBaseUrl, userAgreementUrl, privacyPolicyUrl, pointCloudPageUrl].filter(Boolean)
  return [...pages.map(originOf), userGuideUrl].filter(Boolean)
}

/** Links may hold the address percent-encoded. */
function readAddress(given: string): URL | undefined {
  try {
    const address = isWebAddress(given) ? given : decodeURIComponent(given)
    return isWebAddress(address) ? new URL(address) : undefined
  } catch {
    return undefined
  }
}

/** The point clouds' page is a program. Confined to its own site, it has its storage wherever the others are. */
const spacesFor = (url: URL) =>
  isBeneath(url, settings.pointCloudPageUrl) ? [url.origin] : configuredSpaces()

/** Nothing for an address that may not be shown. */
export function planVisit(
  given = '',
  { space, isFromOutside = false }: { space?: string; isFromOutside?: boolean } = {},
): Visit | undefined {
  const url = readAddress(given)
  if (!url) return
  const spaces = space === undefined ? spacesFor(url) : [space]
  const leavesApp = !spaces.some((allowed) => isBeneath(url, allowed))
  if (leavesApp && (isFromOutside || space !== undefined)) return
  // A frame keeps this right wherever it goes next, and at the app's origin it would be the app's.
  const keepsOrigin = !spaces.map(originOf).includes(location.origin)
  // A new window cannot be held to a space.
  return { url, leavesApp, spaces, keepsOrigin, opensWindows: space === undefined }
}
