import { farmApi } from '@/network/http/farm-api'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import type { Line } from '@/page-kit'
import type { FamilyName } from '../families'

/** A device that a lookup has found, with the call that unbinds this very one. */
export interface Found {
  name: string
  lines: Line[]
  unbind(isReset: 0 | 1): Promise<RepeatableResult>
}

export interface Unbinding {
  label: string
  /** With nothing found, `found` is missing. */
  lookUp(text: string): Promise<{ result: FarmResult; found?: Found }>
  /** Looks up after every change, and not only at the keyboard's confirm key. */
  asTyped?: boolean
  /** How long a lookup waits for the next, in ms. */
  pause: number
  /** Stands before the device's name. */
  question: string
  confirmText?: string
  /** For a device that has calibration data. */
  reset?: { send(): Promise<RepeatableResult>; confirmText?: string }
  leavesAfterwards?: boolean
}

const QUESTION = '是否确认强制解绑\n'

const radar = (find: typeof farmApi.deviceInfoByNo, unbind: typeof farmApi.forceUnbind): Unbinding => ({
  label: '设备编号或序列号',
  pause: 500,
  question: QUESTION,
  async lookUp(deviceNo) {
    const result = await find({ deviceNo })
    const device = result.data
    if (!device) return { result }
    const lines: Line[] = [
      ['猪场名称', device.farmName],
      ['料塔名称', device.towerName],
      ['设备编号', device.deviceNo],
      ['序列号', device.sn],
      ['网络状态', device.deviceStatus?.networkStatus],
    ]
    // A serial number is sent as it was typed.
    return {
      result,
      found: { name: device.deviceNo, lines, unbind: (isReset) => unbind({ deviceNo, isReset }) },
    }
  },
})

export type UnbindingName = FamilyName | 'feeder'

export const UNBINDINGS: Record<UnbindingName, Unbinding> = {
  tower: {
    ...radar(farmApi.deviceInfoByNo, farmApi.forceUnbind),
    asTyped: true,
    question: QUESTION.trim(),
    reset: { send: farmApi.resetMeasureInfo, confirmText: '是' },
  },
  silo: {
    ...radar(farmApi.deviceInfoByNoFeedSilo, farmApi.forceUnbindFeedSilo),
    confirmText: '确认',
    reset: { send: farmApi.resetMeasureInfoGranary },
    leavesAfterwards: true,
  },
  towerPro: {
    ...radar(farmApi.deviceInfoByNoPro, farmApi.forceUnbindTowerPro),
    reset: { send: farmApi.resetMeasureInfoTowerPro },
  },
  feeder: {
    label: '主机名称',
    pause: 0,
    question: QUESTION,
    async lookUp(text) {
      const result = await farmApi.getFeederHostDetail({ hostDeviceAlias: text })
      if (!result.data) return { result }
      const { hostDeviceAlias, hostDeviceNo, pigHouseName } = result.data
      const lines: Line[] = [
        ['主机编号', hostDeviceNo],
        ['安装栋舍', pigHouseName],
      ]
      const unbind = () => farmApi.forceUnbindFeeder({ hostDeviceAlias })
      return { result, found: { name: hostDeviceAlias, lines, unbind } }
    },
  },
}
