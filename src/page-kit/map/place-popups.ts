import { requestLocation, type Place, type Position } from '@/platform'
import { currentPages, openPopup, withLoading } from '@/runtime'
import { onMap } from './on-map'
import PlaceChooser from './PlaceChooser.vue'
import PlaceViewer from './PlaceViewer.vue'

const WHOLE_COUNTRY = { centre: { latitude: 34, longitude: 108 }, zoom: 4 }

export async function openChooser(near?: Position) {
  const opener = currentPages().at(-1)
  const start = near ?? (await withLoading('定位中', requestLocation()).catch(() => undefined))
  const centre = start && (await onMap(start).catch(() => undefined))
  if (currentPages().at(-1) !== opener) return
  return openPopup(PlaceChooser, centre ? { centre } : WHOLE_COUNTRY)
}

export const openViewer = (place: Place) => openPopup(PlaceViewer, { place })
