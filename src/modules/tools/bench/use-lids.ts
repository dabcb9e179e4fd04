import { reactive } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { LidCommand } from '@/network/http/farm-api/tower-pro/towers.types'
import { sendSignedIn } from '@/network/http/farm-client'
import { sendOnce } from '@/page-kit'
import { dismissDialogs, showToast } from '@/runtime'

const NAMES: Record<LidCommand, string> = { OPEN: '开盖', CLOSE: '关盖', STOP: '急停' }

export interface LidNews {
  text: string
  hasFailed: boolean
}

/**
 * The lids on the bench. Each device's card tells how its newest command fares, as a dialog would lie over the stop of
 * a lid that moves. The news outlive a card, which goes when the list reloads or is scrolled.
 */
export function useLids() {
  const news = reactive(new Map<string, LidNews>())
  const newest = new Map<string, symbol>()

  async function send(deviceNo: string, command: LidCommand) {
    const turn = Symbol(command)
    newest.set(deviceNo, turn)
    news.set(deviceNo, { text: `${NAMES[command]}指令发送中…`, hasFailed: false })
    const order = () => farmApi.closeOrOpenCover({ deviceNo, status: command })
    // No lid moves on because its inspector's sign-in has expired.
    const result = await sendOnce(() => (command === 'STOP' ? sendSignedIn(order) : order()), null)
    if (!result) return
    const { isOk, msg } = result
    const text = `${NAMES[command]}${isOk ? '' : '失败'}：${msg}`
    // A lid that has not stopped is news even after a further command.
    if (newest.get(deviceNo) === turn || (command === 'STOP' && !isOk))
      news.set(deviceNo, { text, hasFailed: !isOk })
    // The card may be out of sight by now.
    if (!isOk) showToast(`${deviceNo}\n${text}`, { position: 'top', duration: 5000 })
  }

  /** Never waits or asks, and nothing stands before its answer. */
  function stop(deviceNo: string) {
    dismissDialogs()
    return send(deviceNo, 'STOP')
  }

  return { news, send, stop }
}
