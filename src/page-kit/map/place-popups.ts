import { requestLocation, type Place, type Position } from '@/platform'
import { openPopup, readToOpen } from '@/runtime'
import { onMap } from './on-map'
import PlaceChooser from './PlaceChooser.vue'
import PlaceViewer from './PlaceViewer.vue'

const WHOLE_COUNTRY = { centre: { latitude: 34, longitude: 108 }, zoom: 4 }

async function firstView(near?: Position) {
  try {
    return { centre: await onMap(near ?? (await requestLocation())) }
  } catch {
    return WHOLE_COUNTRY
  }
}

export async function openChooser(near?: Position) {
  const view = await readToOpen(firstView(near), '定位中')
  return view && openPopup(PlaceChooser, view)
}

export const openViewer = (place: Place) => openPopup(PlaceViewer, { place })
