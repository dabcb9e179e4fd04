import { getOrderDetail } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import { useAction } from '@/page-kit'
import {
  navigateTo,
  showConfirm,
  showNotice,
  switchTab,
  usePage,
  writeRefused,
  type PagePath,
} from '@/runtime'
import { MALL_PAGES, onSignedInShow, requireQuery, useMallRemote, useReloadOrLeave } from '../../kit'
import {
  cancel,
  receive,
  refillCart,
  remove,
  uploadReceipt,
  viewReceipt,
  viewShipments,
} from '../order-actions'
import type { DetailsButton } from '../order-buttons'
import { hasAfterSales, isDeliveredAsData, nameOf } from '../order-state'

/** The order that the page's query names, loaded at every show, and the handler of its buttons. */
export function useOrderDetails() {
  const page = usePage()
  const orderNo = requireQuery('orderNo')
  const source = useMallRemote(() => getOrderDetail(orderNo), { immediate: false })

  const leaveFor = async (tab: PagePath) => page.isTop.value && switchTab(tab)

  const load = useReloadOrLeave(source)
  if (orderNo) onSignedInShow(load)
  // What the mall refuses has mostly been done elsewhere.
  writeRefused.on(source.reload)

  const actions: Record<DetailsButton, (order: Order) => unknown> = {
    async 取消订单(order) {
      if (!(await showConfirm('提示', '确认取消该订单?', { about: nameOf(order) }))) return
      if (await cancel(order)) await leaveFor(MALL_PAGES.userCentre)
    },
    async 确认收货(order) {
      if (!isDeliveredAsData(order) && hasAfterSales(order))
        await showNotice('提示', '请先撤销售后，再进行收货操作', '我知道了')
      else if (await receive(order)) await load()
    },
    删除订单: async (order) => (await remove(order)) && leaveFor(MALL_PAGES.userCentre),
    再次购买: async (order) => (await refillCart(order)) && leaveFor(MALL_PAGES.cart),
    立即付款: ({ payPrice }) => navigateTo(MALL_PAGES.orderPayment, { orderNo, payPrice }),
    立即上传: uploadReceipt,
    重新上传: uploadReceipt,
    查看凭证: viewReceipt,
    发货记录: viewShipments,
  }

  return { source, press: useAction((button: DetailsButton) => source.data && actions[button](source.data)) }
}
