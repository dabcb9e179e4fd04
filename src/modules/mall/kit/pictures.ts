import { useMallStore } from '@/store/mall'

/** Completes a picture's address with the mall's image host. Empty while that is not known. */
export function setDomain(address: string | null | undefined): string {
  // An iPhone would take the app's own scheme for the one that is missing.
  if (address?.startsWith('//')) return `https:${address}`
  if (!address || /^(https?:|data:|blob:)/i.test(address)) return address ?? ''
  const { imgHost } = useMallStore()
  return imgHost && imgHost + address.replace(/^\//, '')
}

/** One of the pictures that the mall's image host keeps for the app: `preset('noSearch.png')`. */
export const preset = (name: string) => setDomain(`tavrinimage/presets/${name}`)
