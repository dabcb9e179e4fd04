import type { PagePath } from './page-paths'

/** What a page receives: every value is text, exactly as its opener gave it. */
export type Query = Readonly<Record<string, string | undefined>>

/** What an opener gives. Records and lists travel as JSON; entries without a value are left out. */
export type QueryInput = object

/** Where an entry of a menu or a table leads. */
export interface Link {
  url: PagePath
  query?: QueryInput
}

export interface Address {
  /** The route's path, without a leading slash. */
  path: string
  query: Query
}

export function parseAddress(url: string, extra: QueryInput = {}): Address {
  const [, path = '', search = ''] = /^#?\/?([^?]*)\??(.*)$/s.exec(url.trim()) ?? []
  const entries = [...new URLSearchParams(search)]
  for (const [key, value] of Object.entries(extra)) {
    if (value !== undefined && value !== null)
      entries.push([key, typeof value === 'object' ? JSON.stringify(value) : String(value)])
  }
  return { path, query: Object.freeze(Object.fromEntries(entries)) }
}

/** The entries, besides ids, that say which record or view is wanted and what to search for. */
const ASKING = new Set(
  [
    'id orderNo refundOrderNo orderNumber order_id out_trade_no serviceUid hostDeviceNo code verifyCode auth',
    'type secondType fromType scene key from fromTo current currentIndex tabActive index conditionIndex',
    'searchValue searchVal',
    // The mall's short names: promoter, category, marketing type, and the parts of a shared group.
    'sd cid mt gd rd gt pt',
  ].flatMap((names) => names.split(' ')),
)

/** These are shown as well, so they must be what they say. */
const isMoment = (name: string, text = '') =>
  /^(date|time|completedTime)$/.test(name) && /^[\d :.-]+$/.test(text)

/**
 * What a page may take from an address that anyone may have written: what it asks for. A name, a figure or a record
 * would pass for true, and reaches a page only from the app's own code.
 */
export const askedBy = (query: Query): Query =>
  Object.freeze(
    Object.fromEntries(
      Object.entries(query).filter(
        ([name, text]) => ASKING.has(name) || name.endsWith('Id') || isMoment(name, text),
      ),
    ),
  )

export function formatAddress({ path, query }: Address): string {
  const search = new URLSearchParams(query as Record<string, string>).toString()
  return `/${path}${search && '?'}${search}`
}

/** The few pages that lower layers have to name. */
export const LAUNCH_PAGE: PagePath = '/pages/launch/launch'
export const SIGN_IN_PAGE: PagePath = '/pages/login/login'
export const COMPLETE_ACCOUNT_PAGE: PagePath = '/pages/login/completeInfo'
export const HOME_PAGE: PagePath = '/pages/index/index'
