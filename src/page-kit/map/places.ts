import type { Place, Position } from '@/platform'
import { readToOpen, showToast } from '@/runtime'

/** Fetched when the first map is asked for. Nothing if that fails, or if the user has left the page meanwhile. */
const fetchPopups = () =>
  readToOpen(
    import('./place-popups').then(({ openChooser, openViewer }) => ({ openChooser, openViewer })),
  ).catch(() => showToast('网络异常'))

/**
 * Opens the map at `near` (WGS-84), else at the phone's position, else over the whole country. Resolves with
 * nothing when the user goes back.
 */
export const choosePlace = async (near?: Position) => (await fetchPopups())?.openChooser(near)

/** Shows a place whose position comes from a map, and so is in GCJ-02. */
export const showPlace = async (place: Place) => (await fetchPopups())?.openViewer(place)
