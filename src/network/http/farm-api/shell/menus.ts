import type { Id } from '@/common/values'
import { fixed, get, put, repeatable } from '../operations'
import type { FarmTreeNode } from '../organisation.types'

export type ModuleFigure = 'machineTotal' | 'onLineTotal' | 'pigTotal' | 'velMarGranaryTotal' | 'feederTotal'

/** A module of the home grid, with its figures for the current farm. */
export interface HomeModuleRecord extends Partial<Record<ModuleFigure, number | null>> {
  id: Id
  menuTypeName: string
  /** The user has subscribed to it. */
  subIf: boolean
  /** 1 when the user may open it. */
  proPermission: number
}

/** A group, a sub-group or, with `ext`, a module. */
export interface ModuleNode {
  id: string
  name: string
  children?: ModuleNode[] | null
  ext?: { id: Id; subIf: boolean } | null
}

export interface OrderedModule {
  typeId: Id
  menuTypeName: string
  /** Names the module's picture. */
  menuTypeKey?: string | null
}

export interface FarmEntry {
  farmId: Id
  farmName: string
}

export default {
  /** The user's subscribed home modules with their permission flags (home grid). */
  getMySubMenu: get<HomeModuleRecord[]>('/api/menu/my-sub-menu'),
  /** All home modules in groups, each with a subscribed flag (module configuration). */
  getMenuConfig: get<ModuleNode[]>('/api/menu/group/my-sub-menu'),
  /**
   * Save the subscribed modules (module configuration; removal from the home grid). Sends a list: ids of
   * the subscribed modules.
   */
  changeSubMenu: put<unknown, Id[]>('/api/menu/change-sub-menu'),
  /** Recently used farms (farm switcher). */
  getCommonUseFarms: get<FarmEntry[]>('/api/user/commonUseFarms'),
  /** Companies with the farms whose name matches (farm switcher search). */
  getCompanyAndFarms: get<FarmEntry[], { farmName: string }>('/api/user/companyAndFarms'),
  /** Clear the recently used farms. */
  doCleanCommonUseFarms: repeatable.post<unknown>('/api/user/cleanCommonUseFarms'),
  /** Subscribed modules in display order (module sort page). */
  getMenuSortList: get<OrderedModule[]>('/api/menu/orderList'),
  /** Save the module order. Sends a list: module type ids in display order. */
  saveMenuSortList: repeatable.post<unknown, Id[]>('/api/menu/saveOrderNum'),
  /** Company and farm tree with permission flags (farm switcher tree). */
  getCompanyAndFarmsTreeNew: get<FarmTreeNode[]>('/api/farm/v1/tree', fixed({ havePermission: true })),
  /** Record one page visit. */
  pageVisitDurationSave: repeatable.post<
    unknown,
    { clientType: string; pageName?: string; startTime: string; endTime: string }
  >('/api/page-visit-duration/save'),
}
