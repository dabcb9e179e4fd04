import { compareVersions } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { AppVersion } from '@/network/http/farm-api/shell/account'
import { system } from '@/platform'
import { showNotice, showToast } from '@/runtime'
import { isForced } from './packages'

/**
 * Leads the user through the update when `newest` is ahead of the installed version, and resolves whether
 * it is. It never resolves while the app may not be used: a forced update is due, or a restart.
 */
export async function offerUpdate(newest: AppVersion | null | undefined): Promise<boolean> {
  if (!newest?.version || compareVersions(await system.appVersion(), newest.version) >= 0) return false
  const update = await import('./run-update').catch(() => undefined)
  if (update) await update.runUpdate(newest)
  else if (isForced(newest)) await insistOnRetry()
  else showToast('网络异常')
  return true
}

/** Browsers remember a failed import, so the retry loads the app anew. */
async function insistOnRetry(): Promise<never> {
  do await showNotice('更新加载失败', '请检查网络后重试', '重试')
  while (!navigator.onLine)
  location.reload()
  return new Promise(() => {})
}

/** The check that the user asks for. Unlike the one at launch, it knows only two kinds of phone. */
export async function checkForUpdate() {
  const userClientTypeEnum = system.info().osName === 'ios' ? 'IOS' : 'Android'
  const { isOk, msg, data } = await farmApi.getVersion({ userClientTypeEnum })
  if (!isOk) showToast(msg)
  else if (!(await offerUpdate(data))) showToast('当前已是最新版')
}
