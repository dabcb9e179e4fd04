import type { Part } from '@/common/lay-over'
import type { Id } from '@/common/values'
import type { DeviceRecord, Figure, RadarDevice, TaskTime } from '@/network/http/farm-api/devices.types'
import type { FeedType } from '@/network/http/farm-api/tower/workbench.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import type { DeviceFamily } from '../family'
import type { LiveFamily } from '../live'

export interface DailyTimesRules {
  title: string
  load(id: Id): Promise<FarmResult<TaskTime[]>>
  move(time: TaskTime, to: string): Promise<RepeatableResult>
  /** The toast after a move. */
  moved: string
  /** The platform chooses the time. */
  add?(id: Id): Promise<FarmResult>
  /** On a long press of its row. */
  remove?(time: TaskTime): Promise<RepeatableResult>
  /** What the question before that adds to the time's name. */
  detailOf?(time: TaskTime): string
}

/** What the radar's rows show and allow. */
export interface RadarState {
  text: string
  color: string
  mayUnbind: boolean
  mayReboot: boolean
}

/** A radar with a controller of its own. It has a "工控号", and the platform tells its state and how a reboot went. */
export interface ControllerRules {
  stateLabel: string
  state(radar: RadarDevice | undefined): RadarState
}

/** A family's basic information page. */
export interface BasicInfoFamily<Device extends DeviceRecord> extends LiveFamily {
  load(id: Id): Promise<FarmResult<Device>>
  loadRadar(deviceNo: string): Promise<FarmResult<RadarDevice>>
  openEdit(id: Id): unknown
  unbind(id: Id): Promise<RepeatableResult>
  reboot(deviceNo: string): Promise<RepeatableResult>
  /** Without one, the live network state decides what the radar's rows show and allow. */
  controller?: ControllerRules
  times: DailyTimesRules
  /** Tells the user that the radar or the times could not be read. Without it, that is toasted. */
  reportUnread?(message: string): unknown
}

/** The settings that every family's edit page has. */
export interface DeviceSettings {
  name?: string
  warning: number
  feedTypeId?: Id | null
  feedType?: string | null
  density?: Figure
}

/** The settings of a device without a feed. */
export const NO_FEED = { feedType: '', feedTypeId: '', density: '' }

/** A family's edit page. */
export interface EditFamily<Settings extends DeviceSettings, Device = DeviceRecord> extends DeviceFamily {
  load(id: Id): Promise<FarmResult<Device>>
  /** A device's settings as `feedOf` would word them, so that a feed type picked anew counts as the same. */
  settingsOf(device: Device): Settings
  /** What the user judges by, beside the name and the warning level. */
  parts: Part<Settings>[]
  nameLength: number
  warningLabel: string
  feedLabel: string
  /** The chosen feed as its row shows it. */
  feedText(settings: Settings): string
  /** The feed follows from other settings, and cannot be chosen. */
  isFeedFixed?(settings: Settings): boolean
  /** Lets the user choose a feed type, on a page that can also change and delete them. */
  chooseFeed(settings: Settings): Promise<FeedType | undefined>
  loadFeeds(paging: Paging): Promise<FarmResult<Page<FeedType>>>
  /** The settings that follow from a feed type. */
  feedOf(type: FeedType): Partial<Settings>
  /** The first reason why these cannot be saved. */
  problem(settings: Settings): string | undefined
  save(settings: Settings): Promise<FarmResult>
  /** Tells the user of a problem, or of the platform's refusal. */
  complain(message: string): unknown
}
