import type { FarmResult } from '@/network/http/farm-result'
import { useAction } from '@/page-kit'
import {
  onBackPress,
  refreshList,
  showConfirm,
  showNotice,
  showToast,
  usePage,
  withWaiting,
  type PageEvent,
} from '@/runtime'

export interface SaveOptions {
  /** A question to be answered first, if there is one to ask. */
  confirm?(): string | false | undefined
  /** The dialog "操作成功", the server's message as a toast, or a toast of its own. @default "dialog" */
  success?: 'dialog' | 'toast' | { toast: string }
  /** How the server's refusal is shown. @default "notice" */
  failure?: 'notice' | 'toast'
  /** Emitted after every save. @default refreshList */
  event?: PageEvent
  /** Milliseconds to stay on the page after a save. */
  backAfter?: number
  /** @default 1 */
  backPages?: number
}

/**
 * Sends one request and ends the page; or, given `again`, calls that and stays. `ready` says whether to go
 * on at all. It is inert from the tap until it has failed, the form has been reset or the page has closed.
 */
export function useSave(ready: () => boolean, send: () => Promise<FarmResult>, options: SaveOptions = {}) {
  const { success = 'dialog', failure, event = refreshList, backAfter, backPages } = options
  const page = usePage()

  return useAction(async (again?: () => void) => {
    if (!ready()) return
    const question = options.confirm?.()
    if (question && !(await showConfirm('提示', question))) return

    const { isOk, msg } = await withWaiting('保存中', send)
    // The user may have left meanwhile: the lists beneath still learn of the record, but no dialog follows them.
    if (!page.isOpen.value) return isOk ? event.emit() : showToast(msg)
    if (!isOk) return failure === 'toast' ? showToast(msg) : showNotice('提示', msg)

    if (success === 'dialog') await showNotice('提示', '操作成功')
    else showToast(success === 'toast' ? msg : success.toast)
    event.emit()
    if (again) again()
    else await (backAfter ? page.backAfter(backAfter, backPages) : page.back(backPages))
  })
}

/** Asks before the back arrow or the back key drops what has been entered. */
export function useLeaveGuard(hasUnsaved: () => boolean) {
  const page = usePage()
  const ask = useAction(async () => {
    if (await showConfirm('提示', '您有未保存的数据，是否确认退出？')) await page.back()
  })
  onBackPress(() => {
    if (!hasUnsaved()) return false
    void ask()
    return true
  })
}
