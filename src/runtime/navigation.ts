import { shallowRef } from 'vue'
import { deepCopy } from '@/common/values'
import { parseAddress, type Address, type QueryInput } from './address'
import { createChannel, type Channel } from './channel'
import { currentDialog, currentWait, isWriting, showConfirm, showToast, withLoading } from './dialogs'
import type { PagePath } from './page-paths'
import { livePages, PageEntry, restingTabs, stack, topPage } from './page-stack'
import { fetchRoute, type Route } from './route-table'

export interface NavigationOptions {
  /** A value of any size for the opened page. It is copied, and does not survive a reload. */
  param?: unknown
  /** Listeners for what the opened page emits on its opener channel. */
  events?: Record<string, (payload: never) => void>
  /** Anyone may have written the address. The page reads this as `usePage().isFromOutside`. */
  isFromOutside?: boolean
}

/** What the app decides for the runtime. */
export const navigationHost = {
  /** Where going back leads from a page that was opened by its address. */
  home: () => '',
  exit: () => {},
}

type Move = 'push' | 'redirect' | 'relaunch' | 'tab' | 'back'

/** The last change of the stack, for the page transition. */
export const lastMove = shallowRef<{ kind: Move }>()

/** A navigation. It asks `isWanted` after each wait, and gives up when it no longer is. */
type Navigate<T> = (isWanted: () => boolean) => Promise<T> | T

let running: Promise<unknown> = Promise.resolve()
let lastRelaunch: Promise<unknown> = running

/**
 * Navigations run one at a time. One that was asked for on a page which has meanwhile left the front is
 * dropped, which is what makes a double tap open or close one page.
 */
function inTurn<T>(navigate: Navigate<T>): Promise<T | undefined> {
  const [askedOn, askedAfter] = [topPage.value, lastRelaunch]
  const isWanted = () => topPage.value === askedOn && lastRelaunch === askedAfter
  const turn = running.then(() => (isWanted() ? navigate(isWanted) : undefined))
  running = turn.catch(() => {})
  return turn
}

/** Calls off what a navigation under way still reads for its page. */
let callOffRead = () => {}

/**
 * A relaunch always runs, and waits only for earlier ones: the end of a session must not wait for a page's code. Nor for
 * what a page is to show, because the call that meets the end of the session never settles.
 */
function overtaking<T>(navigate: Navigate<T>): Promise<T | undefined> {
  callOffRead()
  const turn = lastRelaunch.then(() => navigate(() => true))
  running = lastRelaunch = turn.catch(() => {})
  return turn
}

function commit(kind: Move, pages: readonly PageEntry[], tabs = restingTabs.value) {
  const leaving = topPage.value
  if (leaving !== pages.at(-1)) leaving?.hooks.hide.emit()
  lastMove.value = { kind }
  restingTabs.value = tabs
  stack.value = pages
}

async function fetchPage(address: Address, isWanted: () => boolean) {
  try {
    const found = await fetchRoute(address.path)
    if (found) return found
    showToast('页面不存在或暂未开放')
  } catch (error) {
    console.warn(`The code of ${address.path} could not be fetched`, error)
    if (!isWanted()) return
    if (await showConfirm('页面加载失败', '请检查网络后重试', { confirmText: '重试' })) return retry(address)
  }
}

/** Some browsers remember a failed import for good; only loading the app again gets past that. */
async function retry(address: Address) {
  try {
    return await fetchRoute(address.path)
  } catch {
    if (!navigator.onLine) showToast('网络异常')
    else if (!topPage.value || (await confirmReload())) location.reload()
  }
}

const confirmReload = () =>
  showConfirm('页面加载失败', '需要重新加载应用，未保存的内容将会丢失', { confirmText: '重新加载' })

/** What a page is opened with, and whether anyone may have written it. */
async function entriesFor(route: Route, { query }: Address, isFromOutside: boolean) {
  const load = isFromOutside && route.fromOutside
  const calledOff = new Promise<undefined>((resolve) => (callOffRead = () => resolve(undefined)))
  const read = () => Promise.race([load ? load(query) : undefined, calledOff])
  const loaded = load && (await withLoading('加载中...', read).catch(() => undefined))
  return loaded ? { query: parseAddress('', loaded).query, isFromOutside: false } : { query, isFromOutside }
}

function opening(
  kind: Exclude<Move, 'back'>,
  address: Address,
  { param, events = {}, isFromOutside = false }: NavigationOptions = {},
): Navigate<Channel | undefined> {
  return async (isWanted) => {
    const found = await fetchPage(address, isWanted)
    if (!found || !isWanted()) return
    const entries = await entriesFor(found.route, address, isFromOutside)
    if (!isWanted()) return
    const { openerEnd, pageEnd } = createChannel()
    for (const [name, listener] of Object.entries(events)) openerEnd.on(name, listener)
    const page = new PageEntry(
      found.route,
      found.component,
      entries.query,
      pageEnd,
      deepCopy(param),
      entries.isFromOutside,
    )

    if (kind === 'relaunch') commit(kind, [page], [])
    else if (page.route.tab) {
      const tabs = livePages.value.filter(({ route }) => route.tab)
      const visited = tabs.find(({ path }) => path === page.path)
      // A page reads its query once, so a link that brings one opens the tab afresh.
      const chosen = visited && !Object.keys(page.query).length ? visited : page
      commit(
        'tab',
        [chosen],
        tabs.filter((tab) => tab !== visited),
      )
    } else commit(kind, [...(kind === 'redirect' ? stack.value.slice(0, -1) : stack.value), page])
    return openerEnd
  }
}

type Open = (url: PagePath, query?: QueryInput, options?: NavigationOptions) => Promise<Channel | undefined>

/** Opens a page over the current one. Resolves with the line to it, or nothing when it was refused. */
export const navigateTo: Open = (url, query, options) =>
  inTurn(opening('push', parseAddress(url, query), options))

/** Replaces the current page. */
export const redirectTo: Open = (url, query, options) =>
  inTurn(opening('redirect', parseAddress(url, query), options))

/** Closes every page and opens this one. */
export const reLaunch: Open = (url, query, options) =>
  overtaking(opening('relaunch', parseAddress(url, query), options))

/**
 * Opens an address that came as text: from a server, a sticker, the address bar or a page's query. It may
 * hold a query of its own, and may name no page at all. Anyone may have written it, so the page takes from it only
 * what it asks for (`usePage().query`). The app's own links use the functions above.
 */
export const openAddress = (address: string, query?: QueryInput, open: Open = navigateTo) =>
  open(address as PagePath, query, { isFromOutside: true })

/** Brings a tab page to the front, as it was left, and closes every page that is not a tab. */
export const switchTab = (url: PagePath) => inTurn(opening('tab', parseAddress(url)))

/** Closes `delta` pages, or as many as there are. Beneath a page that stands alone lies home. */
export async function navigateBack(delta = 1): Promise<void> {
  const pages = stack.value
  const home = parseAddress(navigationHost.home())
  if (pages.length > 1) await inTurn(() => commit('back', pages.slice(0, Math.max(1, pages.length - delta))))
  else if (home.path !== topPage.value?.path) await inTurn(opening('relaunch', home))
}

/** Goes back to the oldest open page of that route. */
export async function navigateBackTo(url: PagePath): Promise<void> {
  const position = stack.value.findIndex(({ path }) => path === parseAddress(url).path)
  const above = stack.value.length - 1 - position
  if (position >= 0 && above > 0) await navigateBack(above)
}

/**
 * Whether the page in front took the request to go back. It does while it writes or is about to close; otherwise
 * its popups and leave guards are asked, the newest first.
 */
export function backIntercepted(): boolean {
  if (isWriting.value || topPage.value?.closing.value) return true
  const interceptors = topPage.value?.hooks.back.listeners() ?? []
  return interceptors.reverse().some((intercept) => intercept())
}

/** The back arrow of a title bar. */
export function requestBack() {
  if (!backIntercepted()) void navigateBack()
}

/** The browser's or the phone's own back. Where there is no page to close, it leaves the app. */
export const systemBack = () => goBackOr(navigationHost.exit)

/** The swipe from the left edge, which never leaves the app. */
export const swipeBack = () => goBackOr(() => {})

function goBackOr(atFirstPage: () => void) {
  if (document.fullscreenElement) return void document.exitFullscreen()
  const dialog = currentDialog.value
  if (dialog) return void (dialog.showCancel && !dialog.cancelLoses && dialog.answer(false))
  if (backIntercepted()) return
  const { quit, tab } = topPage.value?.route ?? {}
  if (stack.value.length === 1 && (quit || tab)) return atFirstPage()
  // He may be waiting for what another page is to show. That page is then no longer wanted, nor waited for.
  if (currentWait.value) running = lastRelaunch = lastRelaunch.then(() => {})
  void navigateBack()
}
