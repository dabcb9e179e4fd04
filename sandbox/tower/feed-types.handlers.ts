import type { DensityChange } from '@/network/http/farm-api/tower/workbench.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, minutesAgo, now, pageOfRows, removeById } from '../core/helpers'
import { defineState } from '../core/world'
import { feedTypes, towers, type StoredFeedType } from './towers'

type StoredChange = DensityChange & { typeId: number }

const changeOf = ({ id, densityString, updateTime, updateByName }: StoredFeedType): StoredChange => ({
  typeId: id,
  densityString,
  createTime: updateTime,
  createByName: updateByName,
})

/** Newest first. */
const densityChanges = defineState((world) =>
  feedTypes(world).flatMap((type) => [
    changeOf(type),
    changeOf({ ...type, densityString: '600', updateTime: minutesAgo(1440 * 80), updateByName: '王建国' }),
  ]),
)

export default defineHandlers(({ farm }) => {
  farm.get('/api/tower/feedTypes', ({ world, query }) =>
    pageOfRows(
      feedTypes(world).map((type) => ({ ...type, updateTime: type.updateTime.replace(' ', 'T') })),
      { pageSize: 999, ...query },
    ),
  )

  farm.get('/api/tower/feedTypeHis/:id', ({ world, params }) => ({
    rows: densityChanges(world).filter(({ typeId }) => typeId === Number(params.id)),
  }))

  farm.get('/api/tower/feedType/save', ({ world, account, query: { id, name = '', density } }) => {
    const [types, changes] = [feedTypes(world), densityChanges(world)]
    const values = {
      density: Math.round(Number(density) * 1000),
      densityString: String(Number(density)),
      updateByName: account.realName,
      updateTime: now(),
    }
    if (!id && types.some((type) => type.name === name)) refuse('饲料名称已存在')
    const type = id ? Object.assign(byId(types, id), values) : { id: world.nextId(), name, ...values }
    if (!id) types.push(type)
    changes.unshift(changeOf(type))
  })

  farm.get('/api/tower/feedTypeDel/:id', ({ world, params }) => {
    if (towers(world).some(({ feedTypeId }) => feedTypeId === Number(params.id)))
      refuse('该饲料正在被料塔使用，不能删除')
    removeById(feedTypes(world), params.id)
  })
})
