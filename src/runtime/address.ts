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

export function formatAddress({ path, query }: Address): string {
  const search = new URLSearchParams(query as Record<string, string>).toString()
  return `/${path}${search && '?'}${search}`
}

/** The few pages that lower layers have to name. */
export const LAUNCH_PAGE: PagePath = '/pages/launch/launch'
export const SIGN_IN_PAGE: PagePath = '/pages/login/login'
export const COMPLETE_ACCOUNT_PAGE: PagePath = '/pages/login/completeInfo'
export const HOME_PAGE: PagePath = '/pages/index/index'
