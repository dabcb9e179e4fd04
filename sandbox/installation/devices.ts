// The devices that stand near the simulated phone. The phone hears them, and the platform knows their numbers.

export type DeviceKind = 'tower' | 'towerPro' | 'granary' | 'feeder'

export interface NearbyDevice {
  kind: DeviceKind
  localName: string
  deviceNo: string
  RSSI: number
}

export const NEARBY_DEVICES: NearbyDevice[] = [
  { kind: 'tower', localName: 'QRV_9001', deviceNo: 'LT24009001', RSSI: -58 },
  { kind: 'tower', localName: 'A_QV_9003', deviceNo: 'LT26009003', RSSI: -71 },
  { kind: 'tower', localName: 'A_QV_9002', deviceNo: 'LT26009002', RSSI: -49 },
  // This one is mounted on the first farm's first tower already.
  { kind: 'tower', localName: 'A_QV_0101', deviceNo: 'LT26000101', RSSI: -83 },
  { kind: 'towerPro', localName: 'T_QV_9011', deviceNo: 'LP26009011', RSSI: -55 },
  { kind: 'towerPro', localName: 't_wg_9012', deviceNo: 'LP26009012', RSSI: -74 },
  { kind: 'granary', localName: 'G_QV_9021', deviceNo: 'TC26009021', RSSI: -52 },
  { kind: 'granary', localName: 'G_WG_9022', deviceNo: 'TC26009022', RSSI: -77 },
  { kind: 'feeder', localName: 'FMF_9031', deviceNo: 'FH26009031', RSSI: -46 },
  { kind: 'feeder', localName: 'FMF_9032', deviceNo: 'FH26009032', RSSI: -68 },
]
