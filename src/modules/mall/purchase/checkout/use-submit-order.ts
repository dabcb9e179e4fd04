import { computed, shallowRef } from 'vue'
import { ProductMarketingTypeEnum } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import { createOrder, type CreatedOrder } from '@/network/http/mall-api/checkout'
import { submit, useAction, useLeaveGuard } from '@/page-kit'
import { onPageShow, showConfirm, showToast, switchTab, usePage, whileWatched } from '@/runtime'
import { checkForm, formAnswers } from '../../kit/custom-form/form-fields'
import { goGoodsDetail, MALL_PAGES } from '../../kit'
import { addressText } from '../../account/addresses/address'
import { usePay } from '../payment/use-pay'
import { needsAddress, NOT_SERVED } from './checkout-rules'
import type { Checkout } from './use-checkout'

/** The order button, which makes one order at most. It also keeps the pre-order fresh until then. */
export function useSubmitOrder(checkout: Checkout) {
  const page = usePage()
  const { isTop } = page
  const { goPay } = usePay()
  /** Once there is one, the button only tries again to pay it. */
  const created = shallowRef<CreatedOrder>()

  function objection(): string | undefined {
    const { order, choices, address, form } = checkout
    if (order && needsAddress(order, choices) && !address) return '请选择收货地址'
    return order?.delivery === false ? NOT_SERVED : checkForm(form)
  }

  function destination(): string | undefined {
    const { order, choices, address } = checkout
    if (!order || !needsAddress(order, choices) || !address) return
    return [address.realName, address.phone, addressText(address)].join()
  }

  /**
   * Since they were shown, a coupon may have been used elsewhere, a price changed, or the address corrected on another
   * phone.
   */
  async function isConfirmed() {
    const [total, shownTo] = [decimal(checkout.order?.payFee), destination()]
    if (!(await whileWatched(() => checkout.review()))) return false
    const isSameTotal = total.eq(decimal(checkout.order?.payFee))
    // One that has been deleted is objected to.
    if (isSameTotal && [shownTo, undefined].includes(destination())) return true
    // The goods show their new prices, too.
    if (!isSameTotal) await checkout.load()
    if (isTop.value) showToast(`${isSameTotal ? '收货地址' : '订单金额'}已更新，请确认后再下单`)
    return false
  }

  async function offerOwnGroup() {
    const { productId = 0, groupBuyActivityId } = checkout.shops[0]?.orderInfoList[0] ?? {}
    const opens = await showConfirm('提示', '该团已拼成，是否自行开团？', {
      cancelText: '返回首页',
      confirmText: '去开团',
    })
    if (opens)
      await goGoodsDetail(productId, ProductMarketingTypeEnum.Groupbuying, { gd: groupBuyActivityId })
    else await switchTab(MALL_PAGES.home)
  }

  async function create(): Promise<CreatedOrder | undefined> {
    if (!(await isConfirmed())) return
    const refusal = objection()
    if (refusal) return void showToast(refusal)
    const { request, order, form } = checkout
    const body = {
      ...request,
      systemFormId: order?.systemFormId,
      orderExtend: JSON.stringify(formAnswers(form)),
    }
    const deed = { what: '提交订单', to: page, checkIn: '我的订单' }
    const answer = await submit(() => createOrder(body), '订单提交中', deed)
    if (!answer) return
    const isGroupFull = Number(answer.data?.groupBuyIsFull) === 1
    if (answer.data?.orderNo && !isGroupFull) return answer.data
    if (isTop.value) await (isGroupFull ? offerOwnGroup() : showToast('系统错误'))
  }

  const placeOrder = useAction(async () => {
    if (!checkout.order || checkout.isSettling) return
    const { secondType } = checkout.order
    created.value ??= await create()
    if (created.value && isTop.value) await goPay({ ...created.value, secondType })
  })

  useLeaveGuard(() => !created.value && !placeOrder.busy && checkout.isEdited())

  // The mall forgets a pre-order that has become an order, and loading it then would fail.
  onPageShow(() => created.value || placeOrder.busy || checkout.load())

  return { placeOrder, isMade: computed(() => !!created.value) }
}
