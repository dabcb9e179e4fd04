import { promiseTimeout, until } from '@vueuse/core'
import { ref } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { LockOperation, LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { inBackground } from '@/network/http/in-background'
import { reverseGeocode } from '@/network/http/map-client'
import { findRow } from '@/page-kit/list/find-row'
import {
  applyPower,
  bluetooth,
  LockResultCode,
  permissions,
  requestLocation,
  toGcj02,
  truckLock,
  type Position,
} from '@/platform'
import {
  keepPageAwake,
  keepWatch,
  onPageReturn,
  showError,
  showNotice,
  showToast,
  untilScopeEnds,
  usePage,
  whileWatched,
} from '@/runtime'
import { isAt, OrderNode } from '../model/nodes'
import { isEmptyVehicle } from '../model/roles'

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

const SEARCH_AGAIN_MS = 3000
/** For this long the page need not repeat what its opener has just asked the platform. */
const PERMIT_HOLDS_MS = 60_000
/**
 * The user has this long to switch on what the phone lacks, as long as the shortest authorisation. After that a lock that
 * moved would do so unasked.
 */
const REQUEST_HOLDS_MS = 10 * 60_000
/** The record waits no longer for its address, so that it is sent even if the app is closed at once. */
const ADDRESS_WAIT_MS = 1000

/** The phone lacks what the page tells the user to switch on. */
class NotReady extends Error {}

async function checkIsEmpty(lockMac: string): Promise<FarmResult> {
  const { data: vehicle, ...result } = await findRow(
    (paging) => farmApi.getCarList({ ...paging, licencePlate: '', lockMac }),
    (row) => row.lockMac === lockMac,
  )
  if (!result.isOk || (vehicle && isEmptyVehicle(vehicle))) return result
  return failure('该车已不是空车，请从料单中开关锁')
}

/** Works the lock that the page's query names, and logs each result. Returns what to show. */
export function useLockSwitch() {
  const page = usePage()
  const { lockMac, isTemporary } = page.query
  const order = page.json<LogisticsFeedForm>('data')
  const truck = truckOf(order)
  const openedAt = Date.now()
  const status = ref<LockStatus>('search')
  let closeLock = () => {}
  untilScopeEnds(() => closeLock())

  /** How often the phone may have got what it lacked. */
  const chances = ref(0)
  const takeChance = () => keepWatch()() && chances.value++
  onPageReturn(takeChance)
  untilScopeEnds(bluetooth.onStateChange((isOn) => isOn && takeChance()))

  async function handleLockStatus(code: number, address: Promise<string>) {
    const outcome = OUTCOMES[code] ?? {}
    status.value = outcome.status ?? status.value
    showToast(outcome.text)
    if (!outcome.text || !outcome.status || outcome.status === 'search') return
    const operation = {
      ...truck,
      lockMac,
      operationResult: outcome.text,
      operationAddress: await Promise.race([address, promiseTimeout(ADDRESS_WAIT_MS).then(() => '')]),
    }
    const { isOk, msg } = await inBackground(() => farmApi.addLockLog(operation))
    if (!isOk) showToast(msg)
  }

  /** Asked last of all, since it may have taken the user long to get here. */
  function mayOpen(mac: string): Promise<FarmResult> | FarmResult {
    if (!order) return checkIsEmpty(mac)
    const isPermitted = isTemporary || Date.now() - openedAt < PERMIT_HOLDS_MS
    return isPermitted ? success() : farmApi.switchLockCheck(order.id)
  }

  async function readPosition(): Promise<Position> {
    const wasOff = (await permissions.state('location')) === 'off'
    if (!(await applyPower('switch_lock_location'))) {
      // Nobody tells when the phone's position is switched on, and it takes no leaving of the app.
      while (wasOff && (await permissions.state('location')) === 'off') await page.sleep(SEARCH_AGAIN_MS)
      if (wasOff) takeChance()
      throw new NotReady()
    }
    const position = await requestLocation().catch(() => undefined)
    if (position) return position
    // Whoever has just refused it is not asked again until he comes back.
    if (['granted', 'off'].includes(await permissions.state('location')))
      page.after(SEARCH_AGAIN_MS, takeChance)
    else if (page.isTop.value) showToast('请允许使用精确位置')
    throw new NotReady()
  }

  /** Whoever has refused Bluetooth would wait in vain, but need not hear so at each return. */
  let knowsOfRefusal = false

  async function prepare(mac: string) {
    const position = await readPosition()
    const adapter = await bluetooth.state()
    if (adapter === 'off' && page.isTop.value) void showNotice('提示', '请打开系统蓝牙')
    if (adapter === 'unavailable' && page.isTop.value && !knowsOfRefusal) {
      knowsOfRefusal = true
      void showNotice('提示', '请在系统设置中允许本应用使用蓝牙（附近的设备）')
    }
    if (adapter !== 'on') throw new NotReady()
    return { position, permit: await mayOpen(mac) }
  }

  /** Whoever goes to the settings for what the phone lacks has not given up: the search goes on when he is back. */
  async function searchOn(mac: string) {
    const isWatched = keepWatch()
    const ready = await prepare(mac)
    if (isWatched()) return ready
    throw new NotReady()
  }

  async function untilReady(mac: string) {
    page.after(REQUEST_HOLDS_MS, takeChance)
    for (let search = () => whileWatched(() => prepare(mac)); ; search = () => searchOn(mac)) {
      const taken = chances.value
      try {
        return await search()
      } catch (error) {
        if (!(error instanceof NotReady)) throw error
        await until(chances).not.toBe(taken)
        if (Date.now() - openedAt >= REQUEST_HOLDS_MS) throw new Error('等待超时，请重新操作')
      }
    }
  }

  async function initLock() {
    // A link names no lock: it has passed no check, and would move one just by being opened.
    if (!lockMac) throw new Error('请从料单或车辆列表进入')
    const lock = truckLock(lockMac)
    closeLock = lock.stop
    const ready = await untilReady(lockMac)
    if (ready?.permit.isOk) {
      // Only the log names the address, so the lock does not wait for it.
      const address = reverseGeocode(toGcj02(ready.position)).catch(() => '')
      return lock.start((code) => void handleLockStatus(code, address))
    }
    // "Searching" would be untrue.
    status.value = 'fail'
    if (ready) await showNotice('提示', ready.permit.msg)
  }

  keepPageAwake()
  initLock().catch((error) => {
    status.value = 'fail'
    showError(error)
  })
  return { status, lockMac, plate: truck.carNum }
}
