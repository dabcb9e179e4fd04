// The map provider's web service, to which every position is the farm's gate.
import { defineHandlers, whole } from '../core/handlers'

export const FARM_GATE_ADDRESS = '河南省南阳市卧龙区青华镇青禾路1号'

export default defineHandlers(({ service }) => {
  service.open.get('/map/v3/geocode/regeo', ({ query }) =>
    /^[\da-f]{32}$/.test(query.key ?? '')
      ? whole({ status: '1', info: 'OK', regeocode: { formatted_address: FARM_GATE_ADDRESS } })
      : whole({ status: '0', info: 'INVALID_USER_KEY' }),
  )
})
