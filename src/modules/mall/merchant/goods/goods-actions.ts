// What staff can do with goods under each tab, one at a time or in a batch.
import { GoodsStatus, ProductTypeEnum } from '@/common/mall-codes'
import type { Id } from '@/common/values'
import {
  deleteEmployeeProduct,
  putOnSale,
  restoreProduct,
  submitForAudit,
  takeOffSale,
  type GoodsBatch,
  type StaffGoods,
} from '@/network/http/mall-api/staff-goods'
import type { RepeatableMallAnswer } from '@/network/http/mall-client'

export interface GoodsAction {
  /** Its button on a row, and in the batch bar. */
  name: string
  batchName: string
  one(id: Id): Promise<RepeatableMallAnswer>
  batch: GoodsBatch
  /** Asked first. */
  popup?: { title: string; question: string }
  doneText?: string
}

const UP: GoodsAction = {
  name: '上架',
  batchName: '批量上架',
  one: putOnSale,
  batch: 'up',
  doneText: '上架成功',
}
const DOWN: GoodsAction = {
  name: '下架',
  batchName: '批量下架',
  one: takeOffSale,
  batch: 'down',
  doneText: '下架成功',
}
const SUBMIT: GoodsAction = {
  name: '提交审核',
  batchName: '批量提审',
  one: submitForAudit,
  batch: 'submit/audit',
  popup: { title: '提交审核', question: '你确定要将选中商品提交审核吗？' },
}
const RECYCLE: GoodsAction = {
  name: '加入回收站',
  batchName: '加入回收站',
  one: (id) => deleteEmployeeProduct({ id, type: 'recycle' }),
  batch: 'recycle',
  popup: { title: '加入回收站', question: '你确定要将选中商品加入回收站吗？' },
}
const DELETE: GoodsAction = {
  name: '删除',
  batchName: '批量删除',
  one: (id) => deleteEmployeeProduct({ id, type: 'delete' }),
  batch: 'delete',
  popup: { title: '删除商品', question: '你确定要将选中商品删除吗？' },
}
const RESTORE: GoodsAction = {
  name: '恢复商品',
  batchName: '恢复商品',
  one: restoreProduct,
  batch: 'restore',
  popup: { title: '恢复商品', question: '你确定要将选中商品恢复吗？' },
}

export const GOODS_ACTIONS = [UP, DOWN, SUBMIT, RECYCLE, DELETE, RESTORE]
const SPECS = { name: '价格库存' }

interface GoodsTab {
  type: number
  label: string
  /** `UP` stands for whichever of "上架" and "下架" fits the goods. */
  row: { name: string }[]
  batch: GoodsAction[]
}

export const GOODS_TABS: [GoodsTab, ...GoodsTab[]] = [
  { type: GoodsStatus.OnSale, label: '出售中', row: [UP, SPECS], batch: [DOWN] },
  { type: GoodsStatus.InWarehouse, label: '仓库中', row: [SPECS, UP], batch: [RECYCLE, UP] },
  { type: GoodsStatus.SoldOut, label: '已售罄', row: [SPECS, UP], batch: [DOWN, UP] },
  { type: GoodsStatus.LowStock, label: '库存警告', row: [SPECS, UP], batch: [DOWN, UP] },
  { type: GoodsStatus.Draft, label: '待提审', row: [RECYCLE, SPECS, SUBMIT], batch: [RECYCLE, SUBMIT] },
  { type: GoodsStatus.InAudit, label: '审核中', row: [RECYCLE], batch: [RECYCLE] },
  { type: GoodsStatus.Rejected, label: '审核未通过', row: [RECYCLE], batch: [RECYCLE] },
  { type: GoodsStatus.Recycled, label: '回收站', row: [DELETE, RESTORE], batch: [DELETE, RESTORE] },
]

export const hasSpecsPage = ({ type }: StaffGoods) => type !== ProductTypeEnum.CardPassword

export const rowButtons = ({ row }: GoodsTab, goods: StaffGoods) =>
  row
    .filter((button) => button !== SPECS || hasSpecsPage(goods))
    .map((button) => (button === UP && goods.isShow ? DOWN : button).name)
