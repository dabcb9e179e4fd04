import { orDash } from '@/common/values'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { nodeLabel } from './nodes'

interface Part {
  name: string
  /** They belong together: no order may name one truck's plate and another's driver. */
  fields: (keyof LogisticsFeedForm)[]
  /** What the part says, for whoever has to choose between two versions. */
  text?(order: LogisticsFeedForm): string | undefined
}

const PARTS: Part[] = [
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
      (lines ?? []).map(({ feedTypeName, number, unit }) => `${feedTypeName} ${number}${unit}`).join('、'),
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

/**
 * What the user has changed of the order that he was `shown`, laid over the order as it stands `now`. Where somebody
 * else has changed the same, the user's own version stays, and `clashes` names the other.
 */
export function layOver(shown: LogisticsFeedForm, typed: LogisticsFeedForm, now: LogisticsFeedForm) {
  const order = { ...now }
  /** What others have changed, by name. */
  const news: string[] = []
  const clashes: string[] = []
  for (const { name, fields, text } of PARTS) {
    const isSame = (one: LogisticsFeedForm, other: LogisticsFeedForm) =>
      fields.every((field) => essenceOf(one[field]) === essenceOf(other[field]))
    const isTyped = !isSame(shown, typed)
    if (isTyped) Object.assign(order, Object.fromEntries(fields.map((field) => [field, typed[field]])))
    if (isSame(shown, now) || isSame(typed, now)) continue
    if (isTyped) clashes.push(`${name}（${orDash(text ? text(now) : now[fields[0]!])}）`)
    else news.push(name)
  }
  return { order, news, clashes }
}
