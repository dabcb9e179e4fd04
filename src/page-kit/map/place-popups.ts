import { requestLocation, toGcj02, type Place, type Position } from '@/platform'
import { currentPages, openPopup, withLoading } from '@/runtime'
import PlaceChooser from './PlaceChooser.vue'
import PlaceViewer from './PlaceViewer.vue'

const WHOLE_COUNTRY = { centre: { latitude: 34, longitude: 108 }, zoom: 4 }

export async function openChooser(near?: Position) {
  const opener = currentPages().at(-1)
  const start = near ?? (await withLoading('定位中', requestLocation()).catch(() => undefined))
  if (currentPages().at(-1) !== opener) return
  return openPopup(PlaceChooser, start ? { centre: toGcj02(start) } : WHOLE_COUNTRY)
}

export const openViewer = (place: Place) => openPopup(PlaceViewer, { place })
