import { useCountdown } from '@vueuse/core'
import { reactive, ref } from 'vue'
import { applyPower, permissions, system, wifi } from '@/platform'
import { showError, showToast, usePage } from '@/runtime'
import { networkNames } from './wifi-rules'

/** Android refuses an app that scans much more often. */
const RESCAN_LOCK_SECONDS = 40

export type WifiScan = ReturnType<typeof useWifiScan>

export function useWifiScan() {
  const page = usePage()
  const wifiList = ref<string[]>([])
  const { remaining: remainingTime, start: lock, stop: unlock } = useCountdown(0)

  /** iOS lets no app scan, so there the device can only join the network that the phone is on. */
  async function readOwnNetwork() {
    const connectedWifi = await wifi.connectedNetwork()
    if (!page.isOpen.value) return
    if (connectedWifi) wifiList.value = [connectedWifi]
    else {
      // An iPhone that tells only the approximate position names no network either.
      showToast('请连接WIFI，并允许使用精确位置')
      void permissions.openSettings('wifi').catch(showError)
    }
  }

  async function scanWifiList() {
    if (remainingTime.value || !(await applyPower('find_location'))) return
    // Whoever refuses is asked once. Android's side of the plugin would ask again at each call.
    const permission = await permissions.request('location').catch(console.warn)
    if (permission !== 'granted') {
      // The approximate position, which Android lets the user choose, names no network.
      if (permission) showToast('请允许使用精确位置')
      return
    }
    if (system.info().osName === 'ios') return readOwnNetwork()
    lock(RESCAN_LOCK_SECONDS)
    const connectedWifi = await wifi.connectedNetwork()
    if (!page.isOpen.value) return
    const networks = await wifi.scan().catch(console.warn)
    if (networks) wifiList.value = networkNames(networks, connectedWifi)
    if (wifiList.value.length) return
    unlock()
    if (page.isTop.value) showToast('未发现WIFI，请确认手机已打开WIFI')
  }

  return reactive({ wifiList, remainingTime, scanWifiList })
}
