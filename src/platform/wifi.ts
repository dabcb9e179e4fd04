import { Capacitor } from '@capacitor/core'

export interface WifiNetwork {
  /** The network's name. It is empty for a hidden one. */
  SSID: string
  /** In dBm: the greater, the stronger. */
  signalStrength: number
}

const SCAN_TIMEOUT_MS = 8000

/** The plugin that scans answers on iOS before the system has, always with nothing, so iOS has another. */
async function readConnectedName(): Promise<string> {
  if (Capacitor.getPlatform() === 'ios')
    return (await (await import('@falconeta/capacitor-wifi-connect')).CapacitorWifiConnect.getDeviceSSID())
      .value
  const { ssid } = await (await import('@capgo/capacitor-wifi')).CapacitorWifi.getSsid()
  return ssid === '<unknown ssid>' ? '' : ssid
}

/** Both systems take the networks nearby for a position, so ask for that permission first. */
export const wifi = {
  /** The name of the network that the phone is on, if it is on one and may tell. Never rejects. */
  async connectedNetwork(): Promise<string | undefined> {
    try {
      return (await readConnectedName()) || undefined
    } catch {
      return undefined
    }
  },

  /** One entry for each access point, so a name may come several times. Rejects on iOS, which lets no app scan. */
  async scan(): Promise<WifiNetwork[]> {
    const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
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
