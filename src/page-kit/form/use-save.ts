import { until } from '@vueuse/core'
import type { FarmResult } from '@/network/http/farm-result'
import {
  isHeldBack,
  onBackPress,
  refreshList,
  showConfirm,
  showNotice,
  showToast,
  usePage,
  type PageEvent,
} from '@/runtime'
import { sendOnce, titleBeneath, type Deed } from '../state/submit'
import { useAction } from '../state/use-action'
import { leaveField } from './leave-field'

/** What is wrong, in words for the user; or nothing. */
export type Problem = string | false | undefined

export interface SaveOptions {
  /** What keeps the form from being sent. It is toasted. */
  problem?(): Problem
  /** A check that reports by itself, such as `form.check`. It runs after `problem`. */
  ready?(): boolean | Promise<boolean>
  /** A question to be answered first, if there is one to ask. */
  confirm?(): string | false | undefined
  send(): Promise<FarmResult>
  /** @default "保存中" */
  waitingText?: string
  /**
   * The dialog "操作成功", the server's message as a toast, a dialog or toast of its own, or a function that tells
   * the user.
   * @default "dialog"
   */
  success?: 'dialog' | 'toast' | { dialog: string } | { toast: string } | ((result: FarmResult) => unknown)
  /** How the server's refusal is shown. @default "notice" */
  failure?: 'notice' | 'toast' | ((result: FarmResult) => unknown)
  /** Emitted after every save, for the pages beneath; `null` emits nothing. @default refreshList */
  event?: Pick<PageEvent, 'emit'> | null
  /** Milliseconds to stay on the page after a save. */
  backAfter?: number
  /** @default 1 */
  backPages?: number
  /** Where the user can check whether a save without an answer has succeeded. @default the page beneath */
  checkIn?: string
  /** The `name` of what is saved; and `to`, where other pages can do the same to it, as for a feeding. */
  deed?(): Partial<Deed>
}

/**
 * A form's save button: checks, asks, sends behind "保存中", tells the outcome and closes the page. Called with a
 * function, as for "保存并新增", it runs that and stays. After a lost answer it warns, and asks before it sends again.
 * From the request on, the page takes neither taps nor the back key until the save has failed or the form has started
 * afresh.
 */
export function useSave(options: SaveOptions) {
  const {
    success = 'dialog',
    failure = 'notice',
    event = refreshList,
    backAfter = 0,
    backPages,
    checkIn,
  } = options
  const page = usePage()
  /** Should the page fail to close, its button only tries that again. */
  let isSaved = false

  async function maySend(): Promise<boolean> {
    if (isHeldBack()) return false
    const problem = options.problem?.()
    if (problem) showToast(problem)
    if (problem || (options.ready && !(await options.ready()))) return false
    const question = options.confirm?.()
    return !question || showConfirm('提示', question)
  }

  // A dialog belongs to its page. When that has gone, as at a typed address, the same words come as a toast.
  const notify = (text: string) => (page.isOpen.value ? showNotice('提示', text) : showToast(text))

  function tell(result: FarmResult) {
    const way = result.isOk ? success : failure
    if (typeof way === 'function') return way(result)
    if (way === 'dialog' || way === 'notice') return notify(result.isOk ? '操作成功' : result.msg)
    if (way === 'toast') return showToast(result.msg)
    return 'dialog' in way ? notify(way.dialog) : showToast(way.toast)
  }

  return useAction(async (again?: unknown) => {
    if (isSaved) return page.back(backPages)
    leaveField()
    if (!(await maySend())) return
    const result = await sendOnce(options.send, options.waitingText, {
      what: titleBeneath() ?? '提交',
      to: page,
      checkIn: checkIn ?? titleBeneath(backPages ?? 1),
      ...options.deed?.(),
    })
    if (!result) return
    await Promise.race([tell(result), until(page.isOpen).toBe(false)])
    if (!result.isOk) return
    event?.emit()
    if (typeof again === 'function') return again()
    isSaved = true
    await page.backAfter(backAfter, backPages)
  })
}

/** Asks before the back arrow or the back key drops what has been entered, and then runs `leave`. */
export function useLeaveGuard(hasUnsaved: () => boolean, leave: () => unknown = usePage().back) {
  const ask = useAction(async () => {
    if (await showConfirm('提示', '您有未保存的数据，是否确认退出？')) await leave()
  })
  onBackPress(() => {
    if (!hasUnsaved()) return false
    void ask()
    return true
  })
}
