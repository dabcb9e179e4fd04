import { computed, reactive } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { FeedFormQuery, LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import type { RepeatableResult } from '@/network/http/farm-result'
import { submitOrNotice, useAction, usePagedList, useSearch } from '@/page-kit'
import { navigateTo, onPageReturn, refreshList, showConfirm } from '@/runtime'
import { useLockGrant } from '../locks/use-lock-grant'
import { isAt, NODE_LABELS, OrderNode } from '../model/nodes'
import { openOrder } from '../model/open-order'
import { Facility, filterNodes, type OrderAction } from '../model/roles'
import { readMissingRole, useRole } from '../model/use-role'
import type { DetailMode } from './use-order-detail'

const PLACES = [
  { facility: Facility.FeedFactory, key: 'feedFactoryName', label: '饲料厂' },
  { facility: Facility.Carrier, key: 'carrierName', label: '承运商' },
  { facility: Facility.PigFarm, key: 'piggeryName', label: '猪场' },
] as const

export function useOrderList() {
  const role = useRole()
  const states = computed(() => [
    { text: '全部', value: '' },
    ...filterNodes(role.value).map((node) => ({ text: NODE_LABELS[node], value: node })),
  ])
  const emptyBar = { nodeCode: '', number: '' }
  const bar = reactive({ ...emptyBar })

  const search = useSearch<FeedFormQuery>(
    {
      sendEmpty: true,
      opensWith: 'applied',
      fields: [
        { kind: 'dates', label: '日期' },
        // Nobody searches for the place that they are at.
        ...PLACES.flatMap(({ facility, key, label }) =>
          facility === role.value.facility ? [] : { kind: 'text' as const, key, label },
        ),
        { kind: 'text', key: 'driverName', label: '司机' },
        { kind: 'text', key: 'carNum', label: '车牌号' },
      ],
    },
    (): unknown => {
      Object.assign(bar, emptyBar)
      return list.reload()
    },
  )
  const list = usePagedList(
    (paging, filter: Partial<FeedFormQuery>) => {
      readMissingRole()
      return farmApi.getFeedFormList({ ...filter, ...paging })
    },
    {
      pageSize: 20,
      filter: () => ({ feedFactoryName: '', carrierName: '', piggeryName: '', ...search.applied, ...bar }),
    },
  )
  refreshList.on(() => void list.reload())
  // Others work on these orders too.
  onPageReturn(() => void list.reload())

  return { role, states, bar, search, list, act: useOrderActions(list.reload) }
}

function useOrderActions(reload: () => Promise<unknown>) {
  async function write(
    question: string,
    about: LogisticsFeedForm['number'],
    waitingText: string,
    send: () => Promise<RepeatableResult>,
  ) {
    if (!(await showConfirm('提示', question, { about }))) return
    if (await submitOrNotice(send, waitingText)) await reload()
  }
  const openDetail = (type: DetailMode, order: LogisticsFeedForm) =>
    navigateTo('/feed-form/pages/feed-form/detail', { type, order })

  const actions: Record<OrderAction, (order: LogisticsFeedForm) => unknown> = {
    撤回: useAction((order) =>
      write('确定要撤回吗?', order.number, '撤回中', () => openOrder(order).send(farmApi.annulSubmit)),
    ),
    授权开关锁: useLockGrant(),
    编辑: (order) =>
      isAt(order, OrderNode.Drafted)
        ? navigateTo('/feed-form/pages/feed-form/add', { type: 'edit', order })
        : openDetail('edit', order),
    查看: (order) => openDetail('detail', order),
    审核: (order) => openDetail('process', order),
    删除: useAction((order) =>
      write('是否确认删除?', order.number, '删除中', () =>
        openOrder(order).send(({ id }) => farmApi.deleteFeedForm(id)),
      ),
    ),
  }
  return (action: OrderAction, order: LogisticsFeedForm) => actions[action](order)
}
