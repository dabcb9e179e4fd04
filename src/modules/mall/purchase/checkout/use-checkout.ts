import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { ShippingType } from '@/common/mall-codes'
import { sameId, type Id } from '@/common/values'
import { getAddressDetail, type DeliveryAddress } from '@/network/http/mall-api/addresses'
import * as api from '@/network/http/mall-api/checkout'
import { isMallVerdict, type MallAnswer } from '@/network/http/mall-client'
import { changesIn, useLatest } from '@/page-kit'
import { redirectTo, showError, usePage, withLoading } from '@/runtime'
import { addressBack } from '../../account/addresses/events'
import { formAnswers, readForm, type FormField } from '../../kit/custom-form/form-fields'
import { MALL_PAGES } from '../../kit'
import { startChoices } from './checkout-rules'

export type CheckoutShop = api.PreOrderShop & { pickUpPoint?: api.PickUpPoint }

const NO_CHOICES: api.OrderChoices = {
  addressId: 0,
  isUseIntegral: false,
  platUserCouponId: 0,
  orderMerchantRequestList: [],
}

async function dataOf<Data>(call: Promise<MallAnswer<Data>>): Promise<Data> {
  const { data } = await call
  if (!data) throw new Error('系统错误')
  return data
}

const pricesOf = ({ freightFee, couponFee, merCouponUserList }: api.ShopPrices, shop: api.PreOrderShop) => ({
  freightFee,
  couponFee,
  merCouponUserList: merCouponUserList ?? shop.merCouponUserList,
})

/**
 * A pre-order with the customer's choices and their price. The page draws from the very choices that are sent,
 * and a choice that cannot be priced is taken back, so the figures on show always belong to them. Only an address whose
 * price was lost on the way stays, and is priced before the order goes out.
 */
export function useCheckout() {
  const page = usePage()
  const preOrderNo = page.query.orderNo || '0'
  const preOrder = shallowRef<api.PreOrder>()
  const choices = shallowRef(NO_CHOICES)
  /** The choices that the pre-order's own figures stand for. */
  let proposed = NO_CHOICES
  const priced = shallowRef<{ choices: api.OrderChoices; answer: api.PriceAnswer }>()
  // Typed answers stand apart from the choices, and are never taken back with them.
  const remarks = reactive<Record<Id, string>>({})
  const form = ref<FormField[]>([])
  const addresses = reactive<Record<Id, DeliveryAddress | undefined>>({})
  const pickUpPoints = reactive<Record<Id, api.PickUpPoint | undefined>>({})
  const [nextLoad, nextPrice] = [useLatest(), useLatest()]
  const underWay = ref(0)

  /** Chosen in the address list, and not yet part of the choices. */
  let pickedAddressId = Number(page.query.addressId) || 0
  addressBack.on(({ orderNo, addressId }) => {
    if (orderNo === preOrderNo) pickedAddressId = Number(addressId) || 0
  })

  const request = computed((): api.PriceRequest => ({
    ...choices.value,
    preOrderNo,
    orderMerchantRequestList: choices.value.orderMerchantRequestList.map((shop) => ({
      ...shop,
      remark: remarks[shop.merId] ?? '',
    })),
  }))
  /**
   * Whoever goes back to correct a quantity comes to another order, with the default address and without remarks. A coupon
   * or the points are soon chosen again, and without a default the address has to be.
   */
  const isEdited = changesIn(() => {
    const { addressId } = preOrder.value ?? proposed
    const isOffered = !addressId || sameId(addressId, choices.value.addressId)
    return [formAnswers(form.value), Object.values(remarks).filter(Boolean), isOffered]
  })

  async function waitFor<Result>(task: Promise<Result>) {
    underWay.value++
    return withLoading('加载中...', task).finally(() => underWay.value--)
  }

  /** Makes the choice, if any, and prices the order. Resolves true once the figures on show are that price. */
  async function choose(change: Partial<api.OrderChoices> = {}): Promise<boolean> {
    const isCurrent = nextPrice()
    const asked = (choices.value = { ...choices.value, ...change })
    try {
      const answer = await waitFor(dataOf(api.computeOrderPrice(request.value)))
      if (!isCurrent()) return false
      priced.value = { choices: asked, answer }
      return true
    } catch (error) {
      if (!isCurrent()) return false
      showError(error)
      const taken = priced.value?.choices ?? proposed
      // The order still goes to the address that was picked last, unless the mall has just refused that.
      const isRefused = 'addressId' in change && isMallVerdict(error)
      const isMoved = !isRefused && !sameId(taken.addressId, asked.addressId)
      choices.value = isMoved ? { ...taken, addressId: asked.addressId } : taken
      return false
    }
  }

  const chooseForShop = (merId: Id, change: Partial<api.ShopChoice>) =>
    choose({
      orderMerchantRequestList: choices.value.orderMerchantRequestList.map((shop) =>
        shop.merId === merId ? { ...shop, ...change } : shop,
      ),
    })

  async function loadAddress(id: Id) {
    try {
      if (id) addresses[id] = (await getAddressDetail(id)).data ?? undefined
    } catch (error) {
      // It may just have been deleted in the address list. A lost request says nothing about it.
      if (isMallVerdict(error)) addresses[id] = undefined
    }
  }

  /** As `choose`, and reads the address again. */
  async function review(): Promise<boolean> {
    const [isPriced] = await Promise.all([choose(), waitFor(loadAddress(choices.value.addressId))])
    return isPriced
  }

  async function loadPickUpPoint(merId: Id) {
    pickUpPoints[merId] = (await api.getTakeTheir(merId).catch(showError))?.data ?? pickUpPoints[merId]
  }

  watch(choices, ({ orderMerchantRequestList: shops }, { orderMerchantRequestList: before }) => {
    for (const [index, { merId, shippingType }] of shops.entries())
      if (shippingType === ShippingType.PickUp && before[index]?.shippingType !== shippingType)
        void loadPickUpPoint(merId)
  })

  async function load() {
    const isCurrent = nextLoad()
    const loaded = await waitFor(dataOf(api.loadPreOrder(preOrderNo))).catch((error) => {
      if (isCurrent()) showError(error)
      // Neither a lost request nor an ended session is a reason to throw away what was filled in.
      return isMallVerdict(error) ? undefined : preOrder.value
    })
    if (!isCurrent()) return
    if (!loaded) return void (page.isTop.value && (await redirectTo(MALL_PAGES.orderList)))
    if (!preOrder.value) {
      choices.value = proposed = startChoices(loaded, loaded.addressId || 0)
      form.value = readForm(loaded.systemFormValue)
      isEdited.restart()
    }
    // Whoever makes another address the default in the list means this order, too.
    const isDefault = sameId(choices.value.addressId, preOrder.value?.addressId)
    const addressId = pickedAddressId || (!isDefault && choices.value.addressId) || loaded.addressId || 0
    pickedAddressId = 0
    preOrder.value = loaded
    await Promise.all([choose({ addressId }), waitFor(loadAddress(addressId))])
  }

  const order = computed(() => {
    if (!preOrder.value) return undefined
    // The figures come from one answer, never from two.
    const { type, secondType, merchantInfoList, systemFormId, svipDiscountPrice, redeemIntegral } =
      preOrder.value
    const own = { type, secondType, merchantInfoList, systemFormId, svipDiscountPrice, redeemIntegral }
    const prices: api.PriceAnswer = priced.value?.answer ?? preOrder.value
    // Whether the shop delivers there is known only of the address that was priced.
    const { addressId } = priced.value?.choices ?? proposed
    const delivery = sameId(addressId, choices.value.addressId) ? prices.delivery : undefined
    return { ...prices, ...own, delivery }
  })

  const shops = computed((): CheckoutShop[] =>
    (order.value?.merchantInfoList ?? []).map((shop, index) => ({
      ...shop,
      ...pricesOf(order.value?.merOrderResponseList?.[index] ?? shop, shop),
      ...choices.value.orderMerchantRequestList[index],
      pickUpPoint: pickUpPoints[shop.merId],
    })),
  )

  return reactive({
    ...{ order, shops, choices, request, remarks, form, isEdited, load, choose, review, chooseForShop },
    address: computed(() => addresses[choices.value.addressId]),
    /** The figures are about to change. */
    isSettling: computed(() => underWay.value > 0),
  })
}

export type Checkout = ReturnType<typeof useCheckout>
