import { until } from '@vueuse/core'
import { nextTick } from 'vue'
import { keepWatch, readToOpen, showToast } from '@/runtime'
import { hasFailed, type LoadState } from './load-state'

export interface FreshState extends LoadState {
  /** The newest load has succeeded. Until it has, what is shown may be out of date. */
  fresh: boolean
  /** A load is under way. */
  busy: boolean
}

/**
 * Resolves once `source` is fresh: it waits for a load under way, or loads again. A failure is toasted. It resolves
 * false for a user who has left meanwhile.
 */
export async function whenFresh(source: FreshState): Promise<boolean> {
  if (source.fresh) return true
  if (!source.busy) void source.reload()
  const settled = until(() => source.fresh || hasFailed(source)).toBe(true)
  if (!(await readToOpen(settled))) return false
  if (!source.fresh) showToast(source.message)
  return source.fresh
}

/** What tells a user that a row is still the one he has tapped. */
const looksOf = (row: Element) =>
  [row.textContent, ...Array.from(row.querySelectorAll('[aria-checked]'), (box) => box.ariaChecked)].join()

/**
 * For rows that can be out of date: `<ul @click.capture="tapWhenFresh($event, source)">`. A tap during a reload waits
 * for the new rows, so that no old one is edited, sent or handed on. It counts only if its row still looks the same.
 */
export async function tapWhenFresh(event: Event, source: FreshState) {
  const list = event.currentTarget as Element
  const target = event.target as Element
  const rowsNow = () => Array.from(list.children)
  const place = rowsNow().findIndex((child) => child.contains(target))
  const row = rowsNow()[place]
  if (source.fresh || !row || target.closest('input, textarea, [data-urgent]')) return
  event.stopPropagation()

  const isWatched = keepWatch()
  const looks = looksOf(row)
  const part = Array.from(row.querySelectorAll('*')).indexOf(target)
  if (!(await whenFresh(source)) || !isWatched()) return
  await nextTick()
  const same = [...rowsNow().slice(place), ...rowsNow()].find((other) => looksOf(other) === looks)
  const control = part < 0 ? same : same?.querySelectorAll('*')[part]
  // A button for what cannot be taken back wants a tap of its own.
  if (control && !control.closest('[aria-disabled]'))
    control.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  else showToast('内容已更新，请再点一次')
}
