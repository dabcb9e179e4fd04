// Every list here shows the farm's fostering records: a title and the labels of a search are all that is its own.
import type { FosteringQuery } from '@/network/http/farm-api/production/suckling.types'
import type { SearchField, SearchKey } from '@/page-kit'
import type { PagePath } from '@/runtime'
import { CAR_TYPES } from '../car-types'

/** The choices of the selectors. They stay on the page: no request carries them. */
const SELECTORS = {
  markIndex: ['全部', '未启用', '已启用'],
  reviewIndex: ['全部', '未提交', '已审核', '已提交'],
  qualifiedIndex: ['全部', '不合格', '合格'],
  startIndex: ['全部', '停用', '启用'],
  carStatusIndex: ['全部', '临时', '常用'],
  carClassifyIndex: ['全部', '外部', '内部'],
  carTypeIndex: ['全部', ...CAR_TYPES],
  resultIndex: ['全部', '合格', '不合格'],
}

/** Boxes that stand side by side and take no input. */
export const DISABLED_PAIRS: Record<string, string[] | undefined> = {
  farmerAndBatch: ['养户名称', '批次编号'],
  itemAndExecutor: ['项目名称', '执行人'],
}

/** The request, and the rest of what a search sheet holds. */
export type ListFilter = FosteringQuery &
  Partial<Record<keyof typeof SELECTORS | 'farmerAndBatch' | 'itemAndExecutor', number>>

type Field = SearchField<SearchKey<ListFilter>>

/**
 * Only the title and the search are required. A list without `addPage` or `fetchPage` simply has
 * no such page to open.
 */
export interface FieldList {
  title: string
  search: Field[]
  addPage?: PagePath
  /** Opened by a history icon. */
  fetchPage?: PagePath
  /** It asks for nothing, and so stays empty. */
  offline?: boolean
}

/**
 * The field carries no key, so only the label tells two ranges apart: the immune records list both
 * 计划免疫日期 and 实际免疫日期, while the request has a single pair, `startTime` and `endTime`.
 */
const period = (label: string, placeholder?: string): Field => ({
  kind: 'dates',
  label,
  keepsLimits: true,
  wording: { placeholder },
})
/**
 * Takes the key first and the labels after, and gives one text box per label. The boxes share that
 * key: asSowOut('单据号', '养户名称') makes two boxes over the single value `earNumberOut`.
 */
const texts =
  (key: 'earNumberOut' | 'earNumberIn') =>
  (...labels: string[]) =>
    labels.map((label): Field => ({ kind: 'text', key, label }))
const [asSowOut, asSowIn] = [texts('earNumberOut'), texts('earNumberIn')]
/**
 * An option's value is its position, so 全部 has to stay first for the 0 of `firstChoices` to select
 * it. For 车辆分类, 外部 is 1 and 内部 is 2 here, while the vehicle form gives 内部 0 and 外部 1, so the
 * numbers of the two can't be exchanged.
 */
const selector = (label: string, key: keyof typeof SELECTORS): Field => ({
  kind: 'select',
  key,
  label,
  options: SELECTORS[key].map((text, value) => ({ label: text, value })),
  kept: true,
})

/**
 * The records and the reviews refer to this one array, so an edit here changes both searches. The
 * keys of the two slots are those of `DISABLED_PAIRS`, which holds the labels for their boxes.
 */
const IMMUNE_RECORD_SEARCH: Field[] = [
  ...asSowOut('代养场'),
  period('计划免疫日期', '请选择'),
  period('实际免疫日期', '请选择'),
  { kind: 'slot', key: 'farmerAndBatch', label: '' },
  { kind: 'slot', key: 'itemAndExecutor', label: '' },
  selector('审核状态', 'reviewIndex'),
  selector('是否合格', 'qualifiedIndex'),
]
const CONTRACT_WEIGHING_SEARCH = [
  period('同步日期', '请选择'),
  ...asSowOut('基地名称', '设备编号', '车牌号', '称重单号'),
]
/**
 * Here 设备编号, 车牌号 and 称重单号 fill `earNumberIn`; in the contract search the same three labels fill
 * `earNumberOut`. Merging the two searches would change what is sent.
 */
const OWN_WEIGHING_SEARCH = [
  period('同步日期'),
  ...asSowOut('基地名称'),
  ...asSowIn('设备编号', '车牌号', '称重单号'),
]

/**
 * The keys are the `name` props of the list routes, so renaming one means changing both places.
 */
export const LISTS = {
  purchases: {
    title: '采购入库',
    search: [period('发生日期'), ...asSowOut('转出母猪耳号'), ...asSowIn('转入母猪耳号')],
    addPage: '/materials/pages/purchase_inventory/add',
  },
  deaths: {
    title: '猪只死亡记录',
    search: [period('发生日期'), ...asSowOut('单据号', '养户名称'), ...asSowIn('批次号')],
    addPage: '/pig-feed/pages/died-record/add',
  },
  immuneItems: {
    title: '免疫项目',
    search: [
      ...asSowOut('猪场', '猪只类型', '免疫项目名称'),
      ...asSowIn('操作人'),
      selector('启用标记', 'markIndex'),
    ],
    addPage: '/pig-feed/pages/immune/add',
    offline: true,
  },
  immunePlans: {
    title: '免疫计划(代养)',
    search: [period('日期'), ...asSowOut('养殖场名称', '养户名称', '批次编号', '免疫项目类型')],
    addPage: '/pig-feed/pages/immune-plan/add',
  },
  immuneRecords: { title: '免疫记录(代养)', search: IMMUNE_RECORD_SEARCH },
  immuneReviews: { title: '免疫记录审核', search: IMMUNE_RECORD_SEARCH },
  contractWeighings: {
    title: '称重单',
    search: CONTRACT_WEIGHING_SEARCH,
    fetchPage: '/pig-feed/pages/change-management/get-weighing-sheet',
  },
  contractWeighingReviews: { title: '称重单审核', search: CONTRACT_WEIGHING_SEARCH },
  vehicles: {
    title: '车辆信息维护',
    search: [
      period('日期'),
      ...asSowOut('操作人', '车牌号'),
      selector('启用状态', 'startIndex'),
      selector('车辆属性', 'carStatusIndex'),
      selector('车辆分类', 'carClassifyIndex'),
      selector('车辆属性', 'carTypeIndex'),
    ],
    addPage: '/biosecurity/pages/info-register/add',
  },
  cleanings: {
    title: '清洗合格证开具单',
    search: [
      period('日期'),
      ...asSowOut('操作人', '消洗中心', '合格证开具部门', '车牌号'),
      selector('处理结果', 'resultIndex'),
    ],
    addPage: '/biosecurity/pages/clean-certificate/add',
  },
  ownWeighings: { title: '称重单', search: OWN_WEIGHING_SEARCH },
  ownWeighingReviews: { title: '称重单审核', search: OWN_WEIGHING_SEARCH },
} satisfies Record<string, FieldList>

/** Every selector starts at "全部". */
export const firstChoices = (fields: Field[]) =>
  Object.fromEntries(fields.flatMap((field) => (field.kind === 'select' ? [[field.key, 0]] : [])))

/**
 * Copies six fields by name, so a new filter field isn't sent until it is added here. The defaults
 * replace undefined but not null, and paging has none. From { pageNum: 1, pageSize: 10,
 * reviewIndex: 2 } come pageNum 1, pageSize 10 and four empty strings; the 2 is dropped.
 */
export function requestOf(filter: ListFilter): FosteringQuery {
  const { pageNum, pageSize, startTime = '', endTime = '', earNumberIn = '', earNumberOut = '' } = filter
  return { pageNum, pageSize, startTime, endTime, earNumberIn, earNumberOut }
}
