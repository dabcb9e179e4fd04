import { until } from '@vueuse/core'
import { nextTick } from 'vue'
import { readPersistently } from '@/network/http/transport'
import { keepWatch, readToOpen, showToast, whileWatched, withLoading, writeRefused } from '@/runtime'
import type { LoadState } from './load-state'

export interface FreshState extends LoadState {
  /** The newest load has succeeded. Until it has, what is shown may be out of date. */
  fresh: boolean
  /** A load is under way. */
  busy: boolean
}

const CHANGED = '内容已更新，请再点一次'

/** Resolves with nothing for a user who has left meanwhile. */
const loadEnds = (source: FreshState) => readToOpen(until(() => source.fresh || !source.busy).toBe(true))

/**
 * Resolves whether `source` is fresh, once the load under way has ended, or else another. A failure is toasted. `seen`
 * gives what the user has decided by: if that comes out otherwise, he is told to look again. It resolves false for a
 * user who has left meanwhile.
 */
export async function whenFresh(source: FreshState, seen?: () => unknown): Promise<boolean> {
  if (source.fresh) return true
  const before = JSON.stringify(seen?.())
  if (!source.busy) void source.reload()
  if (!(await loadEnds(source))) return false
  if (!source.fresh) showToast(source.message)
  else if (JSON.stringify(seen?.()) !== before) showToast(CHANGED)
  else return true
  return false
}

/**
 * As `whenFresh`, for a write that hangs on what somebody else may have changed since: it reads `source` again however
 * fresh that is. Unless it resolves true, nothing may be sent, and the user has been told why: the record cannot be read,
 * has gone or no longer says what he has decided by, or he has left the page or locked the phone. So it needs no
 * `whileWatched` around it. Let `seen` give only what he decides by, or any other change would hold him up.
 */
export async function whenReadAgain(source: FreshState, seen?: () => unknown): Promise<boolean> {
  const wasEmpty = source.status === 'empty'
  const before = JSON.stringify(seen?.())
  const read = async () => {
    await readPersistently(() => source.reload())
    // A newer load may have overtaken it.
    return loadEnds(source)
  }
  if (!(await whileWatched(() => withLoading('加载中', read)))) return false
  if (!source.fresh) showToast(`操作未提交：${source.message}`)
  else if (source.status === 'empty' && !(wasEmpty && seen))
    showToast('操作未提交：未找到该记录，可能已被删除')
  else if (JSON.stringify(seen?.()) !== before) showToast(CHANGED)
  else return true
  if (source.fresh) writeRefused.emit()
  return false
}

/** What a button itself says that it does, apart from the facts it may hold. */
const wordingOf = (control: Element) =>
  [...control.childNodes]
    .map((node) => (node instanceof Text ? node.data.trim() : ''))
    .concat(control.ariaChecked ?? '', control.ariaPressed ?? '')
    .join()

/**
 * For rows that can be out of date: `<ul @click.capture="tapWhenFresh($event, source)">`. A tap during a reload waits
 * for the new rows, so that no old one is edited, sent or handed on. It counts if its row is still there and its button
 * still says the same. So key the rows by their ids: another row must be another element.
 */
export async function tapWhenFresh(event: Event, source: FreshState) {
  const target = event.target as Element
  if (source.fresh || target === event.currentTarget || target.closest('input, textarea, [data-urgent]'))
    return
  event.stopPropagation()

  const isWatched = keepWatch()
  const control = target.closest('button, a, [role=checkbox], [role=switch]') ?? target
  const wording = wordingOf(control)
  if (!(await whenFresh(source)) || !isWatched()) return
  await nextTick()
  // A button for what cannot be taken back wants a tap of its own, once it has stood still.
  if (target.isConnected && wordingOf(control) === wording && !target.closest('[aria-disabled=true]'))
    target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  else showToast(CHANGED)
}
