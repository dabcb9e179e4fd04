import { until } from '@vueuse/core'
import { computed, getCurrentInstance, inject, onMounted, type InjectionKey } from 'vue'
import { isRecord, parseJson } from '@/common/values'
import { formatAddress } from './address'
import { untilScopeEnds } from './hook'
import { navigateBack } from './navigation'
import { livePages, stack, topPage, type PageEntry } from './page-stack'

export const pageKey: InjectionKey<PageEntry> = Symbol('page')

export function usePageEntry(): PageEntry {
  const entry = inject(pageKey, undefined)
  if (!entry) throw new Error(`${getCurrentInstance()?.type.__name ?? 'This'} must be used inside a page`)
  return entry
}

/** Timers that end with the calling page or component. */
export function useTimers() {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  let ended = false
  untilScopeEnds(() => {
    ended = true
    timers.forEach(clearTimeout)
  })

  /** Runs `action` after `ms`. Returns a function that calls it off. */
  function after(ms: number, action: () => unknown): () => void {
    if (ended) return () => {}
    const cancel = () => {
      clearTimeout(timer)
      timers.delete(timer)
    }
    const timer = setTimeout(() => {
      cancel()
      action()
    }, ms)
    timers.add(timer)
    return cancel
  }

  /** Never resolves once the scope has ended, so what follows it does not run. */
  const sleep = (ms: number) => new Promise<void>((resolve) => after(ms, resolve))

  /** Runs `action` once what has changed so far is on the screen. For work that the user need not wait for. */
  function afterFrame(action: () => unknown) {
    requestAnimationFrame(() => requestAnimationFrame(() => after(0, action)))
  }

  return { after, sleep, afterFrame }
}

/** The page needs what only the app hands over. Its frame says so in its place. */
export class NothingHanded extends Error {}

/** The page that the calling component stands on. A page's `setup` is its load hook. */
export function usePage() {
  const entry = usePageEntry()
  const timers = useTimers()
  const isTop = computed(() => topPage.value === entry)
  const isOpen = computed(() => livePages.value.includes(entry))

  /** Closes this page (and `delta - 1` beneath it). Once the user has left it, this closes no other. */
  async function back(delta = 1) {
    if (isTop.value) await navigateBack(delta)
  }

  function json<T extends object>(name: string): T | undefined {
    const value = entry.isFromOutside ? undefined : parseJson(entry.query[name])
    return isRecord(value) || Array.isArray(value) ? (value as T) : undefined
  }

  const nothingHanded = (name: string) => new NothingHanded(`${entry.path} was handed no ${name}`)

  return {
    ...timers,
    pid: entry.pid,
    path: entry.path,
    get fullPath() {
      return formatAddress(entry)
    },
    /**
     * What the opener gave. From outside only what the address asks for: ids, views and search words. The page loads
     * what it names, shows and sends.
     */
    query: entry.given,
    /** All of the address, whoever wrote it: only to choose which rows are listed, or for what judges it itself. */
    asked: entry.query,
    /** It was opened by a typed or reloaded address, a link or a sticker, whose writer may mean harm. */
    isFromOutside: entry.isFromOutside,
    opener: entry.opener,
    element: entry.element,
    isTop,
    isOpen,
    back,

    /** The navigation's `param`. */
    param: <T>() => entry.param as T | undefined,

    /** A record or a list that the app handed over. None comes from outside, and a malformed one counts as absent. */
    json,

    /** The same for a page that is nothing without it, and then only tells the user to enter from a list. */
    handed<T extends object>(name: string): T {
      const value = json<T>(name)
      if (!value) throw nothingHanded(name)
      return value
    },

    /**
     * The same for a form that edits the record it is handed, and without one adds another. An edit that has lost its
     * record to a reload must not pass for an addition.
     */
    handedToEdit<T extends object>(name: string): T | undefined {
      const value = json<T>(name)
      if (!value && entry.isFromOutside && entry.query[name] !== undefined) throw nothingHanded(name)
      return value
    },

    /**
     * Closes a page whose work is done, leaving the user time to read a toast. It takes no input meanwhile, and
     * if another page covers it, it closes when that one has.
     */
    async backAfter(ms: number, delta = 1) {
      entry.closing.value = true
      if (ms) await timers.sleep(ms)
      do {
        await until(() => isTop.value || !isOpen.value).toBe(true)
        await back(delta)
      } while (isOpen.value && !isTop.value)
      entry.closing.value = false
    },

    /** Scrolls the page's `main` scroll area. */
    scrollTo(top: number, behavior: ScrollBehavior = 'smooth') {
      entry.scroller.value?.scrollTo({ top, behavior })
    },
  }
}

/** The open pages, oldest first. */
export const currentPages = (): readonly Pick<PageEntry, 'pid' | 'path' | 'query' | 'route' | 'element'>[] =>
  stack.value

/** The page came to the front: when it opens, when the page above closes, when the app returns. */
export function onPageShow(listener: () => unknown) {
  const entry = usePageEntry()
  entry.hooks.show.on(listener)
  // A component drawn late has missed the show that is under way.
  if (entry.shows > 0) onMounted(() => topPage.value === entry && listener())
}

/** As `onPageShow`, but not for the opening. */
export function onPageReturn(listener: () => unknown) {
  const entry = usePageEntry()
  entry.hooks.show.on(() => entry.shows > 1 && listener())
}

/** The page leaves the front: covered, closed, or the app goes to the background. */
export const onPageHide = (listener: () => unknown) => usePageEntry().hooks.hide.on(listener)

/** The back arrow or system back. Return true to keep the page; `usePage().back()` is never intercepted. */
export const onBackPress = (intercept: () => boolean | void) => usePageEntry().hooks.back.on(intercept)

/** What stands on the page is about to be sent or handed on. Return true to hold it back, once the user knows why. */
export const onHandOver = (hold: () => boolean) => usePageEntry().hooks.handOver.on(hold)

/** To be asked before typed figures are checked, or go to another page or form. Whatever is sent asks by itself. */
export const isHeldBack = () => !!topPage.value?.hooks.handOver.listeners().some((hold) => hold())

// These three follow the page's `<ScrollArea main>`.
export const onPageScroll = (listener: (top: number) => unknown) => usePageEntry().hooks.scroll.on(listener)
export const onReachBottom = (listener: () => unknown) => usePageEntry().hooks.reachBottom.on(listener)

/**
 * Turns pull-down refresh on. The refresh ends when the listener's promise settles. It has failed when that rejects,
 * or resolves with `{ isOk: false }` or a list that holds one: return what `reload()` returns.
 */
export function onPullDownRefresh(listener: () => unknown) {
  const entry = usePageEntry()
  entry.refreshable.value = true
  entry.hooks.pullDown.on(listener)
}
