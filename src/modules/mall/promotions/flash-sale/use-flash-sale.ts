import { useTimestamp } from '@vueuse/core'
import { computed, reactive, ref, watch } from 'vue'
import { SaleStatus } from '@/common/mall-codes'
import type { Id } from '@/common/values'
import {
  getMerchantSeckillProductPage,
  getSeckillProductList,
  getSeckillStyle,
  getSeckillTimeInfo,
} from '@/network/http/mall-api/promotions'
import { untilEdited } from '@/page-kit'
import { goGoodsDetail, ProductMarketingTypeEnum, useMallRemote, usePager } from '../../kit'
import { countdownOf, firstSlot, slotAt } from './slots'

/** The day's slots and the goods of the chosen one: a shop's, or without a shop the whole mall's. */
export function useFlashSale(merId?: Id) {
  const style = useMallRemote(getSeckillStyle)
  const active = ref(0)
  const timeLine = useMallRemote(() => getSeckillTimeInfo(merId === undefined ? undefined : { merId }), {
    isEmpty: (slots) => !slots.length,
    onData: untilEdited(
      () => active.value,
      (slots) => (active.value = firstSlot(slots)),
    ),
  })
  const now = useTimestamp({ interval: 1000 })
  const slots = computed(() => (timeLine.data ?? []).map((slot) => slotAt(now.value, slot)))
  const slot = computed(() => slots.value[active.value])
  const status = computed(() => slot.value?.status ?? SaleStatus.Ended)
  const countdown = computed(() => slot.value && countdownOf(slot.value))

  const goods = usePager(
    (paging) => {
      const { date, startTime, endTime } = slot.value ?? {}
      const query = { ...paging, date, startTime, endTime }
      return merId === undefined
        ? getSeckillProductList(query)
        : getMerchantSeckillProductPage({ ...query, merId })
    },
    { limit: 5, endsBy: 'totalPage', immediate: false },
  )
  // The slots may be read again, and then come as new records.
  watch(
    () => slot.value && `${slot.value.date} ${slot.value.startTime}`,
    (chosen) => chosen && goods.restart(),
  )

  const open = (id: Id) =>
    goGoodsDetail(id, ProductMarketingTypeEnum.Seckill, {
      status: status.value,
      datatime: countdown.value?.datatime ?? 0,
    })

  const layout = computed(() => Number(style.data ?? 1))
  return reactive({ layout, timeLine, slots, active, status, countdown, goods, open })
}

export type FlashSale = ReturnType<typeof useFlashSale>
