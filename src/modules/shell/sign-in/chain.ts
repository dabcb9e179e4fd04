// The steps from a sign-on session to an open app. Each toasts its own failure and resolves whether to go on.
import { refreshSession } from '@/network/http/sign-on-api'
import { readPersistently } from '@/network/http/transport'
import { HOME_PAGE, openAddress, reLaunch, showError, showToast } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { forgetUser, loginBackUrl } from '@/store/session'
import { sessionId, useUserStore } from '@/store/user'

type Answer = { isOk: boolean; msg: string }

/** Stores the session id that an answer of the sign-on service carries. */
function keepSession({ isOk, msg }: Answer, id: string | undefined): boolean {
  if (isOk && id) sessionId.set(id)
  else showToast(isOk ? '系统异常' : msg)
  return isOk && !!id
}

/** As `keepSession`, for a sign-in. A link leads to the sign-in page even while somebody is signed in. */
export function startSession(answer: Answer, id: string | undefined): boolean {
  if (answer.isOk && id && sessionId.get()) forgetUser()
  return keepSession(answer, id)
}

/** Exchanges the session for one that knows of a changed account. The farm and the mall need a new sign-in after it. */
export async function renewSession(
  type: 'IMPROVEUSERINFO' | 'BIND' = 'IMPROVEUSERINFO',
  { needsAnswer = true } = {},
): Promise<boolean> {
  const answer = await refreshSession(type)
  // The old session may have ended all the same. The sign-in that follows finds out, and leads to a new one.
  if (answer.unanswered && !needsAnswer) return true
  return keepSession(answer, answer.data)
}

/** Signs in to the farm platform, then to the mall, and looks up the farm's part in feed orders and the permissions. */
export async function signInWithSession(): Promise<boolean> {
  const user = useUserStore()
  if (!(await user.login()).isOk) return false
  try {
    await useMallStore().mallSsoLogin()
  } catch (error) {
    showError(error)
    return false
  }
  // Pages that open next show what the user may do, and keep to that.
  await readPersistently(() => Promise.all([user.readFacilityType(), user.getUserAppPermission()]))
  return true
}

/** Opens the page that was waiting for the sign-in, or home. */
export async function enterApp(greeting: string) {
  showToast(greeting)
  const waiting = loginBackUrl.take()
  if (!waiting || !(await openAddress(waiting, {}, reLaunch))) await reLaunch(HOME_PAGE)
}
