import type { NetMode } from '@/network/http/farm-api/tower/provisioning'
import type { FarmResult } from '@/network/http/farm-result'
import { showConfirm } from '@/runtime'
import type { SetUpFamily } from './families'

/**
 * Tells the platform a device's network mode, as often as the user wants to try. Resolves with the success, or with
 * nothing when the user gives up. `during` wraps each attempt, to hold the page while it runs.
 */
export async function reportNetMode(
  family: SetUpFamily,
  mode: NetMode,
  during: (attempt: Promise<FarmResult>) => Promise<FarmResult>,
): Promise<FarmResult | undefined> {
  do {
    const result = await during(family.setNetMode(mode))
    if (result.isOk) return result
  } while (await showConfirm('提示', '网络模式设置失败，是否重试？'))
}
