import type { Id } from '@/common/values'
import type { DevicePage, DeviceRecord } from '@/network/http/farm-api/devices.types'
import type {
  AfterSalesRequest,
  DeviceOverview,
  DeviceTimer,
  FarmDevices,
  FaultQuery,
  FaultWarning,
  MeasurementException,
  NamedDevice,
  TimedDevice,
} from '@/network/http/farm-api/tower/workbench.types'
import type { Page, PageAndSize, Paging, Period } from '@/network/http/farm-api/types'
import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import type { SearchKey, SearchOptions } from '@/page-kit'
import { usePage, type Link, type Query } from '@/runtime'

type Answer<Data = unknown> = Promise<FarmResult<Data>>
type RepeatableAnswer = Promise<RepeatableResult>

/** All that the workbench pages know of a device family. */
export interface Workbench {
  /** What a device is called: "料塔", "筒仓". */
  noun: string
  devices(paging: Paging): Answer<DevicePage<DeviceRecord>>

  overview: {
    load(): Answer<DeviceOverview>
    /** The label and the figure of what a farm has used. */
    usage(farm: FarmDevices): [label: string, tonnes: string | number]
    sameFarmText: string
    /** Without it the platform's own message is shown. */
    switchedText?: string
    /** How many pages close after a farm switch. */
    backAfterSwitch: number
  }

  faults: {
    /** Sends the query with the family's `deviceType`. */
    load(query: FaultQuery): Answer<Page<FaultWarning>>
    pageSize: number
    /** The search sheet: a period, and the device's name under the key `name`. */
    search: SearchOptions<SearchKey<FaultQuery>>
  }

  exceptions: {
    load(query: Paging & Required<Period>): Answer<Page<MeasurementException>>
    startFirstText: string
    /** Refuses an end before the start. Without it such a period is sent as chosen. */
    reversedText?: string
  }

  afterSales: {
    send(request: AfterSalesRequest): Answer
    /** What exchanging the control box entails. */
    controlBoxHint: string
    /** Without it the platform's own message is shown. */
    sentText?: string
  }

  timePoints: {
    /** The form's address, with whatever names the family there. */
    form: Link
    list(): Answer<Page<DeviceTimer>>
    one(id: Id): Answer<DeviceTimer>
    linked(query: { id: Id }): Answer<TimedDevice[]>
    choices(query: PageAndSize): Answer<Page<NamedDevice>>
    create(point: Omit<DeviceTimer, 'id'>): Answer
    update(point: DeviceTimer): Answer
    toggle(point: DeviceTimer): RepeatableAnswer
    remove(id: Id): RepeatableAnswer
    doneText(action: '启用' | '禁用' | '删除'): string
  }
}

/** The route props of a workbench page. One route may serve several families, told apart by its query. */
export interface WorkbenchProps {
  workbenchOf: (query: Query) => Workbench
}

export const useWorkbench = ({ workbenchOf }: WorkbenchProps) => workbenchOf(usePage().query)
