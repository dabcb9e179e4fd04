/*
 * Restarts a host or switches it on or off, in a fixed order: check that it takes commands, ask
 * the user, submit, then report success.
 */
import { farmApi } from '@/network/http/farm-api'
import type { FeederHost } from '@/network/http/farm-api/feeder/hosts.types'
import { submit, type PagedListState } from '@/page-kit'
import { showConfirm, showNotice, showToast } from '@/runtime'
import { hostRefusal, showSwitched } from '../kit'

/** Whether the host takes commands. If not, the user is told why. */
export function isReady(host: FeederHost): boolean {
  const refusal = hostRefusal(host)
  // The notice is not awaited, so the answer comes back at once and callers can use it in a plain
  // condition.
  if (refusal) void showNotice('提示', refusal)
  return !refusal
}

export async function restartHost(host: FeederHost) {
  const { hostDeviceNo, hostDeviceAlias } = host
  if (!isReady(host) || !(await showConfirm('提示', `确定重启${hostDeviceAlias}吗？`))) return
  if (await submit(() => farmApi.doFeederHostDeviceRestart({ hostDeviceNo }), '重启中'))
    showToast('操作成功!')
}

export async function switchHost(list: PagedListState<FeederHost>, host: FeederHost, enable: boolean) {
  const { hostDeviceNo, hostDeviceAlias } = host
  const question = `确定要${enable ? '启用' : '禁用'}主机 ${hostDeviceAlias}吗？`
  if (!isReady(host) || !(await showConfirm('提示', question))) return
  if (!(await submit(() => farmApi.doFeederHostDeviceEnableDisable({ hostDeviceNo, enable })))) return
  // Reached after a successful submit, so a refused or failed command leaves the list as it was.
  showSwitched(list, host, enable)
  showToast('操作成功!')
}
