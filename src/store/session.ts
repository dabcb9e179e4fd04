// What concerns the farm's and the mall's side of the session together.
import { sameId, type Id } from '@/common/values'
import { activateEmployeeMerchant, staffTokenOf } from '@/network/http/mall-api/staff'
import { isMallSignedOut } from '@/network/http/mall-client'
import { endSignOnSession } from '@/network/http/sign-on-client'
import {
  currentPages,
  formatAddress,
  openAddress,
  reLaunch,
  restartApp,
  showConfirm,
  showToast,
  SIGN_IN_PAGE,
  storage,
} from '@/runtime'
import { useMallStore } from './mall'
import { sessionId, useUserStore, userInfoStorage } from './user'

/** The page to open after the next sign-in, unless it is another user's than whoever signs in. */
export const loginBackUrl = {
  set(address: string) {
    storage.set('loginBackUrl', address)
    // Whoever declines to sign in, and is asked again, is no longer known to the store.
    storage.set('loginBackUser', useUserStore().user.id || storage.get('loginBackUser') || '')
  },
  take(): string | undefined {
    const [address, userId] = [storage.get<string>('loginBackUrl'), storage.get<Id>('loginBackUser')]
    for (const key of ['loginBackUrl', 'loginBackUser']) storage.remove(key)
    return !userId || sameId(userId, useUserStore().user.id) ? address : undefined
  },
}

/** Signs the user out of both sides of the app. What he has asked for by then reaches nobody. */
export function forgetUser() {
  useMallStore().LOGOUT()
  useUserStore().clear()
}

/** Forgets the user on this phone and opens the sign-in page. Remembered accounts lie elsewhere and stay. */
export async function signOutLocally() {
  storage.clear()
  forgetUser()
  useMallStore().globalData.spread = 0
  await reLaunch(SIGN_IN_PAGE)
}

/**
 * In another tab of the browser somebody else may have signed in. What is open here is still the old user's, while
 * all that the browser stores is the new one's. Answers whether it is so.
 */
export function leaveReplacedSession(): boolean {
  const [{ isLogin, user }, stored] = [useUserStore(), userInfoStorage.getUserInfo().user]
  const isReplaced = isLogin && !!stored?.id && !sameId(stored.id, user.id)
  if (isReplaced) restartApp('登录账号已变更', '已在其他窗口登录了其他账号，请核对当前账号后再操作。')
  return isReplaced
}

let signingOut: Promise<boolean> | undefined

/** The app's sign-out. Nothing is forgotten unless the sign-on service confirms that the session has ended; resolves whether it did. */
export function GETLOGOUT(): Promise<boolean> {
  return (signingOut ??= signOut().finally(() => (signingOut = undefined)))
}

/** The servers' codes for a session that they do not know, or no longer. */
const UNKNOWN_SESSION = [401, 501]

async function signOut() {
  const id = sessionId.get()
  const { isOk, code, msg } = id ? await endSignOnSession(id) : { isOk: true, code: 200, msg: '' }
  // It may have ended already, as after a change of the password.
  const hasEnded = isOk || UNKNOWN_SESSION.includes(code)
  if (hasEnded) await signOutLocally()
  else showToast(msg)
  return hasEnded
}

let promptingOn: unknown

/** Invites a user whom the mall does not know to sign in. Either answer ends the farm session. */
export async function toLogin() {
  const page = currentPages().at(-1)
  if (page && promptingOn === page) return
  promptingOn = page
  if (page) loginBackUrl.set(formatAddress(page))
  const confirmed = await showConfirm('登录提示', '登录以后可体验商城完整功能')
  promptingOn = undefined
  useUserStore().clear()
  if (confirmed) await openAddress(SIGN_IN_PAGE, page?.query, reLaunch)
}

let renewal: Promise<unknown> | undefined

/**
 * The mall ends its own session earlier than the sign-on service does, such as overnight. Another is got unnoticed, so
 * that the user keeps what he has open. Only if the sign-on session has ended too is he invited to sign in. Rejects with
 * any other reason, such as that the mall is closed.
 */
export async function renewMallToken(ended: string): Promise<boolean> {
  const mall = useMallStore()
  if (mall.token === ended)
    await (renewal ??= mall
      .renewToken()
      .catch((error) => {
        // Whoever has signed out or in meanwhile is not meant.
        if (mall.token !== ended) return
        if (!isMallSignedOut(error)) throw error
        if (currentPages().at(-1)?.path.startsWith('mall/')) void toLogin()
      })
      .finally(() => (renewal = undefined)))
  return !!mall.token && mall.token !== ended
}

let staffRenewal: Promise<unknown> | undefined
/** The last staff token that has ended, and the one in its place. */
let renewed = { ended: '', token: '' }

/** As `renewMallToken`, for the staff of a shop. Once another shop has been entered, the call fails. */
export async function renewStaffToken(ended: string): Promise<boolean> {
  const mall = useMallStore()
  if (mall.managerToken === ended)
    await (staffRenewal ??= activateEmployeeMerchant(mall.selectMerId)
      .then(({ data }) => {
        if (!data || mall.managerToken !== ended) return
        mall.managerToken = staffTokenOf(data)
        renewed = { ended, token: mall.managerToken }
      })
      .finally(() => (staffRenewal = undefined)))
  return renewed.ended === ended && renewed.token === mall.managerToken
}
