import { parseJson } from '@/common/values'
import { HOME_PAGE } from './address'
import { showNotice } from './dialogs'

// Kept by the tab, not the phone: the notice is for whoever looks at this one.
const NOTICE = 'halvessa-restart'

/** Loads the app anew at its home, because nothing that is open may go on. The new start says why. */
export function restartApp(title: string, reason: string) {
  try {
    sessionStorage.setItem(NOTICE, JSON.stringify({ title, reason }))
  } catch {
    // A start without its notice is still better than going on.
  }
  history.replaceState(history.state, '', `#${HOME_PAGE}`)
  location.reload()
}

export function explainRestart() {
  let notice: { title: string; reason: string } | undefined
  try {
    notice = parseJson(sessionStorage.getItem(NOTICE))
    sessionStorage.removeItem(NOTICE)
  } catch {
    return
  }
  if (notice) void showNotice(notice.title, notice.reason, '我已知晓')
}
