/*
 * Carries out one update: a forced one with a `wgt` package is installed unasked, and the popup
 * takes over in the other cases, including a failed install.
 */
import type { AppVersion } from '@/network/http/farm-api/shell/account'
import { updater } from '@/platform'
import { openPopup, showError, withWaiting } from '@/runtime'
import AppUpdatePopup from './AppUpdatePopup.vue'
import { installPackage, isForced } from './packages'

function restartSoon(): Promise<never> {
  setTimeout(() => updater.restart().catch(showError), 1000)
  // It never settles, so callers cannot carry on while the restart is pending.
  return new Promise(() => {})
}

export async function runUpdate(newest: AppVersion): Promise<void> {
  const unasked = isForced(newest) && !!newest.wgt
  if (unasked && (await withWaiting('资源加载中', installPackage('resources', newest.wgt))))
    return restartSoon()
  const outcome = await openPopup(AppUpdatePopup, { newest, alreadyFailed: unasked })
  if (outcome === 'restart') return restartSoon()
}
