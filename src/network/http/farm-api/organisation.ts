import type { Id } from '@/common/values'
import { deleteAt, get, getAt, post, putAt } from './operations'
import type {
  Audit,
  Company,
  Farm,
  FarmTreeNode,
  InviteUserConfig,
  NamedNode,
  OrganisationQuery,
  Person,
  PersonQuery,
  Role,
  WebMenuNode,
} from './organisation.types'
import type { Page } from './types'

export default {
  /** Company tree of the organisation. */
  getCompanyTree: get<NamedNode[]>('/api/company/tree'),
  /** Roles that a person of the company can be given. Sends `companyId`. */
  getRoleList: get<{ id: Id; roleName: string }[], { companyId: Id }>('/api/system/role/available'),
  /**
   * Company and farm tree for pickers. Sends `havePermission` = true, and `companyId` where a company is
   * chosen.
   */
  getFarmTree: get<FarmTreeNode[], { companyId?: Id }>('/api/farm/v1/tree', { havePermission: true }),
  /**
   * Page of persons (staff list, invitation review list). Sends `page`, `size`, `companyId`, `loginName`,
   * `realName`, `phone`, `searchCurLevel`, `auditStatusList`.
   */
  getListPerson: get<Page<Person>, PersonQuery>('/api/system/users'),
  /**
   * Add a person. Sends `companyId`, `farmIds`, `loginName`, `nickName`, `phone`, `realName`, `roleIds`,
   * `status`, `password`.
   */
  addPerson: post<unknown, Person>('/api/system/user'),
  /** Save a person. Sends the record without `id`. */
  editPerson: putAt<unknown, Person>('/api/system/user/'),
  /** One person. */
  deatilPerson: getAt<Person>('/api/system/user/'),
  /** Delete a person. */
  deletePerson: deleteAt('/api/system/user/'),
  /** Reset a person's password. */
  resetPass: putAt('/api/system/user/resetPass/'),
  /**
   * Save the company's invitation settings. Sends `id`, `type`, `auditUser`, `expireTime`, `farmIds`,
   * `inviteToken`.
   */
  invitationConfigSave: post<unknown, InviteUserConfig & { type: 1 }>('/api/inviteUserConfig/save'),
  /** Invitation settings (invitation page). Sends `id`, `type` = 1. */
  getInvitationConfig: get<InviteUserConfig, { id: Id }>('/api/inviteUserConfig', { type: 1 }),
  /**
   * Approve or reject persons who applied through an invitation. Sends `userIds`, `auditStatus`,
   * `auditSuggestion`.
   */
  invitationAudit: post<unknown, Audit>('/api/system/user/audit'),
  /**
   * Page of companies. Sends `page`, `size`, `companyId`, `name`, `contactName`, `phone`,
   * `searchCurLevel`.
   */
  getListCompany: get<Page<Company>, OrganisationQuery>('/api/company'),
  /**
   * Add a company. Sends `parentId`, `parentCompanyNames`, `name`, `contactName`, `phone`, `provinceId`,
   * `cityId`, `areaId`, `address`, `enabled`, `remark`, `authData`, `flag`, `region`.
   */
  addCompany: post<unknown, Company>('/api/company'),
  /** Save a company. Sends the record without `id`. */
  editCompany: putAt<unknown, Company>('/api/company/'),
  /** One company. */
  deatilCompany: getAt<Company>('/api/company/'),
  /** Delete a company. */
  deleteCompany: deleteAt('/api/company/'),
  /** Page of farms. Sends `page`, `size`, `companyId`, `name`, `searchCurLevel`. */
  getListFarm: get<Page<Farm>, OrganisationQuery>('/api/farm'),
  /**
   * Add a farm. Sends `companyId`, `companyName`, `name`, `facilityType`, `type`, `level`, `pigTypeId`,
   * `pigTypeName`, `principalId`, `provinceId`, `cityId`, `address`, `latitude`, `longitude`,
   * `scopeLimit`, `distance`, `remark`.
   */
  addFarm: post<unknown, Farm>('/api/farm'),
  /** Save a farm. Sends the record without `id`. */
  editFarm: putAt<unknown, Farm>('/api/farm/'),
  /** One farm. */
  deatilFarm: getAt<Farm>('/api/farm/'),
  /** Delete a farm (after `checkPsw`). */
  deleteFarm: deleteAt('/api/farm/'),
  /** Page of roles. Sends `page`, `size`, `companyId`, `roleName`, `searchCurLevel`. */
  getListRole: get<Page<Role>, OrganisationQuery>('/api/system/roles'),
  /** Add a role. Sends `companyId`, `companyName`, `roleName`, `remark`, `menuIds`, `appPageIds`. */
  addRole: post<unknown, Role>('/api/system/role'),
  /** Save a role. Sends the record without `id`. */
  editRole: putAt<unknown, Role>('/api/system/role/'),
  /** One role. */
  deatilRole: getAt<Role>('/api/system/role/'),
  /** Delete a role. */
  deleteRole: deleteAt('/api/system/role/'),
  /** Web menu tree that a role can grant. Sends `type` = 0. */
  getWebMenuList: get<WebMenuNode[]>('/api/system/menu/available', { type: 0 }),
  /** App page tree that a role can grant. Sends `isInner` = false, `visible` = 1. */
  getAppMenuList: get<NamedNode[]>('/api/appPage/tree', { isInner: false, visible: 1 }),
}
