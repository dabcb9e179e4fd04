import type { Component } from 'vue'
import type { Query, QueryInput } from './address'
import type { NeedsNoProps, PropsOf } from './component-props'

export interface Route {
  /** Without a leading slash. Paths are a contract: servers send them and printed codes hold them. */
  path: string
  /** The name under which visits are recorded. Pages draw their own title bars. */
  title?: string
  page: () => Promise<{ default: Component }>
  /** Props for a component that serves several routes. */
  props?: Record<string, unknown>
  /**
   * For a page that cannot do with what an address from outside may say. A function loads what the app would have
   * handed over, and takes nothing but ids from `address`. When that finds nothing, or with false, the page tells the
   * user to enter from a list.
   */
  fromOutside?: false | ((address: Query) => Promise<QueryInput | null | undefined>)
  /** The page is one of the mall's tab pages. */
  tab?: boolean
  /** Nothing lies beneath this page: going back from it leaves the app. */
  quit?: boolean
}

/** A route whose `props` are those that its page takes. */
type RouteTo<Page> = Omit<Route, 'page' | 'props'> & {
  page: () => Promise<{ default: Page }>
  props?: NoInfer<PropsOf<Page>>
} & (NeedsNoProps<Page> extends true ? unknown : { props: object })

export const defineRoutes = <Pages extends unknown[]>(
  routes: [...{ [Index in keyof Pages]: RouteTo<Pages[Index]> }],
) => routes as Route[]

/** Joins the tables of a module's features: `collectRoutes(import.meta.glob('./*\/**\/routes.ts', { eager: true, import: 'default' }))`. */
export function collectRoutes(files: Record<string, unknown>): Route[] {
  return Object.values(files).flat() as Route[]
}

const roots = new Map<string, () => Promise<Route[]>>()

/** A root's table is fetched when the first of its pages is opened, so routes cost the first load nothing. */
export function addRouteRoot(root: string, load: () => Promise<Route[]>) {
  roots.set(root, load)
}

const fetched = new WeakMap<() => Promise<unknown>, unknown>()

/** An `import()` waits for a turn of the browser even when its code is there, and a frame gets in between. */
async function fetchOnce<Code>(load: () => Promise<Code>): Promise<Code> {
  if (!fetched.has(load)) fetched.set(load, await load())
  return fetched.get(load) as Code
}

export async function findRoute(path: string): Promise<Route | undefined> {
  const table = roots.get(path.split('/')[0] ?? '')
  return table && (await fetchOnce(table)).find((route) => route.path === path)
}

/** The route of that path with its page, or nothing if there is none. Rejects when code cannot be fetched. */
export async function fetchRoute(path: string) {
  const route = await findRoute(path)
  return route && { route, component: (await fetchOnce(route.page)).default }
}

export async function allRoutes(): Promise<Route[]> {
  return (await Promise.all([...new Set(roots.values())].map((load) => load()))).flat()
}
