import { useIntervalFn } from '@vueuse/core'
import { ref, shallowRef, watch } from 'vue'
import { applyPower, bluetooth, permissions, system, type FoundDevice } from '@/platform'
import { onPageHide, onPageReturn, showNotice, untilScopeEnds, usePage } from '@/runtime'
import { mergeReport } from './found-devices'

/** The phone tells of one device at a time. Gathered for a moment, they can be ranked by their signal. */
const REPORT_INTERVAL_MS = 1500

/** Lists a family's devices near the phone. It searches while its page is in front and `isPaused` is not set. */
export function useDeviceSearch(scanServices: readonly string[]) {
  const page = usePage()
  const discoveredDevices = shallowRef<FoundDevice[]>([])
  const isAuthBlueTooth = ref(true)
  const isPaused = ref(false)
  const isAllowed = ref(false)
  const isHidden = ref(false)
  let report: FoundDevice[] = []
  let wasRefused = false

  useIntervalFn(() => {
    if (report.length) discoveredDevices.value = mergeReport(discoveredDevices.value, report, scanServices)
    report = []
  }, REPORT_INTERVAL_MS)

  watch(
    () => isAllowed.value && isAuthBlueTooth.value && !isHidden.value && !isPaused.value,
    (shouldScan, _before, onCleanup) => {
      if (!shouldScan) return
      const scanning = bluetooth.scan((device) => report.push(device)).catch(console.warn)
      onCleanup(() => void scanning.then((stopScan) => stopScan?.()))
    },
  )

  const readAdapter = async () => (isAuthBlueTooth.value = (await bluetooth.state()) === 'on')

  async function getDeviceList(): Promise<void> {
    wasRefused = false
    const wasOff = (await permissions.state('location')) === 'off'
    if (!(await applyPower('find_location'))) {
      if (!wasOff) {
        wasRefused = true
        isAuthBlueTooth.value = false
        return
      }
      // Nobody tells when the phone's position is switched on, and it takes no leaving of the app.
      while (isHidden.value || (await permissions.state('location')) === 'off')
        await page.sleep(REPORT_INTERVAL_MS)
      return getDeviceList()
    }
    const isOn = await readAdapter()
    isAllowed.value = true
    if (isOn || !page.isTop.value) return
    // Android opens the adapter only for an app that may know the exact position.
    const lacksPosition =
      system.info().osName === 'android' && (await permissions.state('location')) !== 'granted'
    await showNotice('提示', lacksPosition ? '请允许使用精确位置' : '蓝牙扫描失败，请检查蓝牙权限是否开启！')
  }

  untilScopeEnds(bluetooth.onStateChange((isOn) => (isAuthBlueTooth.value = isOn)))
  onPageHide(() => (isHidden.value = true))
  onPageReturn(async () => {
    isHidden.value = false
    // The user may be back from granting a permission: Bluetooth's, or the position's.
    if (isAllowed.value) await readAdapter()
    else if (wasRefused && (await permissions.state('location')) === 'granted') await getDeviceList()
  })

  return { discoveredDevices, isAuthBlueTooth, isPaused, getDeviceList }
}
