import { showToast, usePage } from '@/runtime'

/** A query value that the page cannot do without. When it is missing this is empty, and the page says so and closes. */
export function requireQuery(name: string, message = '缺少参数'): string {
  const page = usePage()
  const value = page.query[name] ?? ''
  if (!value) {
    showToast(message)
    void page.backAfter(1000)
  }
  return value
}
