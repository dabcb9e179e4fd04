import type { Id } from '@/common/values'
import { adding, deleteAt, fixed, get, getAt, post, putAt, repeatable } from './operations'
import type {
  Audit,
  Company,
  CompanyQuery,
  Farm,
  FarmQuery,
  FarmTreeNode,
  InviteUserConfig,
  NamedNode,
  Person,
  PersonQuery,
  Role,
  RoleQuery,
  WebMenuNode,
} from './organisation.types'
import type { Page } from './types'

export default {
  /** Company tree of the organisation. */
  getCompanyTree: get<NamedNode[]>('/api/company/tree'),
  /** Roles that a person of the company can be given. */
  getRoleList: get<{ id: Id; roleName: string }[], { companyId: Id }>('/api/system/role/available'),
  /**
   * Company and farm tree for pickers. Sends `havePermission` = true, and `companyId` where a company is
   * chosen.
   */
  getFarmTree: get<FarmTreeNode[], { companyId?: Id }>('/api/farm/v1/tree', fixed({ havePermission: true })),
  /** Page of persons (staff list, invitation review list). */
  getListPerson: get<Page<Person>, PersonQuery>('/api/system/users'),
  /** Add a person. */
  addPerson: post<unknown, Person>('/api/system/user'),
  /** Save a person. Sends the record without `id`. */
  editPerson: putAt<unknown, Person>('/api/system/user/'),
  /** One person. */
  deatilPerson: getAt<Person>('/api/system/user/'),
  /** Delete a person. */
  deletePerson: deleteAt('/api/system/user/'),
  /** Reset a person's password. */
  resetPass: adding.putAt<unknown>('/api/system/user/resetPass/'),
  /** Save the company's invitation settings. Each save makes a new link, and the old one dies. */
  invitationConfigSave: post<unknown, InviteUserConfig & { type: 1 }>('/api/inviteUserConfig/save'),
  /** Invitation settings (invitation page). */
  getInvitationConfig: get<InviteUserConfig, { id: Id }>('/api/inviteUserConfig', fixed({ type: 1 })),
  /** Approve or reject persons who applied through an invitation. */
  invitationAudit: repeatable.post<unknown, Audit>('/api/system/user/audit'),
  /** Page of companies. */
  getListCompany: get<Page<Company>, CompanyQuery>('/api/company'),
  /** Add a company. */
  addCompany: post<unknown, Company>('/api/company'),
  /** Save a company. Sends the record without `id`. */
  editCompany: putAt<unknown, Company>('/api/company/'),
  /** One company. */
  deatilCompany: getAt<Company>('/api/company/'),
  /** Delete a company. */
  deleteCompany: deleteAt('/api/company/'),
  /** Page of farms. */
  getListFarm: get<Page<Farm>, FarmQuery>('/api/farm'),
  /** Add a farm. */
  addFarm: post<unknown, Farm>('/api/farm'),
  /** Save a farm. Sends the record without `id`. */
  editFarm: putAt<unknown, Farm>('/api/farm/'),
  /** One farm. */
  deatilFarm: getAt<Farm>('/api/farm/'),
  /** Delete a farm (after `checkPsw`). */
  deleteFarm: deleteAt('/api/farm/'),
  /** Page of roles. */
  getListRole: get<Page<Role>, RoleQuery>('/api/system/roles'),
  /** Add a role. */
  addRole: post<unknown, Role>('/api/system/role'),
  /** Save a role. Sends the record without `id`. */
  editRole: putAt<unknown, Role>('/api/system/role/'),
  /** One role. */
  deatilRole: getAt<Role>('/api/system/role/'),
  /** Delete a role. */
  deleteRole: deleteAt('/api/system/role/'),
  /** Web menu tree that a role can grant. */
  getWebMenuList: get<WebMenuNode[]>('/api/system/menu/available', fixed({ type: 0 })),
  /** App page tree that a role can grant. */
  getAppMenuList: get<NamedNode[]>('/api/appPage/tree', fixed({ isInner: false, visible: 1 })),
}
