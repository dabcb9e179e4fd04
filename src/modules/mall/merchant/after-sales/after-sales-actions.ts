// What the after-sales lists and a request's details both do.
import { RefundStatus, ReturnGoodsType } from '@/common/mall-codes'
import {
  auditEmployeeRefundOrder,
  getEmployeeRefundDetail,
  markEmployeeRefundOrder,
  receiveEmployeeRefundGoods,
  rejectEmployeeRefundGoods,
  type StaffRefundSummary,
} from '@/network/http/mall-api/staff-after-sales'
import { useAction } from '@/page-kit'
import { openPopup, readToOpen, showError } from '@/runtime'
import { write } from '../../kit'
import RemarkSheet from '../parts/RemarkSheet.vue'
import VerdictSheet, { type Verdict } from './VerdictSheet.vue'

type RefundButton = '退款单备注' | '退款审核' | '确认收货'

const UNREFUSABLE_KINDS = [4, 5]

export function refundButtons({ refundStatus }: StaffRefundSummary): RefundButton[] {
  if (refundStatus === RefundStatus.Pending) return ['退款单备注', '退款审核']
  return refundStatus === RefundStatus.AwaitingReceipt ? ['退款单备注', '确认收货'] : ['退款单备注']
}

function audit(refundOrderNo: string, { isAgree, reason, merAddressId }: Verdict) {
  return auditEmployeeRefundOrder({
    refundOrderNo,
    auditType: isAgree ? 'success' : 'refuse',
    ...(merAddressId === undefined ? { reason } : { merAddressId }),
  })
}

const receive = (refundOrderNo: string, { isAgree, reason }: Verdict) =>
  isAgree ? receiveEmployeeRefundGoods(refundOrderNo) : rejectEmployeeRefundGoods({ refundOrderNo, reason })

interface Options {
  /** Of the sheet behind "确认收货". */
  receiptTitle: string
  onDecided(): unknown
  onRemarked?(): unknown
}

/** The handler of a request's buttons. */
export function useRefundActions({ receiptTitle, onDecided, onRemarked }: Options) {
  async function remark(refund: StaffRefundSummary) {
    const { refundOrderNo } = refund
    const now = await readToOpen(getEmployeeRefundDetail(refundOrderNo)).catch(showError)
    if (!now) return
    const merchantRemark = now.data?.merchantRemark || refund.merchantRemark
    const send = (text: string) => markEmployeeRefundOrder({ refundOrderNo, remark: text })
    const about = refundOrderNo
    const saved = await openPopup(RemarkSheet, { title: '退款单备注', about, merchantRemark, send })
    if (!saved) return
    refund.merchantRemark = saved
    onRemarked?.()
  }

  async function decide(
    { refundOrderNo, returnGoodsType, refund_type }: StaffRefundSummary,
    isReceipt: boolean,
  ) {
    const asksAddress = !isReceipt && returnGoodsType === ReturnGoodsType.Express
    const title = isReceipt ? receiptTitle : '退款审核'
    const doneText = isReceipt || asksAddress ? '操作成功' : '审核成功'
    const deed = { what: isReceipt ? '确认收货' : '退款审核', to: refundOrderNo }
    const isDecided = await openPopup(VerdictSheet, {
      title,
      about: refundOrderNo,
      asksAddress,
      canRefuse: !UNREFUSABLE_KINDS.includes(Number(refund_type)),
      save: (verdict: Verdict) =>
        write(() => (isReceipt ? receive : audit)(refundOrderNo, verdict), doneText, undefined, deed),
    })
    if (isDecided) onDecided()
  }

  return useAction((name: RefundButton, refund: StaffRefundSummary) =>
    name === '退款单备注' ? remark(refund) : decide(refund, name === '确认收货'),
  )
}
