import { requestLocation, toGcj02, type Place, type Position } from '@/platform'
import { currentPages, openPopup, withLoading } from '@/runtime'
import PlaceChooser from './PlaceChooser.vue'
import PlaceViewer from './PlaceViewer.vue'

const WHOLE_COUNTRY = { centre: { latitude: 34, longitude: 108 }, zoom: 4 }

/**
 * Opens the map at `near` (WGS-84), else at the phone's position, else over the whole country. Resolves with
 * nothing when the user goes back.
 */
export async function choosePlace(near?: Position) {
  const opener = currentPages().at(-1)
  const start = near ?? (await withLoading('定位中', requestLocation()).catch(() => undefined))
  if (currentPages().at(-1) !== opener) return
  return openPopup(PlaceChooser, start ? { centre: toGcj02(start) } : WHOLE_COUNTRY)
}

/** Shows a place whose position comes from a map, and so is in GCJ-02. */
export const showPlace = (place: Place) => openPopup(PlaceViewer, { place })
