// What the factory does to a device that is already on a farm.
import type { DeviceLookupRecord } from '@/network/http/farm-api/factory/factory.types'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import { byId } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { silos } from '../silo/silos'
import { proTowers } from '../tower-pro/towers'
import { towers, type StoredTower } from '../tower/towers'
import { KINDS, onBench, type Kind } from './bench'

/**
 * The fields that towers, silos and lidded towers have in common, so that one set of handlers can
 * serve all three.
 */
type Mount = Pick<StoredTower, 'id' | 'farmId' | 'name' | 'deviceNo' | 'online' | 'initVolume'>

/**
 * Functions rather than lists, because the state belongs to a world and is only known once a
 * request brings one.
 */
const MOUNTS: Record<Kind, (world: World) => Mount[]> = { tower: towers, granary: silos, towerPro: proTowers }

/**
 * The serial is worked out from the id and not stored: 2101 becomes SN240902101.
 */
const serialOf = ({ id }: Mount) => `SN2409${String(id).padStart(5, '0')}`

/**
 * The text may be a device number or a serial. Unbound mounts are skipped first, since their
 * serial could still be worked out from the id and would match.
 */
const mountOf = (world: World, kind: Kind, text: unknown) =>
  MOUNTS[kind](world).find(
    (mount) => mount.deviceNo && [mount.deviceNo, serialOf(mount)].includes(String(text)),
  )

const radarParams = defineState(() => new Map<unknown, number>())

/**
 * A lidded tower counts whether it is mounted on a farm or still standing on the bench.
 */
function requireRadar(world: World, deviceNo: unknown) {
  if (!mountOf(world, 'towerPro', deviceNo) && onBench(world, deviceNo)?.kind !== 'towerPro')
    refuse('设备不存在')
}

export default defineHandlers(({ farm }) => {
  for (const kind of KINDS) {
    // An unknown device gives an undefined answer here, while forceUnbind refuses it.
    farm.get(`/api/${kind}/deviceInfoByNo`, ({ world, query }): DeviceLookupRecord | undefined => {
      const mount = mountOf(world, kind, query.deviceNo)
      return (
        mount && {
          farmName: byId(directory(world).farms, mount.farmId).name,
          towerName: mount.name,
          deviceNo: mount.deviceNo,
          sn: serialOf(mount),
          deviceStatus: { networkStatus: mount.online ? '在线' : '离线' },
        }
      )
    })

    farm.post(`/api/${kind}/forceUnbind`, ({ world, body }) => {
      const mount = mountOf(world, kind, body.deviceNo) ?? refuse('设备不存在')
      // Unless isReset is the string "1", the last argument is false and assigns nothing, so the
      // calibrated volume survives the unbinding.
      Object.assign(mount, { deviceNo: '', online: false }, body.isReset === '1' && { initVolume: 0 })
    })
  }

  // The lidded towers' twin of these also serves the page of a measure-all, and stands with the towers' handlers.
  farm.post('/api/tower/resetMeasureInfo', () => {})
  farm.post('/api/granary/resetMeasureInfo', () => {})

  farm.get('/api/towerPro/getRdParam', ({ world, query }) => {
    requireRadar(world, query.deviceNo)
    // A radar answers 35 until a value has been set for its device number.
    return radarParams(world).get(query.deviceNo) ?? 35
  })

  farm.post('/api/towerPro/setRdParam', ({ world, body }) => {
    requireRadar(world, body.deviceNo)
    radarParams(world).set(body.deviceNo, Number(body.param))
  })
})
