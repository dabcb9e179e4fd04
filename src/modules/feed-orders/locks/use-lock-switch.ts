import { ref } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { LockOperation, LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { reverseGeocode } from '@/network/http/map-client'
import { applyPower, bluetooth, LockResultCode, requestLocation, toGcj02, truckLock } from '@/platform'
import { showError, showNotice, showToast, untilScopeEnds, usePage, whileWatched } from '@/runtime'
import { isAt, OrderNode } from '../model/nodes'

type LockStatus = 'search' | 'open' | 'close' | 'fail'

/** Whatever ends in a status other than "search" is logged, under its text. */
const OUTCOMES: Record<number, { status?: LockStatus; text?: string }> = {
  [LockResultCode.Searching]: { status: 'search' },
  [LockResultCode.DataObtained]: { status: 'search', text: '获取电子锁数据成功' },
  [LockResultCode.Connected]: { text: '连接电子锁成功' },
  [LockResultCode.Locked]: { status: 'close', text: '上锁成功' },
  [LockResultCode.Unlocked]: { status: 'open', text: '开锁成功' },
  [LockResultCode.NetworkError]: { status: 'fail', text: '网络错误' },
  [LockResultCode.TimedOut]: { status: 'fail', text: '电子锁操作超时' },
  [LockResultCode.BatteryLow]: { status: 'fail', text: '电子锁电量低，无法操作' },
  [LockResultCode.LockingFailed]: { status: 'fail', text: '上锁失败' },
  [LockResultCode.UnlockingFailed]: { status: 'fail', text: '开锁失败' },
}

/** What the log says of the truck. Only an empty one is opened without an order. */
function truckOf(order?: LogisticsFeedForm): Omit<LockOperation, 'operationResult' | 'operationAddress'> {
  if (!order) return { carStatus: '空车' }
  const { id, createTime: _createTime, ...fields } = order
  return { ...fields, feedFormId: id, carStatus: isAt(order, OrderNode.Closed) ? '空车' : '重车' }
}

/** Nothing when the position is not to be had. A position without an address still lets the lock be worked. */
async function readAddress(): Promise<string | undefined> {
  if (!(await applyPower('switch_lock_location'))) return
  const position = await requestLocation().catch(() => undefined)
  return position && reverseGeocode(toGcj02(position)).catch(() => '')
}

/** Works the lock that the page's query names, and logs each result. Returns what to show. */
export function useLockSwitch() {
  const page = usePage()
  const { lockMac } = page.query
  const truck = truckOf(page.json<LogisticsFeedForm>('data'))
  const status = ref<LockStatus>('search')

  let adapterIsOn = () => {}
  untilScopeEnds(bluetooth.onStateChange((isOn) => isOn && adapterIsOn()))
  let closeLock = () => {}
  untilScopeEnds(() => closeLock())

  async function handleLockStatus(code: number, operationAddress: string) {
    const outcome = OUTCOMES[code] ?? {}
    status.value = outcome.status ?? status.value
    showToast(outcome.text)
    if (!outcome.text || !outcome.status || outcome.status === 'search') return
    const { isOk, msg } = await farmApi.addLockLog({
      ...truck,
      lockMac,
      operationResult: outcome.text,
      operationAddress,
    })
    if (!isOk) showToast(msg)
  }

  async function untilBluetoothIsOn() {
    const switchedOn = new Promise<void>((resolve) => (adapterIsOn = resolve))
    const state = await bluetooth.state()
    if (state === 'off' && page.isOpen.value) void showNotice('提示', '请打开系统蓝牙')
    if (state !== 'on') await switchedOn
  }

  /** Gives the address to log, once the lock can be worked. */
  async function prepare() {
    const address = await readAddress()
    if (address !== undefined) await untilBluetoothIsOn()
    return address
  }

  async function initLock() {
    // A link names no lock: it has passed no check, and would move one just by being opened.
    if (!lockMac) throw new Error('请从料单或车辆列表进入')
    const lock = truckLock(lockMac)
    closeLock = lock.stop
    const address = await whileWatched(prepare)
    // "Searching" would be untrue.
    if (address === undefined) status.value = 'fail'
    else await lock.start((code) => void handleLockStatus(code, address))
  }

  initLock().catch((error) => {
    status.value = 'fail'
    showError(error)
  })
  return { status, lockMac, plate: truck.carNum }
}
