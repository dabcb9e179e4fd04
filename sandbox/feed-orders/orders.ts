import dayjs from 'dayjs'
import type {
  FeedFormFile,
  LogisticsFeedForm,
  LogisticsLockAuthLog,
  LogisticsLockLog,
} from '@/network/http/farm-api/feed-orders.types'
import { COMPANY, directory, FARM } from '../accounts/directory'
import { FARM_GATE_ADDRESS } from '../common/map.handlers'
import { byId, cycle, minutesAgo } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { FEED_TYPES, vehicles } from './fleet'

export interface Order extends LogisticsFeedForm {
  id: number
  nodeCode: string
}

/** The newest first, with these ids from 1. */
const SEEDED_NODES = ['10', '20', '40', '60', '80', '80', '80']

function seedOrder(world: World, nodeCode: string, index: number): Order {
  const id = index + 1
  const hasReached = (node: number) => Number(nodeCode) >= node
  const photo = (view: number): FeedFormFile => ({
    id: id * 10 + view,
    suffix: 'jpg',
    longUrl: `${world.origin}/files/feed-orders/${view}`,
  })
  const farm = byId(directory(world).farms, index === 6 ? FARM.fattening : FARM.breeding)
  const vehicle = byId(vehicles(world), index === 5 ? 3 : 1)
  const giveDate = minutesAgo(30 + index * index * 180)
  return {
    id,
    nodeCode,
    number: `JS${dayjs(giveDate).format('YYYYMMDD')}${String(20 - index).padStart(3, '0')}`,
    giveDate,
    createTime: giveDate,
    createByName: '韩雪',
    feedFactoryId: FARM.feedFactory,
    feedFactoryName: byId(directory(world).farms, FARM.feedFactory).name,
    feedFactoryCompanyId: COMPANY.haulier,
    piggeryId: farm.id,
    piggeryName: farm.name,
    piggeryCompanyId: farm.companyId,
    carrierId: FARM.fleet,
    carrierName: byId(directory(world).farms, FARM.fleet).name,
    carrierCompanyId: COMPANY.haulier,
    driverId: 32,
    driverName: '曹卫东',
    licencePlateId: vehicle.id,
    carNum: vehicle.licencePlate,
    lockMac: vehicle.lockMac,
    remark: index % 2 ? '到场后先洗消，再卸料' : null,
    driverRemark: nodeCode === '60' ? '过磅少了0.3吨，请核对' : null,
    logisticsFeedFormTypeList: [0, 1].map((line) => {
      const { id: feedTypeId, name, unit } = cycle(FEED_TYPES, index + line)
      return {
        id: id * 10 + line,
        feedTypeId,
        feedTypeName: name,
        unit,
        number: unit === '吨' ? 8.5 + index - line * 4 : 40,
      }
    }),
    beforeFileList: hasReached(40) ? [photo(0)] : null,
    afterFileList: hasReached(60) ? [photo(1)] : null,
  }
}

export const orders = defineState((world) => SEEDED_NODES.map((node, index) => seedOrder(world, node, index)))

const ON_THE_WAY = { feedFormId: 3, licencePlateName: '豫R6218挂', lockMac: 'C8:47:8C:10:2A:01' }

/** The order that is on the way has an authorisation that still runs. */
export const lockGrants = defineState((): LogisticsLockAuthLog[] => [
  { ...ON_THE_WAY, authTime: 180, createByName: '杜鹏程', createTime: minutesAgo(5) },
])

export const lockLogs = defineState((): LogisticsLockLog[] => [
  {
    ...ON_THE_WAY,
    operationResult: '上锁成功',
    operationAddress: FARM_GATE_ADDRESS,
    carStatus: '重车',
    createByName: '曹卫东',
    createTime: minutesAgo(3),
  },
])
