/*
 * Serves the list, density history, save and delete routes for the towers' feed types and the
 * silos' raw materials, registering the same four routes once for each catalogue. The types
 * themselves belong to the tower and silo modules; the state kept here is their density history,
 * seeded with two entries per type. A save changes or adds a type and then puts a copy of its new
 * density at the head of that history.
 */
import type { DensityChange } from '@/network/http/farm-api/tower/workbench.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, minutesAgo, now, pageOfRows, removeById } from '../core/helpers'
import { defineState } from '../core/world'
import { materials, silos } from '../silo/silos'
import { feedTypes, towers, type StoredFeedType } from './towers'

type StoredChange = DensityChange & { typeId: number }

const changeOf = ({ id, densityString, updateTime, updateByName }: StoredFeedType): StoredChange => ({
  typeId: id,
  densityString,
  createTime: updateTime,
  createByName: updateByName,
})

/** The towers' feed types and the silos' raw materials are kept apart, behind like endpoints. */
const CATALOGUES = [
  { key: 'tower', noun: '饲料', holder: '料塔', typesOf: feedTypes, devicesOf: towers },
  { key: 'granary', noun: '原料', holder: '筒仓', typesOf: materials, devicesOf: silos },
]

/** Newest first. */
const densityChanges = defineState((world) =>
  CATALOGUES.flatMap(({ typesOf }) => typesOf(world)).flatMap((type) => [
    changeOf(type),
    changeOf({ ...type, densityString: '600', updateTime: minutesAgo(1440 * 80), updateByName: '王建国' }),
  ]),
)

export default defineHandlers(({ farm }) => {
  for (const { key, noun, holder, typesOf, devicesOf } of CATALOGUES) {
    // Only the copies sent out get a T between date and time; the stored text keeps its space. A
    // page size in the query overrides the 999.
    farm.get(`/api/${key}/feedTypes`, ({ world, query }) =>
      pageOfRows(
        typesOf(world).map((type) => ({ ...type, updateTime: type.updateTime.replace(' ', 'T') })),
        { pageSize: 999, ...query },
      ),
    )

    farm.get(`/api/${key}/feedTypeHis/:id`, ({ world, params }) => ({
      rows: densityChanges(world).filter(({ typeId }) => typeId === Number(params.id)),
    }))

    farm.get(`/api/${key}/feedType/save`, ({ world, account, query: { id, name = '', density } }) => {
      const [types, changes] = [typesOf(world), densityChanges(world)]
      // A density of "650" is stored as 650000 in density and "650" in densityString, so the two
      // must be changed together.
      const values = {
        density: Math.round(Number(density) * 1000),
        densityString: String(Number(density)),
        updateByName: account.realName,
        updateTime: now(),
      }
      // The name is checked for new types only, because an edit leaves the stored name as it is.
      if (!id && types.some((type) => type.name === name)) refuse(`${noun}名称已存在`)
      const type = id ? Object.assign(byId(types, id), values) : { id: world.nextId(), name, ...values }
      if (!id) types.push(type)
      changes.unshift(changeOf(type))
    })

    farm.get(`/api/${key}/feedTypeDel/:id`, ({ world, params }) => {
      // Path parameters are text, so the id is made a number before the strict comparison.
      if (devicesOf(world).some(({ feedTypeId }) => feedTypeId === Number(params.id)))
        refuse(`该${noun}正在被${holder}使用，不能删除`)
      removeById(typesOf(world), params.id)
    })
  }
})
