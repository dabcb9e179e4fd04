// The map provider's web service, to which every position is the farm's gate, and its tiles, which are all alike.
import { defineHandlers, whole } from '../core/handlers'
import { svg } from '../core/helpers'

/**
 * Matches the address that the directory gives farm 1, with province and city in front.
 */
export const FARM_GATE_ADDRESS = '河南省南阳市卧龙区青华镇青禾路1号'

/**
 * The last place has an empty list for its address instead of text, so readers of this answer must
 * cope with both.
 */
const PLACES = [
  { name: '青禾一号种猪场', address: '青华镇青禾路1号' },
  { name: '青华镇畜牧兽医站', address: '青华镇青禾路18号' },
  { name: '青禾路口公交站', address: [] },
]

/**
 * The roads that reach an edge leave at the same height or width on the opposite one, or end at
 * the upright road, so tiles laid side by side join up.
 */
const TILE = `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256">
  <path fill="#f1efe8" d="M0 0h256v256H0z"/>
  <path fill="#dcebd0" d="M14 14h136v62H14zM184 110h58v132h-58z"/>
  <path fill="none" stroke="#fff" stroke-width="7" d="M0 92h256M168 0v256M0 196h168"/>
</svg>`

export default defineHandlers(({ service, files }) => {
  files.open.get('/tiles/:z/:x/:y', () => svg(TILE))

  // Any key of 32 lowercase hex digits will do. A bad key is reported in the body through status
  // "0", and the places are included only when `extensions` is "all".
  service.open.get('/map/v3/geocode/regeo', ({ query }) =>
    /^[\da-f]{32}$/.test(query.key ?? '')
      ? whole({
          status: '1',
          info: 'OK',
          regeocode: {
            formatted_address: FARM_GATE_ADDRESS,
            pois: query.extensions === 'all' ? PLACES : undefined,
          },
        })
      : whole({ status: '0', info: 'INVALID_USER_KEY' }),
  )
})
