import { hasInjectionContext, inject, ref, shallowReactive } from 'vue'
import { answerLost, createHook, inBackground, untilScopeEnds } from '@/runtime'
import { pageKey, usePageEntry } from '@/runtime/page'
import { topPage } from '@/runtime/page-stack'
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

/** What a page has read, which is kept up to date here. */
function keepReads() {
  const page = usePageEntry()
  const reads = shallowReactive(new Set<FreshState>())
  /** A write's answer was lost after the page last came to the front. */
  let hasLostAnswer = false

  function readAgain() {
    if (topPage.value !== page) return
    for (const read of reads) {
      if (read.busy || read.status === 'idle' || read.status === 'loading') continue
      if (hasFailed(read)) void read.reload()
      else if (hasLostAnswer || !read.fresh || read.outdated) inBackground(read.reload)
    }
  }

  answerLost.on(() => {
    hasLostAnswer = true
    for (const read of reads) read.outdated ||= read.fresh
    readAgain()
  })
  settled.on(readAgain)
  page.hooks.show.on(() => {
    // The page's own listeners may read as well, and come first.
    queueMicrotask(() => {
      readAgain()
      hasLostAnswer = false
    })
  })
  return reads
}

/** What the page has asked of the servers. Nothing outside a page. */
export const pageReads = (): Set<FreshState> =>
  hasInjectionContext() && inject(pageKey, undefined) ? oncePerPage('reads', keepReads) : new Set()

/**
 * Has a read done again whenever it may be out of date: at the next return to its page, and after a write whose answer
 * was lost. An empty list of choices on the same page can ask for it too, if it has failed.
 */
export function registerRead(read: FreshState) {
  const ofPage = pageReads()
  ofPage.add(read)
  untilScopeEnds(() => ofPage.delete(read))
}
