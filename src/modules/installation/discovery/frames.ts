// What the app and a device say to each other during set-up. The firmware matches these texts exactly, spelling
// and order of members included.
import { isRecord, parseJson } from '@/common/values'
import type { WifiCredentials } from '../set-up'

export interface SetUpOrder {
  netType: string
  credentials?: WifiCredentials
  /** The device is bound already, and only its network changes. */
  changesNetwork: boolean
  speaksBareText?: boolean
}

export const ProvisioningCommand = {
  getDeviceNumber: JSON.stringify({ get: 'deviceid' }),
  acknowledge: JSON.stringify({ receive: 'success' }),
  setMode: ({ netType, changesNetwork }: SetUpOrder) =>
    JSON.stringify({ command: 'set mode', value: netType, state: changesNetwork ? '2' : '1' }),
  joinWifi: ({ credentials }: SetUpOrder) =>
    `+DATA:34,${JSON.stringify({ ssid: credentials?.wifissid, pwd: credentials?.wifipsw })}`,
}

/** What a reply calls for. A reply that calls for nothing is ignored. */
export type Step = { send: string } | { deviceNumber: string } | { problem: string }

const NO_NUMBER_REPLY = 'set deviceid faild'
export const NO_NUMBER = '获取设备编号失败，请稍后再试。'

const isBareText = (order: SetUpOrder) => order.speaksBareText && !order.changesNetwork

export const firstFrame = (order: SetUpOrder) =>
  isBareText(order) ? ProvisioningCommand.getDeviceNumber : ProvisioningCommand.setMode(order)

export function stepAfter(text: string, order: SetUpOrder): Step | undefined {
  if (isBareText(order))
    return text.includes(NO_NUMBER_REPLY) ? { problem: NO_NUMBER } : { deviceNumber: text }

  const reply = parseJson(text)
  if (!isRecord(reply)) return
  const { code, state, value } = reply
  if (!code) return order.changesNetwork ? undefined : { problem: '连接失败，请重试～' }
  if (typeof value !== 'string') return
  if (String(state) === '0') return { deviceNumber: value }

  switch (value) {
    case 'set mode:1 success':
    case 'wifi set success':
      return { send: ProvisioningCommand.getDeviceNumber }
    case 'set mode:2 success':
      return { send: ProvisioningCommand.joinWifi(order) }
    case 'set mode:1 faild':
      return { problem: '设置4G模式失败，请稍后再试。' }
    case 'set mode:2 faild':
      return { problem: '设置Wifi模式失败，请稍后再试。' }
    case 'wifi set faild':
      return { problem: '请输入正确的Wifi密码' }
    case NO_NUMBER_REPLY:
      return { problem: NO_NUMBER }
  }
  if (value.includes('faild'))
    return { problem: `【${value}】${order.changesNetwork ? '模式设置失败' : '连接失败'}，请重试～` }
}
