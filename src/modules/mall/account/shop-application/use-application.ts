/*
 * Holds the state of the shop application form and sends it. The store's record is copied into a
 * local ref, edited there, checked and submitted, and the store is emptied once the mall has taken
 * it.
 */
import { ref } from 'vue'
import { parseJson } from '@/common/values'
import { getAgreement } from '@/network/http/mall-api/agreements'
import { applyForShop } from '@/network/http/mall-api/shop-application'
import { changesIn, submit, useAction, useLeaveGuard } from '@/page-kit'
import {
  onPageShow,
  reLaunch,
  showError,
  showNotice,
  showToast,
  SIGN_IN_PAGE,
  usePage,
  withWaiting,
} from '@/runtime'
import { useMallStore } from '@/store/mall'
import { loginBackUrl } from '@/store/session'
import { applicationProblem, asSent, ApplicationStatus, readApplication } from './application'

/** A new application, or with `key` 1 the stored one, which can be sent again if it was rejected. */
export function useApplication() {
  const page = usePage()
  const mall = useMallStore()
  const isResubmission = page.query.key === '1'
  // Must come before the record is read below, or a new form would open with the stored one's
  // values.
  if (!isResubmission) mall.merSttledData = {}

  const merchantData = ref(readApplication(mall.merSttledData))
  // Worked out once, at set-up. A stored record with status 3 can be edited; with 1, 2 or no
  // status it cannot.
  const editing = !isResubmission || (merchantData.value.auditStatus ?? 0) >= ApplicationStatus.Rejected
  const isAgree = ref(false)
  const protocol = ref<string>()
  const successful = ref(false)

  // The fee follows from the category.
  const isEdited = changesIn(() => ({ ...merchantData.value, handlingFee: undefined }))
  // Once the application has succeeded, leaving no longer counts as losing edits.
  useLeaveGuard(() => !successful.value && isEdited())

  const askToSignIn = useAction(async () => {
    loginBackUrl.set(page.fullPath)
    await showNotice('登录提示', '登录以后可体验商城完整功能')
    await reLaunch(SIGN_IN_PAGE, page.query)
  })

  onPageShow(async () => {
    // Not awaited, so the agreement loads for a guest too.
    if (!mall.isLogin) void askToSignIn()
    const answer = await getAgreement('merincomminginfo').catch(showError)
    // A failed or unreadable answer keeps the text loaded earlier.
    protocol.value = parseJson<{ agreement?: string }>(answer?.data)?.agreement ?? protocol.value
  })

  const apply = useAction(async () => {
    const problem = applicationProblem(merchantData.value, isAgree.value)
    if (problem) return showToast(problem)
    const deed = { what: '提交申请', to: page, checkIn: '申请记录' }
    if (!(await submit(() => applyForShop(asSent(merchantData.value)), '提交中', deed))) return
    mall.merSttledData = {}
    await withWaiting('提交中', page.sleep(1000))
    successful.value = true
  })

  return { merchantData, editing, isAgree, protocol, successful, apply }
}
