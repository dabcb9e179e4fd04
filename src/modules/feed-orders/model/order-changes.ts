import { layOver, type Part } from '@/common/lay-over'
import { orDash } from '@/common/values'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { nodeLabel } from './nodes'

const PARTS: Part<LogisticsFeedForm>[] = [
  { name: '单据状态', fields: ['nodeCode'], text: nodeLabel },
  { name: '单据号', fields: ['number'] },
  { name: '发货时间', fields: ['giveDate'] },
  { name: '猪场', fields: ['piggeryName', 'piggeryId', 'piggeryCompanyId'] },
  { name: '饲料厂', fields: ['feedFactoryName', 'feedFactoryId'] },
  {
    name: '承运商和车辆',
    fields: [
      'carrierName',
      'carrierId',
      'carrierCompanyId',
      'feedFactoryCompanyId',
      'driverName',
      'driverId',
      'carNum',
      'licencePlateId',
    ],
    text: ({ carrierName, driverName, carNum }) => [carrierName, driverName, carNum].join(' '),
  },
  { name: '电子锁', fields: ['lockMac'] },
  { name: '饲料厂备注', fields: ['remark'] },
  { name: '司机备注', fields: ['driverRemark'] },
  {
    name: '品名详情',
    fields: ['logisticsFeedFormTypeList'],
    text: ({ logisticsFeedFormTypeList: lines }) =>
      (lines ?? [])
        .map(({ feedTypeName, number, unit }) => `${orDash(feedTypeName)} ${orDash(number)}${unit ?? ''}`)
        .join('、'),
  },
  {
    name: '发车前上传附件',
    fields: ['beforeFileList'],
    text: ({ beforeFileList }) => `${beforeFileList?.length ?? 0}个`,
  },
  {
    name: '送达后上传附件',
    fields: ['afterFileList'],
    text: ({ afterFileList }) => `${afterFileList?.length ?? 0}个`,
  },
]

/** The platform may word the same thing anew: nothing as empty text, a line under a new id, a file at a new address. */
function essenceOf(value: LogisticsFeedForm[keyof LogisticsFeedForm]): string {
  if (!Array.isArray(value)) return orDash(value)
  const items = value.map((item) =>
    'longUrl' in item ? (item.id ?? item.longUrl) : [item.feedTypeId, Number(item.number)].join(),
  )
  return orDash(items.join(';'))
}

/** `layOver` for orders. */
export const layOverOrder = (versions: Parameters<typeof layOver<LogisticsFeedForm>>[1]) =>
  layOver(PARTS, versions, essenceOf)
