import { choosePlace } from '@/page-kit'
import { permissions, requestLocation } from '@/platform'
import { currentPages, openPopup, storage, withLoading } from '@/runtime'
import LocationConsent from './LocationConsent.vue'

/** Opens the map at the phone's position. Until that may be read, the user is first told why it is wanted. */
export async function pickPlace() {
  const isGranted = (await permissions.state('location')) === 'granted'
  if (!isGranted && !(await openPopup(LocationConsent))) return
  const opener = currentPages().at(-1)
  const position = await withLoading('定位中', requestLocation())
  storage.set('user_latitude', position.latitude)
  storage.set('user_longitude', position.longitude)
  if (currentPages().at(-1) === opener) return choosePlace(position)
}
