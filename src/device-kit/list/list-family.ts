import type { Component } from 'vue'
import type { DeviceCode } from '../family'
import type { DevicePage, DeviceRecord, MeasureAllResult } from '@/network/http/farm-api/devices.types'
import type { Paging } from '@/network/http/farm-api/types'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import type { PagePath } from '@/runtime'
import type { DeviceAction, LiveFamily } from '../live'

export interface Badge<Device> extends DeviceAction<Device> {
  text: string
  /** Without one the badge is drawn plain. */
  color?: string
}

export interface ListMenuEntry {
  name: string
  icon: Component
  color?: string
  /** Drawn only for holders of this code. */
  code: DeviceCode
  open(): unknown
}

/** A family's live list. */
export interface ListFamily<Device extends DeviceRecord, Totals> extends LiveFamily {
  /** Cells to a line when the list opens. */
  columns: 1 | 2
  searchHint: string
  loadPage(paging: Paging, keyword: string): Promise<FarmResult<DevicePage<Device>>>
  /** Sent together with every first page, and again when the level in a device has changed. */
  loadTotals(): Promise<FarmResult<Totals>>

  /** Also hold each row's status topic, though its frames change no cell. */
  holdsStatus?: boolean
  /** Takes a refresh message into its row. */
  merge(row: Device, message: DeviceRefreshMessage | undefined): void
  /** Asks the platform to push these rows' values. Gives nothing when there is nothing to ask. */
  refresh(rows: Device[]): Promise<FarmResult> | undefined

  /** By `tab`. "Normal" has none. */
  badges: Record<string, Badge<Device>>
  otherBadge: Badge<Device>
  open(device: Device): unknown
  removal: {
    question: string
    send(device: Device): Promise<RepeatableResult>
    /** Tells the user how it went. */
    report(result: FarmResult): unknown
  }

  menu: ListMenuEntry[]
  /** Adds "一键测量" to the menu: at its end, or at the index `position`. */
  measureAll?: { code: DeviceCode; position?: number; start(): Promise<RepeatableResult<MeasureAllResult>> }
  workbenchRoute: PagePath
  /** The sort page's name for the family. */
  sortType: string
}
