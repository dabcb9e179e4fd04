import { choosePlace } from '@/page-kit'
import { permissions, requestLocation } from '@/platform'
import { openPopup, readToOpen, storage } from '@/runtime'
import LocationConsent from './LocationConsent.vue'

/** Opens the map at the phone's position. Until that may be read, the user is first told why it is wanted. */
export async function pickPlace() {
  const isGranted = (await permissions.state('location')) === 'granted'
  if (!isGranted && !(await openPopup(LocationConsent))) return
  const position = await readToOpen(requestLocation(), '定位中')
  if (!position) return
  storage.set('user_latitude', position.latitude)
  storage.set('user_longitude', position.longitude)
  return choosePlace(position)
}
