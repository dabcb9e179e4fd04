import './polyfills'
import './styles/tokens.css'
import './styles/global.css'
import { until } from '@vueuse/core'
import { createPinia } from 'pinia'
import { createApp, nextTick } from 'vue'
import { compareVersions } from '@/common/values'
import { session } from '@/network/session'
import { tellOfCutOffWrite } from '@/page-kit/state/submit'
import { keyboard, system, updater } from '@/platform'
import {
  appHidden,
  appShown,
  COMPLETE_ACCOUNT_PAGE,
  currentPages,
  explainRestart,
  HOME_PAGE,
  LAUNCH_PAGE,
  openAddress,
  parseAddress,
  reLaunch,
  showNotice,
  SIGN_IN_PAGE,
  storage,
  type PagePath,
} from '@/runtime'
import { mirrorInAddressBar, typedAddress } from '@/runtime/address-bar'
import { currentWait } from '@/runtime/dialogs'
import { onEdgeSwipe } from '@/runtime/edge-swipe'
import { navigationHost, swipeBack, systemBack } from '@/runtime/navigation'
import { guardFocus } from '@/runtime/focus'
import { guardTaps } from '@/runtime/taps'
import { useMallStore } from '@/store/mall'
import { privacyConsent } from '@/store/privacy-consent'
import {
  forgetUser,
  GETLOGOUT,
  leaveReplacedSession,
  loginBackUrl,
  renewMallToken,
  renewStaffToken,
} from '@/store/session'
import { sessionId, useUserStore } from '@/store/user'
import AppRoot from './AppRoot.vue'
import { refusesFrame } from './framing'
import { recordPageVisits } from './page-visits'
import { isOpenToAll, registerRoutes } from './route-roots'

const PERMISSION_REFRESH_MS = 60_000
const OLDEST_GOOD_IOS = '17.5.1'

function connectSession() {
  const [user, mall] = [useUserStore(), useMallStore()]
  Object.assign(session, {
    credentials: () => ({
      sessionId: sessionId.get(),
      token: user.token,
      farmId: user.defaultFarmId,
      mallToken: mall.token,
      managerToken: mall.managerToken,
    }),
    signInAgain: user.login,
    renewMallToken,
    renewStaffToken,
    signOut: () => void tellInDoubt(GETLOGOUT),
    onEnded() {
      if (leaveReplacedSession()) return
      // Pages that have just gone may still read something. The sign-in page, and what it tells, outlasts their refusal.
      if (!sessionId.get() && isInFront(SIGN_IN_PAGE) && !currentWait.value) return
      forgetUser()
      void tellInDoubt(() => replacePagesOnce(SIGN_IN_PAGE))
    },
    onIncomplete() {
      // Calls in the background get this answer too, and must not wipe the form that deals with it.
      if (isInFront(COMPLETE_ACCOUNT_PAGE)) return false
      void replacePagesOnce(COMPLETE_ACCOUNT_PAGE)
      return true
    },
  } satisfies typeof session)
}

const isInFront = (url: PagePath) => `/${currentPages().at(-1)?.path}` === url

let replacing = false

/** A page's requests all get the same answer at about the same time; one relaunch does for them. */
async function replacePagesOnce(url: PagePath) {
  if (replacing) return
  replacing = true
  return reLaunch(url).finally(() => (replacing = false))
}

/**
 * Whoever waits for a save when his session ends must not take it for done: what he typed goes with its page. Nor must he
 * take it for undone, for another request may have met the end.
 */
async function tellInDoubt(openSignIn: () => Promise<unknown>) {
  const isAwaited = !!currentWait.value
  if ((await openSignIn()) && isAwaited)
    void showNotice(
      '登录已失效，请重新登录',
      '刚才的操作可能没有完成，请登录后核对，未保存的内容需要重新填写。',
    )
}

function restoreSession() {
  const user = useUserStore()
  storage.remove('isNewUser')
  storage.remove('tourStatus')
  user.init()
  setInterval(user.getUserAppPermission, PERMISSION_REFRESH_MS)
  addEventListener('storage', leaveReplacedSession)
  // A sleeping tab hears of nothing.
  appShown.on(leaveReplacedSession)
}

function isPastLaunch() {
  const [first] = currentPages()
  return !!first && `/${first.path}` !== LAUNCH_PAGE
}

async function startMall() {
  const mall = useMallStore()
  const promoter = new URLSearchParams(location.search).get('sd') ?? parseAddress(typedAddress()).query.sd
  if (promoter) mall.globalData.spread = promoter
  // The launch page asks for the consent, and is left only when it has been given.
  if (privacyConsent.isDue()) await until(isPastLaunch).toBe(true)
  // The farm side works without the mall, so none of these may hold up the launch or show a failure.
  const check = mall.GetTokenIsExist()
  void Promise.allSettled([
    mall.GetLoginConfig(),
    // It says whether he is a member, which takes a session that holds. A guest has none to wait for.
    mall.isLogin ? check.finally(mall.GetGlobalConfig) : mall.GetGlobalConfig(),
    check,
    mall.GetThemeConfig(),
    mall.bindSpreadUser(),
  ])
}

function connectGestures() {
  guardTaps()
  guardFocus()
  system.onBackKey(systemBack)
  const { osName, installed } = system.info()
  if (installed) addEventListener('keydown', leaveSearchField, { capture: true })
  if (osName !== 'ios' || !installed) return
  // Safari has this swipe itself, and it arrives as the browser's back.
  onEdgeSwipe(swipeBack)
  addEventListener('resize', showFocusedField)
}

/**
 * A phone's keyboard would stay after its search key, and cover half of what was found. Android's may still be composing
 * the last word: leaving the field first lets the search have it. Where a key only ends the composing, its code is 229.
 */
function leaveSearchField({ key, keyCode, target }: KeyboardEvent) {
  const isSearch = target instanceof HTMLInputElement && target.enterKeyHint === 'search'
  if (key === 'Enter' && keyCode !== 229 && isSearch) target.blur()
}

/** An iPhone shrinks the page above its keyboard, but scrolls to the field before that. */
function showFocusedField() {
  document.querySelector('input:focus, textarea:focus')?.scrollIntoView({ block: 'center' })
}

function warnOfOldIos() {
  const { osName, osVersion } = system.info()
  if (osName === 'ios' && osVersion && compareVersions(osVersion, OLDEST_GOOD_IOS) < 0)
    void showNotice('更新提示', '当前系统版本过低，请更新系统', '我已知晓')
}

/**
 * Opens an address that was loaded or typed. One that needs a session waits for the sign-in, which reads from its
 * query who invited the user. A poster's link is only that query.
 */
function openTyped(address: string) {
  const { path, query } = parseAddress(address)
  const { isLogin } = useUserStore()
  if (!path) return query.key && !isLogin ? openAddress(SIGN_IN_PAGE, query, reLaunch) : reLaunch(LAUNCH_PAGE)
  if (isLogin || isOpenToAll(path)) return openAddress(address, {}, reLaunch)
  loginBackUrl.set(address)
  return openAddress(SIGN_IN_PAGE, query, reLaunch)
}

export async function startApp() {
  if (refusesFrame()) return
  const app = createApp(AppRoot).use(createPinia())
  app.config.errorHandler = (error) => console.error(error)
  registerRoutes()
  connectSession()
  restoreSession()
  void startMall()
  recordPageVisits()

  navigationHost.home = () => (useUserStore().isLogin ? HOME_PAGE : SIGN_IN_PAGE)
  navigationHost.exit = system.exit
  connectGestures()
  // The keyboard's plugin starts with the bar hidden.
  void keyboard.showBar(true)
  system.onForegroundChange((inFront) => (inFront ? appShown : appHidden).emit())
  mirrorInAddressBar(openTyped)
  appShown.on(warnOfOldIos)
  // Before the first page, so that the notice belongs to none and outlives the launch page.
  warnOfOldIos()
  explainRestart()
  tellOfCutOffWrite()

  app.mount('#app')
  let isOpen = await openTyped(typedAddress())
  // A page whose code is missing is offered again; whoever declines must not be left without any.
  while (!isOpen) isOpen = await reLaunch(LAUNCH_PAGE)
  await nextTick()
  document.getElementById('splash')?.remove()
  updater.confirmStart().catch(console.warn)
}
