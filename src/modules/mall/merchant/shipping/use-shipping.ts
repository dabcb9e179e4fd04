import { reactivePick } from '@vueuse/core'
import { computed, reactive, ref, watch } from 'vue'
import { DeliveryType, ProductTypeEnum } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import { getOrderInvoiceList } from '@/network/http/mall-api/orders'
import type { OrderParcels } from '@/network/http/mall-api/orders.types'
import {
  getDeliveryPersonnel,
  getEmployeeOrderInfo,
  getWaybillSender,
  sendOrder,
  updateInvoice,
  type Delivery,
  type DeliveryPerson,
} from '@/network/http/mall-api/staff-orders'
import { pickOne, sharedForm, untilEdited, whenReadAgain } from '@/page-kit'
import { onPageReturn, redirectTo, usePage } from '@/runtime'
import { requireQuery, useMallRemote, useMallSave } from '../../kit'
import { isVirtual } from '../orders/order-rules'
import { pieceCount, quantitiesOf, shippableNum, splitLines, type SplitLine } from '../parts/split-lines'
import { blankDelivery, deliveryProblem } from './delivery-rules'
import { useExpress } from './use-express'

/** The query's `type` that changes the parcel at `index` instead of sending a new one. */
export const EDIT_PARCEL = '2'

export function useShipping() {
  const page = usePage()
  const orderNo = requireQuery('orderNo')
  const index = Number(page.query.index ?? 0)
  const isEditing = page.query.type === EDIT_PARCEL
  const immediate = !!orderNo
  const saveData = ref(blankDelivery(orderNo))
  const fill = (values: Partial<Delivery>) => Object.assign(saveData.value, values)
  const express = useExpress(saveData.value)

  const order = useMallRemote(() => getEmployeeOrderInfo(orderNo), { immediate })
  // Settling a request from here changes what is left to ship.
  onPageReturn(() => order.data?.userRefundSign && order.reload())
  const findParcel = ({ invoiceList }: OrderParcels) =>
    saveData.value.id ? invoiceList?.find(({ id }) => sameId(id, saveData.value.id)) : invoiceList?.[index]
  const changed = reactivePick(saveData.value, 'id', 'deliveryMark', 'deliveryCarrier', 'carrierPhone')
  const shared = sharedForm({
    rows: () => [changed],
    fill(answer: OrderParcels) {
      const { id, deliveryMark, deliveryCarrier, carrierPhone } = findParcel(answer) ?? {}
      fill({
        id: id ?? '',
        deliveryMark: deliveryMark ?? '',
        deliveryCarrier: deliveryCarrier ?? '',
        carrierPhone: carrierPhone ?? '',
      })
    },
    parts: [
      { name: '发货备注', fields: ['deliveryMark'] },
      { name: '配送人员', fields: ['deliveryCarrier', 'carrierPhone'] },
    ],
  })
  const parcels = useMallRemote(() => getOrderInvoiceList(orderNo), {
    immediate: immediate && isEditing,
    isEmpty: (answer) => !findParcel(answer),
    onData: shared,
  })
  const parcel = computed(() => parcels.data && findParcel(parcels.data))
  useMallRemote(getWaybillSender, {
    onData: untilEdited(
      () => [saveData.value.toName, saveData.value.toTel, saveData.value.toAddr],
      ({ senderUsername, senderPhone, senderAddr }) =>
        fill({ toName: senderUsername ?? '', toTel: senderPhone ?? '', toAddr: senderAddr ?? '' }),
    ),
  })

  const assign = (person?: DeliveryPerson) =>
    person && fill({ deliveryCarrier: person.personnelName, carrierPhone: person.personnelPhone })
  const people = useMallRemote(getDeliveryPersonnel, {
    onData: ({ list }) => isEditing || saveData.value.deliveryCarrier || assign(list?.[0]),
  })
  const choosePerson = async () =>
    assign(
      await pickOne({
        title: '配送人员',
        list: () => people.data?.list ?? [],
        label: ({ personnelName }) => personnelName,
      }),
    )

  const hasVirtualGoods = computed(() => !!order.data && isVirtual(order.data))
  /** The `DeliveryType` whose fields are shown. A changed parcel is sent as "express" whatever its own is. */
  const kind = computed(() => {
    if (isEditing)
      return parcel.value?.deliveryType === DeliveryType.Merchant
        ? DeliveryType.Merchant
        : DeliveryType.NoNeed
    return hasVirtualGoods.value ? DeliveryType.NoNeed : saveData.value.deliveryType
  })

  const orderLines = computed(() => order.data?.orderDetailList ?? [])
  const isSplit = ref(false)
  const lines = ref<SplitLine[]>([])
  const shippable = () => orderLines.value.map(shippableNum).join()
  // Switched off by mistake and on again, the picker still has what was picked.
  watch(shippable, () => (lines.value = splitLines(orderLines.value, shippableNum)))
  const detailList = computed(() =>
    isSplit.value
      ? quantitiesOf(lines.value.filter(({ checked }) => checked))
      : orderLines.value.map((line) => ({ orderDetailId: line.attrValueId, num: shippableNum(line) })),
  )

  const shipment = (): Delivery => ({
    ...saveData.value,
    // Labels print the number in groups. With their blanks the courier doesn't know it.
    expressNumber: saveData.value.expressNumber.replace(/\s/g, ''),
    deliveryType: kind.value,
    isSplit: isSplit.value,
    detailList: detailList.value,
    expressTempId: saveData.value.expressTempId || undefined,
  })
  const done = { checkIn: '订单管理', doneText: '操作成功', backAfter: 500 }
  const saveInfo = useMallSave({
    ...done,
    // What was left may have been refunded or sent meanwhile.
    problem: () =>
      deliveryProblem(shipment()) ||
      (!hasVirtualGoods.value && pieceCount(detailList.value) === 0 && '没有待发货的商品'),
    ready: async () =>
      (kind.value !== DeliveryType.Express || (await express.isKnown())) &&
      whenReadAgain(order, () => [shippable(), !!order.data?.userRefundSign]),
    send: () => sendOrder(shipment()),
    deed: () => ({ to: orderNo }),
  })
  const updateInfo = useMallSave({
    ...done,
    ready: () => shared.isCurrent(parcels),
    send: () => updateInvoice(saveData.value),
    leadsTo: () =>
      redirectTo('/mall/pages/admin/logistics/record', {
        orderNo,
        index,
        secodeType: hasVirtualGoods.value ? ProductTypeEnum.Fictitious : undefined,
      }),
  })

  return reactive({
    orderNo,
    isEditing,
    saveData,
    express,
    order,
    kind,
    hasVirtualGoods,
    isSplit,
    lines,
    choosePerson,
    saveInfo,
    updateInfo,
    source: isEditing ? parcels : order,
    count: computed(() => pieceCount(detailList.value)),
  })
}
