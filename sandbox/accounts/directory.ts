// The companies, farms and people that every stand-in server knows.
import type { UserRoleType } from '@/network/http/farm-api/shell/account'
import { defineState } from '../core/world'
import { ALL_PERMISSIONS } from './permission-codes'

export interface Company {
  id: number
  parentId: number | null
  name: string
}

export interface Farm {
  id: number
  companyId: number
  name: string
  facilityType: 'PIG_FARM' | 'FEED_FACTORY' | 'CARRIER'
  /** A code of `FARM_TYPE`. */
  type: number
  pigTypeName: string
}

export interface Account {
  id: number
  loginName: string
  /** Empty until the user has set one. */
  password: string
  realName: string
  nickName: string
  avatar: string
  phone: string
  userRoleType: UserRoleType
  companyId: number
  farmIds: number[]
  currentFarmId: number
  permissions: string[]
  resourceType: string
  /** The account has to be completed before the farm platform serves it. */
  incomplete?: boolean
}

export const PASSWORD = 'demo12345'
export const COMPANY = { group: 1, branch: 2, customerFirm: 3 }
export const FARM = { breeding: 1, fattening: 2, branch: 3, customerFirm: 4 }

const pigFarm = (id: number, companyId: number, name: string, type: number): Farm => ({
  id,
  companyId,
  name,
  type,
  facilityType: 'PIG_FARM',
  pigTypeName: '杜长大',
})

const account = (id: number, loginName: string, realName: string, rest: Partial<Account> = {}): Account => ({
  id,
  loginName,
  password: PASSWORD,
  realName,
  nickName: realName,
  avatar: '',
  phone: `1380000${String(id).padStart(4, '0')}`,
  userRoleType: 'COMMON_USER',
  companyId: COMPANY.group,
  farmIds: [FARM.breeding, FARM.fattening, FARM.branch],
  currentFarmId: FARM.breeding,
  permissions: [...ALL_PERMISSIONS],
  resourceType: '',
  ...rest,
})

export const directory = defineState(() => ({
  companies: [
    { id: COMPANY.group, parentId: null, name: '青禾牧业有限公司' },
    { id: COMPANY.branch, parentId: COMPANY.group, name: '青禾牧业南阳分公司' },
    { id: COMPANY.customerFirm, parentId: null, name: '丰泽农牧有限公司' },
  ] as Company[],
  farms: [
    pigFarm(FARM.breeding, COMPANY.group, '青禾一号种猪场', 1),
    pigFarm(FARM.fattening, COMPANY.group, '青禾二号育肥场', 4),
    pigFarm(FARM.branch, COMPANY.branch, '南阳白河养殖场', 3),
    pigFarm(FARM.customerFirm, COMPANY.customerFirm, '丰泽示范猪场', 1),
  ],
  accounts: [
    account(1, 'demo', '王建国', { userRoleType: 'COMPANY_ADMIN' }),
    account(2, 'newadmin', '李晓梅', { userRoleType: 'COMPANY_ADMIN' }),
    account(3, 'worker', '张大勇', {
      farmIds: [FARM.breeding],
      permissions: [
        'produce_workbenches',
        'produce_zzda',
        'produce_pz',
        'produce_pz_record',
        'tower_inventory_measure',
      ],
    }),
    account(4, 'partner', '陈立新', {
      userRoleType: 'COMPANY_ADMIN',
      resourceType: 'QZ',
      companyId: COMPANY.customerFirm,
      farmIds: [FARM.customerFirm],
      currentFarmId: FARM.customerFirm,
    }),
    account(5, 'newcomer', '赵小川', { userRoleType: 'COMPANY_ADMIN', password: '', incomplete: true }),
    account(6, 'internal', '刘海涛', { userRoleType: 'INTERNAL_USER' }),
  ],
}))
