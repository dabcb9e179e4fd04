import type { Id } from '@/common/values'
import { deleteAt, get, getAt, post, putAt } from './operations'
import type { FarmTreeNode } from './organisation.types'

export default {
  /** Company tree of the organisation. */
  getCompanyTree: get('/api/company/tree'),
  /** Roles that a person of the company can be given. Sends `companyId`. */
  getRoleList: get('/api/system/role/available'),
  /**
   * Company and farm tree for pickers. Sends `havePermission` = true, and `companyId` where a company is
   * chosen.
   */
  getFarmTree: get<FarmTreeNode[], { companyId?: Id }>('/api/farm/v1/tree', { havePermission: true }),
  /**
   * Page of persons (staff list, invitation review list). Sends `page`, `size`, `companyId`, `loginName`,
   * `realName`, `phone`, `searchCurLevel`, `auditStatusList`.
   */
  getListPerson: get('/api/system/users'),
  /**
   * Add a person. Sends `companyId`, `farmIds`, `loginName`, `nickName`, `phone`, `realName`, `roleIds`,
   * `status`, `password`.
   */
  addPerson: post('/api/system/user'),
  /** Save a person. Sends the record without `id`. */
  editPerson: putAt('/api/system/user/'),
  /** One person. */
  deatilPerson: getAt('/api/system/user/'),
  /** Delete a person. */
  deletePerson: deleteAt('/api/system/user/'),
  /** Reset a person's password. */
  resetPass: putAt('/api/system/user/resetPass/'),
  /**
   * Save the company's invitation settings. Sends `id`, `type`, `auditUser`, `expireTime`, `farmIds`,
   * `inviteToken`.
   */
  invitationConfigSave: post('/api/inviteUserConfig/save'),
  /** Invitation settings (invitation page). Sends `id`, `type` = 1. */
  getInvitationConfig: get('/api/inviteUserConfig', { type: 1 }),
  /**
   * Approve or reject persons who applied through an invitation. Sends `userIds`, `auditStatus`,
   * `auditSuggestion`.
   */
  invitationAudit: post('/api/system/user/audit'),
  /**
   * Page of companies. Sends `page`, `size`, `companyId`, `name`, `contactName`, `phone`,
   * `searchCurLevel`.
   */
  getListCompany: get('/api/company'),
  /**
   * Add a company. Sends `parentId`, `parentCompanyNames`, `name`, `contactName`, `phone`, `provinceId`,
   * `cityId`, `areaId`, `address`, `enabled`, `remark`, `authData`, `flag`, `region`.
   */
  addCompany: post('/api/company'),
  /** Save a company. Sends the record without `id`. */
  editCompany: putAt('/api/company/'),
  /** One company. */
  deatilCompany: getAt('/api/company/'),
  /** Delete a company. */
  deleteCompany: deleteAt('/api/company/'),
  /** Page of farms. Sends `page`, `size`, `companyId`, `name`, `searchCurLevel`. */
  getListFarm: get('/api/farm'),
  /**
   * Add a farm. Sends `companyId`, `companyName`, `name`, `facilityType`, `type`, `level`, `pigTypeId`,
   * `pigTypeName`, `principalId`, `provinceId`, `cityId`, `address`, `latitude`, `longitude`,
   * `scopeLimit`, `distance`, `remark`.
   */
  addFarm: post('/api/farm'),
  /** Save a farm. Sends the record without `id`. */
  editFarm: putAt('/api/farm/'),
  /** One farm. */
  deatilFarm: getAt('/api/farm/'),
  /** Delete a farm (after `checkPsw`). */
  deleteFarm: deleteAt('/api/farm/'),
  /** Page of roles. Sends `page`, `size`, `companyId`, `roleName`, `searchCurLevel`. */
  getListRole: get('/api/system/roles'),
  /** Add a role. Sends `companyId`, `companyName`, `roleName`, `remark`, `menuIds`, `appPageIds`. */
  addRole: post('/api/system/role'),
  /** Save a role. Sends the record without `id`. */
  editRole: putAt('/api/system/role/'),
  /** One role. */
  deatilRole: getAt('/api/system/role/'),
  /** Delete a role. */
  deleteRole: deleteAt('/api/system/role/'),
  /** Web menu tree that a role can grant. Sends `type` = 0. */
  getWebMenuList: get('/api/system/menu/available', { type: 0 }),
  /** App page tree that a role can grant. Sends `isInner` = false, `visible` = 1. */
  getAppMenuList: get('/api/appPage/tree', { isInner: false, visible: 1 }),
}
