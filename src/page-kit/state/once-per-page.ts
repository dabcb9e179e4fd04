import { usePageEntry } from '@/runtime/page'

const pages = new WeakMap<object, Map<string, unknown>>()

/** One value for all the components of a page. It lives as long as the page, whichever of them asked first. */
export function oncePerPage<Value>(name: string, make: () => Value): Value {
  const page = usePageEntry()
  const values = pages.get(page) ?? new Map<string, unknown>()
  pages.set(page, values)
  if (!values.has(name)) values.set(name, page.scope.run(make))
  return values.get(name) as Value
}
