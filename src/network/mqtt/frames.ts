// The devices' binary status frames: a marked head, the data bytes, then CC DD and two more bytes.

export interface TowerStatusFrame {
  towerTemperatureStr?: string
  boxTemperatureStr?: string
  humidity?: number
  deviceStatus?: number
  deviceStatusStr?: string
  signalStrength?: number
  signalStrengthStr?: string
  networkText?: string
}

export interface GranaryStatusFrame {
  temperature?: number
  deviceStatus?: string
  network?: string
}

export interface TowerProStatusFrame {
  /** The lid's state, by position in the platform's list of lid states. */
  coverStatus?: number
  temperature?: string
  boxTemperature?: string
  humidity?: number
  deviceStatus?: string
  ipcStatus?: string
  /** The faults' texts joined by ",". */
  error: string
  network?: string
}

export interface FeederProStatusFrame {
  deviceStatus?: number
}

// Towers number their states differently from silos and lidded towers.
const TOWER_STATES = ['设备启动初始化中', '待机', '测量中', '扫灰中', '升级中']
const RADAR_STATES = ['初始化', '待机', '测量中', '归位中', '升级中', '扫灰中']
const FAULT_BITS = {
  0: 'X步进电机异常',
  2: '扫灰电机异常',
  6: 'X电机归零异常',
  8: '扫灰电机归零异常',
  9: '料塔推杆异常',
}

const END_LENGTH = 4

function frameData(payload: Uint8Array, marker: number, headLength: number): Uint8Array | undefined {
  const wordAt = (index: number) => ((payload[index] ?? 0) << 8) | (payload[index + 1] ?? 0)
  const isFrame =
    payload.length > 2 + END_LENGTH && wordAt(0) === marker && wordAt(payload.length - END_LENGTH) === 0xccdd
  return isFrame ? payload.subarray(headLength, -END_LENGTH) : undefined
}

/** A field beyond the end of a short frame has no value. */
const read = <T>(byte: number | undefined, convert: (byte: number) => T) =>
  byte === undefined ? undefined : convert(byte)

const signalText = (strength: number) =>
  strength === 0 || strength > 20 ? '强' : strength > 10 ? '中' : '弱'
const radarState = (state: number) => RADAR_STATES[state & 0x0f] ?? '故障'
const signed = (data: Uint8Array, signAt: number) =>
  read(data[signAt + 1], (degrees) => `${data[signAt] ? '-' : ''}${degrees}`)

export function decodeTowerStatus(payload: Uint8Array): TowerStatusFrame | undefined {
  const data = frameData(payload, 0xaabb, 12)
  if (!data) return
  const signal = read(data[9], signalText)
  return {
    towerTemperatureStr: signed(data, 1),
    boxTemperatureStr: signed(data, 3),
    humidity: data[5],
    deviceStatus: data[6],
    deviceStatusStr: read(data[6], (state) => TOWER_STATES[state] ?? ''),
    signalStrength: data[9],
    signalStrengthStr: signal,
    networkText: signal,
  }
}

export function decodeGranaryStatus(payload: Uint8Array): GranaryStatusFrame | undefined {
  const data = frameData(payload, 0xffee, 16)
  return (
    data && {
      temperature: data[2],
      deviceStatus: read(data[6], radarState),
      network: read(data[9], signalText),
    }
  )
}

export function decodeTowerProStatus(payload: Uint8Array): TowerProStatusFrame | undefined {
  const data = frameData(payload, 0xffee, 16)
  if (!data) return
  const faultWord = ((data[8] ?? 0) << 8) | (data[7] ?? 0)
  const faults = Object.entries(FAULT_BITS).flatMap(([bit, text]) =>
    faultWord & (1 << Number(bit)) ? [text] : [],
  )
  return {
    coverStatus: read(data[0], (byte) => byte & 0x0f),
    temperature: signed(data, 1),
    boxTemperature: signed(data, 3),
    humidity: data[5],
    deviceStatus: read(data[6], radarState),
    ipcStatus: read(data[6], (byte) => radarState(byte >> 4)),
    error: faults.join(','),
    network: read(data[9], signalText),
  }
}

export function decodeFeederProStatus(payload: Uint8Array): FeederProStatusFrame | undefined {
  const data = frameData(payload, 0x2024, 16)
  return data && { deviceStatus: data[6] }
}
