import { get, post, put } from '../operations'

export default {
  /** The user's subscribed home modules with their permission flags (home grid). */
  getMySubMenu: get('/api/menu/my-sub-menu'),
  /** All home modules in groups, each with a subscribed flag (module configuration). */
  getMenuConfig: get('/api/menu/group/my-sub-menu'),
  /**
   * Save the subscribed modules (module configuration; removal from the home grid). Sends a list: ids of
   * the subscribed modules.
   */
  changeSubMenu: put('/api/menu/change-sub-menu'),
  /** Recently used farms (farm switcher). */
  getCommonUseFarms: get('/api/user/commonUseFarms'),
  /** Companies with the farms whose name matches (farm switcher search). Sends `farmName`. */
  getCompanyAndFarms: get('/api/user/companyAndFarms'),
  /** Clear the recently used farms. */
  doCleanCommonUseFarms: post('/api/user/cleanCommonUseFarms'),
  /** Subscribed modules in display order (module sort page). */
  getMenuSortList: get('/api/menu/orderList'),
  /** Save the module order. Sends a list: module type ids in display order. */
  saveMenuSortList: post('/api/menu/saveOrderNum'),
  /** Company and farm tree with permission flags (farm switcher tree). Sends `havePermission` = true. */
  getCompanyAndFarmsTreeNew: get('/api/farm/v1/tree', { havePermission: true }),
  /** Record one page visit. Sends `clientType`, `pageName`, `startTime`, `endTime`. */
  pageVisitDurationSave: post('/api/page-visit-duration/save'),
}
