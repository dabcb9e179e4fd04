import type { Place, Position } from '@/platform'
import { currentPages, showToast } from '@/runtime'

/** Fetched when the first map is asked for. Nothing if that fails, or if the user has left the page meanwhile. */
async function fetchPopups() {
  const opener = currentPages().at(-1)
  const popups = await import('./place-popups').then(
    ({ openChooser, openViewer }) => ({ openChooser, openViewer }),
    () => void showToast('网络异常'),
  )
  return currentPages().at(-1) === opener ? popups : undefined
}

/**
 * Opens the map at `near` (WGS-84), else at the phone's position, else over the whole country. Resolves with
 * nothing when the user goes back.
 */
export const choosePlace = async (near?: Position) => (await fetchPopups())?.openChooser(near)

/** Shows a place whose position comes from a map, and so is in GCJ-02. */
export const showPlace = async (place: Place) => (await fetchPopups())?.openViewer(place)
