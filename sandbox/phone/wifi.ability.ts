import { system, wifi, type WifiNetwork } from '@/platform'
import { record, setting, simulate } from './phone'

const NEARBY: WifiNetwork[] = [
  { SSID: 'Qinghe-Office', signalStrength: -48 },
  { SSID: '青禾一场料塔区', signalStrength: -55 },
  { SSID: 'Qinghe-Office', signalStrength: -77 },
  { SSID: '', signalStrength: -80 },
  { SSID: 'TP-LINK_5F2A', signalStrength: -84 },
]

/** `wifiNetworks` is what a scan finds, or null for one that fails. `connectedWifi` is a name, or null for none. */
export default function simulateWifi() {
  simulate(wifi, {
    connectedNetwork: async () => setting<string | null>('connectedWifi', 'Qinghe-Office') ?? undefined,
    async scan() {
      record('wifiScan')
      const networks = setting<WifiNetwork[] | null>('wifiNetworks', NEARBY)
      if (!networks || system.info().osName === 'ios') throw new Error('The phone cannot scan')
      return networks
    },
  })
}
