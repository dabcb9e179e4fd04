import { computed, watch } from 'vue'
import type { Id } from '@/common/values'
import {
  changeProducts,
  getEmployeeProductList,
  getEmployeeProductTabHeaders,
  type StaffGoods,
  type StaffGoodsFilter,
} from '@/network/http/mall-api/staff-goods'
import type { RepeatableMallAnswer } from '@/network/http/mall-client'
import { useAction, useSelection } from '@/page-kit'
import { navigateTo, openPopup, showToast } from '@/runtime'
import { write } from '../../kit'
import ConfirmPopup from '../parts/ConfirmPopup.vue'
import { useTabbedList } from '../parts/use-tabbed-list'
import { GOODS_ACTIONS, GOODS_TABS, hasSpecsPage, type GoodsAction } from './goods-actions'

export type GoodsChoice = Pick<StaffGoodsFilter, 'cateId' | 'productType'>

const MOST_IN_A_BATCH = 100

export function useGoodsManagement() {
  let applied: GoodsChoice = { cateId: '', productType: '' }
  const list = useTabbedList<StaffGoods, StaffGoodsFilter, { count?: number }[]>({
    tabs: GOODS_TABS.map(({ type, label }) => [type, label, (headers) => headers[type - 1]?.count]),
    filter: (type, keywords) => ({ ...applied, type, keywords, categoryId: '' }),
    chosenBy: ['cateId', 'productType'],
    load: getEmployeeProductList,
    count: getEmployeeProductTabHeaders,
  })
  const tab = computed(() => GOODS_TABS[list.position] ?? GOODS_TABS[0])

  function applyFilter(choice: GoodsChoice) {
    applied = choice
    list.restart()
  }

  const selection = useSelection(
    () => list.pager.rows,
    ({ id }) => id,
  )
  // The ticks outlive what the app reads again by itself.
  watch(() => list.pager.openings, selection.clear)
  const batchIds = computed((): Id[] =>
    selection
      .rows()
      .slice(0, MOST_IN_A_BATCH)
      .map(({ id }) => id),
  )

  function toggleAll() {
    selection.toggleAll()
    if (selection.rows().length > MOST_IN_A_BATCH) showToast('每次最多只提交100条数据')
  }

  const openSpecs = (goods: StaffGoods) =>
    hasSpecsPage(goods)
      ? navigateTo('/mall/pages/admin/goods/specs', { id: goods.id })
      : showToast('卡密商品无法查看')

  async function carryOut(
    { popup, doneText }: GoodsAction,
    send: () => Promise<RepeatableMallAnswer>,
    about?: string,
  ) {
    const run = () => write(send, doneText)
    if (await (popup ? openPopup(ConfirmPopup, { ...popup, about, run }) : run())) list.restart()
  }

  const pressRow = useAction((name: string, goods: StaffGoods) => {
    const action = GOODS_ACTIONS.find((candidate) => candidate.name === name)
    return action ? carryOut(action, () => action.one(goods.id), goods.name) : openSpecs(goods)
  })

  const pressBatch = useAction((name: string) => {
    const action = GOODS_ACTIONS.find(({ batchName }) => batchName === name)
    const ids = batchIds.value
    if (!ids.length) return showToast('请选择商品')
    return action && carryOut(action, () => changeProducts(action.batch, ids))
  })

  return { list, tab, selection, batchIds, applyFilter, toggleAll, openSpecs, pressRow, pressBatch }
}
