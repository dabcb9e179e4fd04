import { watch } from 'vue'
import { formatAddress, type Address } from './address'
import { systemBack } from './navigation'
import { topPage } from './page-stack'

const OURS = 'halvessa'

/** The address the app was loaded at, or the user has just typed. */
export const typedAddress = () => location.hash.replace(/^#\/?$|^#/, '')

/**
 * What the app hands over can be long, such as a batch of sows. A page that is loaded anew does not rely on it, but
 * needs to know that there was something: only its name stays.
 */
const LONGEST_SHOWN = 2000

const shownAddress = ({ path, query }: Address) =>
  formatAddress({
    path,
    query: Object.fromEntries(
      Object.entries(query).map(([name, value = '']) => [name, value.length <= LONGEST_SHOWN ? value : '']),
    ),
  })

/**
 * Keeps the address bar on the top page. The browser's history holds only one entry of ours above its
 * first: stepping off it is "system back", and it is put straight back.
 */
export function mirrorInAddressBar(openTyped: (address: string) => Promise<unknown>) {
  const mirrored = () => (topPage.value ? `#${shownAddress(topPage.value)}` : location.hash)
  const mirror = () => history.replaceState(OURS, '', mirrored())

  if (history.state !== OURS) {
    mirror()
    history.pushState(OURS, '')
  }
  watch(topPage, mirror)

  addEventListener('popstate', ({ state }) => {
    if (state !== OURS) return void openTyped(typedAddress()).finally(mirror)
    history.pushState(OURS, '', mirrored())
    systemBack()
  })
}
