import { reactive } from 'vue'
import { changesText } from '@/common/lay-over'
import { deepCopy, sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { failure, type FarmResult } from '@/network/http/farm-result'
import type { Unanswered } from '@/network/http/transport'
import { findRow } from '@/page-kit/list/find-row'
import { refreshList } from '@/runtime'
import { isAtSameStage, nodeLabel } from './nodes'
import { layOverOrder } from './order-changes'

const readAgain = ({ id, number }: LogisticsFeedForm) =>
  findRow(
    (paging) => farmApi.getFeedFormList({ ...paging, number: number ?? '' }),
    (order) => sameId(order.id, id),
  )

/** What the list shows is as old as what the user was shown. */
function outdated(message: string) {
  refreshList.emit()
  return failure(message)
}

/**
 * An order in front of a user. A clerk, a driver and a farm work on the same one, and a write sends the whole of it.
 * So all that is sent about an order goes through `send`, which reads it again first. If somebody else has changed it,
 * nothing is sent: `order` then holds the new version with what the user has typed, and the failure tells him so.
 */
export function openOrder(given: LogisticsFeedForm, { isForm = false } = {}) {
  let shown = given
  const order = reactive(deepCopy(given))

  async function send<Data, Doubt extends Unanswered>(
    write: (order: LogisticsFeedForm) => Promise<FarmResult<Data, Doubt>>,
  ): Promise<FarmResult<Data, Doubt | 'repeatable'>> {
    if (!shown.id) return write(order)
    const { data: now, ...result } = await readAgain(shown)
    // No more than a read has failed: nothing has been sent.
    if (!result.isOk) return failure(result.msg)
    if (!now) return outdated('未找到该料单，可能已被撤回、删除、改派或修改了单号')
    // What a form asks for depends on how far the order has come.
    if (isForm && !isAtSameStage(shown, now))
      return outdated(`料单状态已变为“${nodeLabel(now)}”，请返回列表重新进入`)
    // Within a stage only saving changes it, and perhaps this user has saved, without an answer.
    if (isForm) order.nodeCode = now.nodeCode

    const { row: merged, ...changes } = layOverOrder({ shown, typed: order, now })
    Object.assign(order, merged)
    shown = now
    const told = changesText('料单', changes)
    return told ? outdated(told) : write(order)
  }

  return { order, send }
}
