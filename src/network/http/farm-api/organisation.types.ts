import type { Id } from '@/common/values'
import type { PageAndSize } from './types'

export interface NamedNode {
  id: Id
  name: string
  children?: this[] | null
}

/** A company, or one of its farms. */
export interface FarmTreeNode extends NamedNode {
  /** "1" marks a farm. */
  ext?: string
  disabled?: boolean
}

export interface WebMenuNode {
  id: Id
  menuName: string
  children?: WebMenuNode[] | null
}

export interface OrganisationQuery extends PageAndSize {
  companyId?: Id
  /** 1 for the company alone, 0 for the companies beneath it as well. */
  searchCurLevel?: number
}

/** What belongs to a company. A record that is being added has an empty id, or none. */
interface CompanyRecord {
  id?: Id
  companyId?: Id
  companyName?: string
}

export interface Company {
  id?: Id
  parentId?: Id | null
  parentCompanyNames?: string
  name?: string
  /** The company's administrator. Neither the name nor the phone can be changed later. */
  contactName?: string
  phone?: string
  provinceId?: Id
  cityId?: Id
  areaId?: Id
  region?: Id[]
  provinceName?: string
  cityName?: string
  areaName?: string
  address?: string
  enabled?: boolean | ''
  remark?: string
  authData?: { moduleId: number; enabled: boolean }[] | null
  flag?: boolean
}

export interface Farm extends CompanyRecord {
  name?: string
  /** A code of `FAC_TYPE`. */
  facilityType?: string
  /** A code of `FARM_TYPE`. */
  type?: Id
  /** A code of `FARM_SIZE`. */
  level?: Id
  principalId?: Id
  principal?: string
  provinceId?: Id
  cityId?: Id
  cityName?: string
  address?: string
  latitude?: number | string
  longitude?: number | string
  pigTypeId?: Id
  pigTypeName?: string
  /** 1 when tower lids may only be worked within `distance` metres of the farm. */
  scopeLimit?: number | string
  distance?: number | string
  remark?: string
}

/** Where a farm lies, and how near to it a phone must be to work its lids. */
export type FarmRange = Pick<Farm, 'longitude' | 'latitude' | 'distance' | 'scopeLimit'>

export interface Role extends CompanyRecord {
  roleName?: string
  remark?: string
  menuIds?: Id[] | null
  appPageIds?: Id[] | null
  /** 1 when the role may be edited and deleted. */
  canDel?: number
}

export interface Person extends CompanyRecord {
  loginName?: string
  password?: string
  realName?: string
  nickName?: string
  phone?: string
  roleIds?: Id[] | null
  /** The ticks of the farm tree, so fully ticked companies too. */
  farmIds?: Id[] | null
  /** A code of `PERSON_STATUS`. */
  status?: Id
}

export interface PersonQuery extends OrganisationQuery, Pick<Person, 'loginName' | 'realName' | 'phone'> {
  /** 0 asks for those who await approval. */
  auditStatusList?: number
}

export interface InviteUserConfig {
  id?: Id
  /** 1 when newcomers need approval. */
  auditUser?: number | string
  /** In minutes. */
  expireTime?: number | string | null
  farmIds?: Id[] | null
  inviteToken?: string | null
}

export interface Audit {
  /** 1 passes, 2 rejects. */
  auditStatus: 1 | 2
  auditSuggestion?: string
  userIds: Id[]
}

export type CompanyQuery = OrganisationQuery & Pick<Company, 'name' | 'contactName' | 'phone'>

export type FarmQuery = OrganisationQuery & Pick<Farm, 'name'>

export type RoleQuery = OrganisationQuery & Pick<Role, 'roleName'>
