import { requirePhoneShell } from './ability'
import { permissions } from './permissions'

export interface WifiNetwork {
  /** The network's name. It is empty for a hidden one. */
  SSID: string
  /** In dBm: the greater, the stronger. */
  signalStrength: number
}

const SCAN_TIMEOUT_MS = 8000
/** Android's answer when it is on no network, or may not tell which. */
const NO_NETWORK = '<unknown ssid>'

async function load() {
  requirePhoneShell()
  // Both systems take the networks nearby for a position, and iOS does not ask by itself.
  await permissions.request('location').catch(console.warn)
  return import('@capgo/capacitor-wifi')
}

export const wifi = {
  /** The name of the network that the phone is on, if it is on one and may tell. Never rejects. */
  async connectedNetwork(): Promise<string | undefined> {
    try {
      const { ssid } = await (await load()).CapacitorWifi.getSsid()
      return ssid && ssid !== NO_NETWORK ? ssid : undefined
    } catch {
      return undefined
    }
  },

  /** One entry for each access point, so a name may come several times. Rejects on iOS, which lets no app scan. */
  async scan(): Promise<WifiNetwork[]> {
    const { CapacitorWifi } = await load()
    let finish = () => {}
    const finished = new Promise<void>((resolve) => (finish = resolve))
    const listening = await CapacitorWifi.addListener('networksScanned', finish)
    const timer = setTimeout(finish, SCAN_TIMEOUT_MS)
    // Android allows four scans in two minutes. When it refuses one, the last one's results still serve.
    CapacitorWifi.startScan().catch(finish)
    await finished
    clearTimeout(timer)
    void listening.remove()
    const { networks } = await CapacitorWifi.getAvailableNetworks()
    return networks.map(({ ssid, rssi }) => ({ SSID: ssid, signalStrength: rssi }))
  },
}
