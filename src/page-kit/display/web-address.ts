import { settings } from '@/common/settings'
import { isWebAddress } from '@/common/values'

/** A web page to show, and what it may do. */
export interface Visit {
  url: URL
  /** The addresses that it has to stay beneath. Without them it may lead anywhere. */
  spaces?: string[]
  /** It has its own cookies and storage. */
  keepsOrigin: boolean
  opensWindows: boolean
}

const originOf = (address: string) => new URL(address).origin
const isBeneath = (url: URL, space: string) => `${url.origin}${url.pathname}/`.startsWith(`${space}/`)

/** The configured pages that are programs, and need their storage. */
const webApps = () => [settings.pointCloudPageUrl, settings.merchantServiceUrl].filter(Boolean)

/** Not the file bucket, nor the whole of the guide's host: others publish there too. */
function configuredSpaces() {
  const { webBaseUrl, userAgreementUrl, privacyPolicyUrl, userGuideUrl } = settings
  const pages = [webBaseUrl, userAgreementUrl, privacyPolicyUrl, ...webApps()].filter(Boolean)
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

function spacesFor(url: URL, isFromOutside: boolean): string[] | undefined {
  if (webApps().some((address) => isBeneath(url, address))) return [url.origin]
  return isFromOutside ? configuredSpaces() : undefined
}

/** Nothing for an address that may not be shown. */
export function planVisit(
  given = '',
  { space, isFromOutside = false }: { space?: string; isFromOutside?: boolean } = {},
): Visit | undefined {
  const url = readAddress(given)
  if (!url) return
  const spaces = space === undefined ? spacesFor(url, isFromOutside) : [space]
  if (spaces && !spaces.some((allowed) => isBeneath(url, allowed))) return
  // A frame keeps this right wherever it goes next, and at the app's origin it would be the app's.
  const keepsOrigin = !!spaces && !spaces.map(originOf).includes(location.origin)
  // A new window cannot be held to a space.
  return { url, spaces, keepsOrigin, opensWindows: space === undefined }
}
