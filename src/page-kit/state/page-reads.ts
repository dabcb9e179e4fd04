import { hasInjectionContext, inject, ref, shallowReactive, watch } from 'vue'
import { sameId } from '@/common/values'
import { session } from '@/network/session'
import {
  answerLost,
  appHidden,
  appShown,
  createHook,
  readUnasked,
  untilScopeEnds,
  writeRefused,
} from '@/runtime'
import { pageKey, usePageEntry } from '@/runtime/page'
import { topPage } from '@/runtime/page-stack'
import { useUserStore } from '@/store/user'
import type { FreshState } from './fresh'
import { hasFailed } from './load-state'
import { oncePerPage } from './once-per-page'

/** A server may still be carrying out a write for this long after its answer was lost. */
const SETTLING_MS = 5000

/** Until then no read tells for sure whether that write was carried out. */
export const isSettling = ref(false)
const settled = createHook()
let timer: ReturnType<typeof setTimeout> | undefined

answerLost.on(() => {
  isSettling.value = true
  clearTimeout(timer)
  timer = setTimeout(() => {
    isSettling.value = false
    settled.emit()
  }, SETTLING_MS)
})

/** Whoever was away for so long comes back to figures of the past, and often with a sign-in that has expired. */
const LONG_ABSENCE_MS = 10 * 60_000
const returned = createHook()
let leftAt = Infinity

appHidden.on(() => (leftAt = Math.min(leftAt, Date.now())))
appShown.on(() => {
  const isLong = Date.now() - leftAt >= LONG_ABSENCE_MS
  leftAt = Infinity
  if (!isLong) return
  // A write that meets an expired sign-in fails, so a page that reads nothing gets a new one too.
  void useUserStore().getUserAppPermission()
  returned.emit()
})

/** How each read is emptied. */
const forgetting = new WeakMap<FreshState, () => void>()

/** What a page has read, which is kept up to date here. */
function keepReads() {
  const page = usePageEntry()
  const reads = shallowReactive(new Set<FreshState>())
  /** A write's answer was lost after the page last came to the front, or the user has been away for long. */
  let isAllDue = false

  function readAgain() {
    if (topPage.value !== page) return
    for (const read of reads) {
      // One that is loading but not busy waits for something else, unless it was forgotten.
      if (read.busy || read.status === 'idle' || (read.status === 'loading' && !read.outdated)) continue
      if (hasFailed(read)) void read.reload()
      else if (isAllDue || !read.fresh || read.outdated) readUnasked(read.reload)
    }
  }

  function doubtAll() {
    isAllDue = true
    for (const read of reads) read.outdated ||= read.fresh
  }

  answerLost.on(() => {
    doubtAll()
    readAgain()
  })
  // The page in front keeps its form, and what was typed, even if the record has gone. Only its lists are read again.
  writeRefused.on(() => {
    for (const read of reads)
      if (topPage.value !== page) read.fresh = false
      else if (read.fresh && 'rows' in read) readUnasked(read.reload)
  })
  // The page in front reads as it is shown again.
  returned.on(() => {
    doubtAll()
    // What is still under way answers as things were when the user left.
    const message = '您中途离开过，请重新操作'
    for (const read of reads) if (read.busy) Object.assign(read, { busy: false, outdated: true, message })
  })
  settled.on(readAgain)
  // One farm's figures must never stand under another's name. The page in front is the one where the farm is chosen.
  watch(
    () => session.credentials().farmId,
    (farm, before) => {
      if (!farm || !before || sameId(farm, before) || topPage.value === page) return
      for (const read of reads) if (read.status !== 'idle') forgetting.get(read)?.()
    },
    { flush: 'sync' },
  )
  page.hooks.show.on(() => {
    // The page's own listeners may read as well, and come first.
    queueMicrotask(() => {
      readAgain()
      isAllDue = false
    })
  })
  return reads
}

/** What the page has asked of the servers. Nothing outside a page. */
export const pageReads = (): Set<FreshState> =>
  hasInjectionContext() && inject(pageKey, undefined) ? oncePerPage('reads', keepReads) : new Set()

/**
 * Has a read done again whenever it may be out of date: at the next return to its page, and after a write whose answer
 * was lost. An empty list of choices on the same page can ask for it too, if it has failed. `forget` empties it when the
 * user changes to another farm.
 */
export function registerRead(read: FreshState, forget: () => void) {
  const ofPage = pageReads()
  ofPage.add(read)
  forgetting.set(read, forget)
  untilScopeEnds(() => ofPage.delete(read))
}
