import { showNotice } from '@/runtime'

/** For a write whose answer was lost, and which the mall would carry out a second time. */
export const warnUnanswered = (failure: string) =>
  showNotice(failure, '未收到处理结果，本次操作可能已经成功。请先核对金额和记录，避免重复提交。')
