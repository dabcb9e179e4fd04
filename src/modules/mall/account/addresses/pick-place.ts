import { geolocation, permissions, requestLocation, type Place } from '@/platform'
import { openPopup, storage, withLoading } from '@/runtime'
import LocationConsent from './LocationConsent.vue'

/** Opens the map at the phone's position. Until that may be read, the user is first told why it is wanted. */
export async function pickPlace(): Promise<Place | undefined> {
  const isGranted = (await permissions.state('location')) === 'granted'
  if (!isGranted && !(await openPopup(LocationConsent))) return
  const position = await withLoading('定位中', requestLocation())
  storage.set('user_latitude', position.latitude)
  storage.set('user_longitude', position.longitude)
  return geolocation.choosePlace(position)
}
