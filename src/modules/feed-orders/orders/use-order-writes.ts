import { farmApi } from '@/network/http/farm-api'
import { required, submitOrNotice, titleBeneath, useForm } from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import type { openOrder } from '../model/open-order'
import { lineProblem } from '../model/order-rules'

const feedFormRules = {
  number: required('请输入单据号'),
  giveDate: required('请选择发货日期'),
  piggeryName: required('请选择猪场'),
  carrierName: required('请选择承运商'),
  driverName: required('请选择司机'),
  carNum: required('请选择车牌号'),
}

/** The checks and writes that the form and the detail page share. A write that succeeds closes the page. */
export function useOrderWrites({ order, send }: ReturnType<typeof openOrder>) {
  const page = usePage()
  const form = useForm(order, feedFormRules)

  const write = (what: '保存' | '提交', call: typeof farmApi.saveFeedForm) => async () => {
    const deed = { what, to: page, name: order.number, checkIn: titleBeneath(1) }
    if (!(await submitOrNotice(() => send(call), `${what}中`, deed))) return
    showToast('提交成功')
    await page.backAfter(0)
  }

  return {
    form,
    /** Whether the order may be submitted; if not, it says why. `lastProblem` is the page's own objection. */
    isComplete(lastProblem?: string): boolean {
      if (!form.check()) return false
      const problem = lineProblem(order) ?? lastProblem
      showToast(problem)
      return !problem
    },
    save: write('保存', farmApi.saveFeedForm),
    submit: write('提交', farmApi.submitFeedForm),
    reportForCorrection: write('提交', farmApi.revisionForm),
  }
}
