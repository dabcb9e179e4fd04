import { hasValue } from '@/common/values'
import type { OrderRow } from '@/network/http/mall-api/orders.types'
import { useAction } from '@/page-kit'
import { navigateTo, openPopup, showConfirm, showToast } from '@/runtime'
import { setDomain, shareLink } from '../../kit'
import { PAY_PAGES } from '../../purchase/payment/pay-pages'
import { usePay } from '../../purchase/payment/use-pay'
import ShareSheet from '../../kit/share/ShareSheet.vue'
import { cancel, openDetails, remove, uploadReceipt } from '../order-actions'
import type { ListButton } from '../order-buttons'
import { nameOf } from '../order-state'

function invite({ groupBuyActivityRecord: group, orderInfoList }: OrderRow) {
  if (!group || !hasValue(group.activePrice)) return showToast('活动已失效！')
  const [goods] = orderInfoList
  const href = shareLink(PAY_PAGES.groupStatus, {
    pt: group.productId,
    gt: group.groupActivityId,
    rd: group.groupRecordId,
  })
  void openPopup(ShareSheet, {
    link: { href, title: goods?.productName ?? '', imageUrl: setDomain(goods?.image) },
  })
}

/** The handler of the list's buttons. One runs at a time. */
export function useListButtons(reload: () => unknown) {
  const actions: Record<ListButton, (order: OrderRow) => unknown> = {
    async 取消订单(order) {
      if (!order.orderNo) return showToast('缺少订单号无法取消订单')
      if ((await showConfirm('', '确定取消该订单', { about: nameOf(order) })) && (await cancel(order)))
        void reload()
    },
    async 删除订单(order) {
      if (await remove(order)) void reload()
    },
    立即付款: usePay().goPay,
    立即上传: uploadReceipt,
    重新上传: uploadReceipt,
    查看拼团: ({ orderNo, groupBuyActivityRecord: group }) =>
      navigateTo(PAY_PAGES.groupStatus, { orderNo, rd: group?.groupRecordId }),
    邀请好友: invite,
    查看详情: openDetails,
  }
  return useAction((button: ListButton, order: OrderRow) => actions[button](order))
}
