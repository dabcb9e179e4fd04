import { hasInjectionContext, inject, shallowReactive } from 'vue'
import { untilScopeEnds } from '@/runtime'
import { pageKey } from '@/runtime/page'
import type { LoadState } from './load-state'

const reads = new WeakMap<object, Set<LoadState>>()

/** What the page has asked of the servers. Nothing outside a page. */
export function pageReads(): Set<LoadState> {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const found = (page && reads.get(page)) ?? shallowReactive(new Set<LoadState>())
  if (page) reads.set(page, found)
  return found
}

/** Lets an empty list of choices on the same page ask for this again, if it has failed. */
export function registerRead(read: LoadState) {
  const ofPage = pageReads()
  ofPage.add(read)
  untilScopeEnds(() => ofPage.delete(read))
}
