import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { changesIn, useAction, useLeaveGuard } from '@/page-kit'
import { openPopup, showToast, usePage } from '@/runtime'
import { useUploads } from '../attachments/attachments'
import { AFTER_DEPARTURE, isAt } from '../model/nodes'
import { openOrder } from '../model/open-order'
import { attachmentProblem, hasDriverRemark } from '../model/order-rules'
import { isCarrierDriver } from '../model/roles'
import { useRole } from '../model/use-role'
import { choosePlate } from '../selection/selection'
import DeliveryQuestion from './DeliveryQuestion.vue'
import { useOrderWrites } from './use-order-writes'

/** Anyone looks at an order, its driver edits it on the road, and the factory's clerk processes a returned one. */
export type DetailMode = 'detail' | 'edit' | 'process'

export function useOrderDetail() {
  const page = usePage()
  const role = useRole()
  const { type } = page.query
  const mode: DetailMode = type === 'edit' || type === 'process' ? type : 'detail'
  const opened = openOrder(page.handed<LogisticsFeedForm>('order'), { isForm: mode !== 'detail' })
  const { order } = opened
  const isDriving = mode === 'edit' && isCarrierDriver(role.value)
  const isDelivering = isDriving && isAt(order, ...AFTER_DEPARTURE)
  const uploads = useUploads()
  const writes = useOrderWrites(opened)

  // A lorry's state before it left cannot be photographed again.
  const isEdited = changesIn(() => order)
  useLeaveGuard(() => mode !== 'detail' && (uploads.isRunning() || isEdited()))

  async function endDelivery() {
    const verdict = await openPopup(DeliveryQuestion)
    if (verdict === 'correct') await writes.submit()
    if (verdict !== 'wrong') return
    if (hasDriverRemark(order)) await writes.reportForCorrection()
    else showToast('返回修正需要填写司机备注')
  }

  return {
    opened,
    order,
    mode,
    isDriving,
    isDelivering,
    uploads,
    form: writes.form,
    changePlate: async () => Object.assign(order, await choosePlate(order)),
    save: useAction(() => uploads.isStillRunning() || writes.save()),
    submit: useAction(async () => {
      if (uploads.isStillRunning() || !writes.isComplete(attachmentProblem(role.value, order))) return
      await (isDelivering ? endDelivery() : writes.submit())
    }),
  }
}
