import type { Id } from '@/common/values'
import type { DeviceRecord, RadarDevice, TaskTime } from '@/network/http/farm-api/tower/towers.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { DeviceFamily } from '../family'
import type { LiveFamily } from '../live'

export interface DailyTimesRules {
  title: string
  load(id: Id): Promise<FarmResult<TaskTime[]>>
  move(time: TaskTime, to: string): Promise<FarmResult>
  /** The toast after a move. */
  moved: string
  // These two ask and tell the user themselves; the times are read again after them.
  add?(id: Id): Promise<unknown>
  /** On a long press of the row with that title. */
  remove?(time: TaskTime, title: string): Promise<unknown>
}

/** What the radar's rows show and allow. */
export interface RadarState {
  text: string
  color: string
  mayUnbind: boolean
  mayReboot: boolean
}

/** Where a family's radar rows differ from the towers'. */
export interface RadarRules {
  /** @default "设备状态" */
  stateLabel?: string
  /** Without it, the live network state decides. */
  state?(radar: RadarDevice | undefined): RadarState
  /** Adds the row "工控号". */
  hasController?: boolean
  /** The toast after unbinding; empty for none. @default "操作成功！" */
  unboundText?: string
  /** @default "复制成功!" */
  copiedText?: string
  /** Tells the user how a reboot went. Without it, that is toasted. */
  reportReboot?(result: FarmResult): unknown
}

/** A family's basic information page. */
export interface BasicInfoFamily<Device extends DeviceRecord> extends LiveFamily {
  load(id: Id): Promise<FarmResult<Device>>
  loadRadar(deviceNo: string): Promise<FarmResult<RadarDevice>>
  openEdit(device: Device): unknown
  unbind(id: Id): Promise<FarmResult>
  /** The radar can be unbound while it is offline. */
  unbindsOffline?: boolean
  reboot(deviceNo: string): Promise<FarmResult>
  radarRows?: RadarRules
  times: DailyTimesRules
  /** Tells the user that the radar or the times could not be read. Without it, that is toasted. */
  reportUnread?(message: string): unknown
}

/** The settings that every family's edit page has. */
export interface DeviceSettings {
  name?: string
  warning: number
}

/** A family's edit page. */
export interface EditFamily<Settings extends DeviceSettings> extends DeviceFamily {
  nameLength: number
  warningLabel: string
  feedLabel: string
  /** The chosen feed as its row shows it. */
  feedText(settings: Settings): string
  /** The feed follows from other settings, and cannot be chosen. */
  isFeedFixed?(settings: Settings): boolean
  /** Lets the user choose a feed, and resolves with the settings that the choice changes. */
  pickFeed(settings: Settings): Promise<Partial<Settings> | undefined>
  /** The first reason why these cannot be saved. */
  problem(settings: Settings): string | undefined
  save(settings: Settings): Promise<FarmResult>
  /** Tells the user of a problem, or of the platform's refusal. */
  complain(message: string): unknown
}
