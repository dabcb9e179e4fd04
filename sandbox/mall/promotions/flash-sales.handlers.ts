/*
 * Serves the flash-sale timetable and goods. The timetable is worked out from the clock on each
 * request, so a slot's status changes as the day goes on with nothing stored. The goods come from
 * the world and are only paged by the query, not chosen by slot.
 */
import dayjs from 'dayjs'
import { DATE } from '@/common/dates'
import type { SeckillSlot } from '@/network/http/mall-api/promotions'
import { defineHandlers } from '../../core/handlers'
import { times } from '../../core/helpers'
import { flashSaleGoods } from '../pages/showcases.handlers'
import { mallPage } from '../shop/answers'

const SLOT_HOURS = 4

/** Today's six slots and tomorrow's first two. */
function slots(): SeckillSlot[] {
  const now = dayjs()
  return times(8, (index) => {
    const start = now.startOf('day').add(index * SLOT_HOURS, 'hour')
    const end = start.add(SLOT_HOURS, 'hour')
    // At 13:00 the slot from 08:00 gets 0 (over), the one from 12:00 gets 1 (running), today's
    // 16:00 gets 2 and tomorrow's 00:00 gets 3.
    const coming = start.isSame(now, 'day') ? 2 : 3
    return {
      status: start.isAfter(now) ? coming : Number(end.isAfter(now)),
      date: start.format(DATE),
      startTime: start.format('HH:mm'),
      endTime: end.format('HH:mm'),
      startTimeStamp: start.valueOf(),
      endTimeStamp: end.valueOf(),
    }
  })
}

export default defineHandlers(({ mall }) => {
  mall.open.get('seckill/get/style', () => '1')
  mall.open.get('seckill/activity/time/info', slots)
  mall.open.get('seckill/product/list', ({ world, query }) => mallPage(flashSaleGoods(world), query))
})
