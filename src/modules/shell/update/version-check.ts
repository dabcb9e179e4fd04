import { compareVersions } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { AppVersion } from '@/network/http/farm-api/shell/account'
import { system } from '@/platform'
import { showToast } from '@/runtime'

/**
 * Leads the user through the update when `newest` is ahead of the installed version, and resolves whether
 * it is. It never resolves while the app may not be used: a forced update is due, or a restart.
 */
export async function offerUpdate(newest: AppVersion | null | undefined): Promise<boolean> {
  if (!newest?.version || compareVersions(await system.appVersion(), newest.version) >= 0) return false
  const update = await import('./run-update').catch(() => showToast('网络异常'))
  await update?.runUpdate(newest)
  return true
}

/** The check that the user asks for. Unlike the one at launch, it knows only two kinds of phone. */
export async function checkForUpdate() {
  const userClientTypeEnum = system.info().osName === 'ios' ? 'IOS' : 'Android'
  const { isOk, msg, data } = await farmApi.getVersion({ userClientTypeEnum })
  if (!isOk) showToast(msg)
  else if (!(await offerUpdate(data))) showToast('当前已是最新版')
}
