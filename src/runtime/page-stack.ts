import { computed, effectScope, markRaw, shallowReactive, shallowRef, type Component } from 'vue'
import { askedBy, type Address, type Query } from './address'
import type { Channel } from './channel'
import { createHook } from './hook'
import type { Route } from './route-table'

export interface OpenPopup {
  id: number
  component: Component
  props: object
  show: boolean
  close(answer?: unknown): void
}

let lastPid = 0

/** One opening of a route. The same route can stand on the stack twice. */
export class PageEntry implements Address {
  readonly pid = `p${++lastPid}`
  readonly path: string
  /** What the page may rely on of its query. */
  readonly given: Query
  /** The page's own box, which its popups are drawn in, and the area that scrolls for it. */
  readonly element = shallowRef<HTMLElement>()
  readonly scroller = shallowRef<HTMLElement>()
  readonly popups = shallowReactive<OpenPopup[]>([])
  readonly refreshable = shallowRef(false)
  /** Its work is done and it is about to close, so it takes no more input. */
  readonly closing = shallowRef(false)
  readonly hooks = {
    show: createHook(),
    hide: createHook(),
    back: createHook<[], boolean | void>(),
    handOver: createHook<[], boolean>(),
    scroll: createHook<[top: number]>(),
    reachBottom: createHook(),
    pullDown: createHook(),
  }
  /** Holds what its components share. It ends with the page. */
  readonly scope = effectScope(true)
  /** How often the page has come to the front. */
  shows = 0

  constructor(
    readonly route: Route,
    readonly component: Component,
    readonly query: Query,
    readonly opener: Channel,
    readonly param: unknown,
    readonly isFromOutside: boolean,
  ) {
    this.path = route.path
    this.given = isFromOutside ? askedBy(query) : query
    markRaw(this)
  }
}

/** The single truth about which pages are open, oldest first. */
export const stack = shallowRef<readonly PageEntry[]>([])

/** Tab pages that were visited stay alive behind the one on the stack. */
export const restingTabs = shallowRef<readonly PageEntry[]>([])

export const topPage = computed(() => stack.value.at(-1))

export const livePages = computed(() => [...restingTabs.value, ...stack.value])
