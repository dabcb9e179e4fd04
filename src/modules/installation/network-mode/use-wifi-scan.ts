import { useCountdown } from '@vueuse/core'
import { reactive, ref } from 'vue'
import { applyPower, permissions, system, wifi } from '@/platform'
import { showError, usePage } from '@/runtime'
import { networkNames } from './wifi-rules'

/** Android refuses an app that scans much more often. */
const RESCAN_LOCK_SECONDS = 40

export type WifiScan = ReturnType<typeof useWifiScan>

export function useWifiScan() {
  const page = usePage()
  const wifiList = ref<string[]>([])
  const { remaining: remainingTime, start: lock, stop: unlock } = useCountdown(0)

  async function scanWifiList() {
    if (remainingTime.value || !(await applyPower('find_location'))) return
    // Whoever refuses is asked once. Android's side of the plugin would ask again at each call.
    if ((await permissions.request('location').catch(console.warn)) !== 'granted') return
    lock(RESCAN_LOCK_SECONDS)
    const connectedWifi = await wifi.connectedNetwork()
    if (!page.isOpen.value) return
    // iOS lets no app scan, so there the device can only join the network that the phone is on.
    if (system.info().osName === 'ios') {
      if (connectedWifi) wifiList.value = [connectedWifi]
      else {
        // The user comes back with a network to read.
        unlock()
        void permissions.openSettings('wifi').catch(showError)
      }
    }
    const networks = await wifi.scan().catch(console.warn)
    if (networks) wifiList.value = networkNames(networks, connectedWifi)
  }

  return reactive({ wifiList, remainingTime, scanWifiList })
}
