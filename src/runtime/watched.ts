import { watch } from 'vue'
import { showNotice, showToast } from './dialogs'
import { appHidden, isInFront } from './events'
import { stack, topPage } from './page-stack'

const NOT_SENT = '您中途离开过，指令未发送，请重新操作'

let leavings = 0
appHidden.on(() => leavings++)
// Not `topPage`: an old engine can compute that only once its polyfills are in place.
watch(stack, () => leavings++, { flush: 'sync' })

/** Gives a test of whether the page in front has been before the user's eyes ever since: not left, nor the phone locked. */
export function keepWatch(): () => boolean {
  const [wasInFront, before] = [isInFront, leavings]
  return () => wasInFront && leavings === before
}

/** The last command on each page, by its address: a page that is opened again commands the same device. */
const newest = new Map<string, symbol>()

/**
 * For a command to a device that cannot go out at its tap, because something must be read or asked first. Gives
 * what `prepare` resolves with, but only while the user is still watching what would move. Once he has left the page
 * or locked the phone, the command is dead, and he is told so, unless he has meanwhile given another in its place.
 * `prepare` can ask the same before it opens anything.
 */
export async function whileWatched<T>(
  prepare: (isWatched: () => boolean) => Promise<T>,
): Promise<T | undefined> {
  const page = topPage.value
  const address = JSON.stringify([page?.path, page?.query])
  const turn = Symbol()
  newest.set(address, turn)
  const isWatched = keepWatch()
  const answer = await prepare(isWatched)
  if (isWatched()) return answer
  if (newest.get(address) !== turn) return
  if (page === topPage.value) void showNotice('提示', NOT_SENT)
  else showToast(NOT_SENT)
}
