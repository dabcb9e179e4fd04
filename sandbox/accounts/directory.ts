// The companies, farms and people that every stand-in server knows.
import type { UserRoleType } from '@/network/http/farm-api/shell/account'
import type * as Platform from '@/network/http/farm-api/organisation.types'
import { defineState } from '../core/world'
import { ALL_PERMISSIONS } from './permission-codes'

/**
 * A company without a parent counts as its own root in the login record.
 */
export interface Company extends Platform.Company {
  id: number
  parentId: number | null
  name: string
}

/**
 * Pig farms, feed factories and carriers share one list and one run of ids, told apart by
 * `facilityType`.
 */
export interface Farm extends Platform.Farm {
  id: number
  companyId: number
  name: string
  facilityType: 'PIG_FARM' | 'FEED_FACTORY' | 'CARRIER'
  /** A code of `FARM_TYPE`. */
  type: number
  pigTypeName: string
}

/**
 * Sessions, bindings and push subscriptions refer to the account object itself, so change an
 * account in place; a copy would not be recognised as the same person. `currentFarmId` should be
 * one of `farmIds`, as switching farms demands.
 */
export interface Account {
  id: number
  loginName: string
  /** Empty until the user has set one. */
  password: string
  realName: string
  nickName: string
  avatar: string
  sex?: number
  birthday?: string
  phone: string
  userRoleType: UserRoleType
  companyId: number
  farmIds: number[]
  currentFarmId: number
  permissions: string[]
  resourceType: string
  roleIds?: number[]
  /** Switched off by an administrator. */
  disabled?: boolean
  /** The account has to be completed before the farm platform serves it. */
  incomplete?: boolean
}

export const PASSWORD = 'demo12345'
/**
 * Ids that farms and accounts refer to through `companyId`. The branch is the one company here
 * with a parent, the group.
 */
export const COMPANY = { group: 1, branch: 2, customerFirm: 3, feedMaker: 11, haulier: 12 }
export const FARM = {
  breeding: 1,
  fattening: 2,
  branch: 3,
  customerFirm: 4,
  feedFactory: 11,
  fleet: 12,
  secondFleet: 13,
}

/**
 * Each account made below without its own list of permissions is an administrator, unless its role
 * is given outright.
 */
export const ROLE = { administrator: 1, manager: 2, keeper: 3, vet: 4 }

const NANYANG = { provinceId: 410000, cityId: 411300 }

/**
 * Fills in what the companies have in common. The house number comes from the id, so company 11 is
 * at number 616.
 */
const company = (
  id: number,
  parentId: number | null,
  name: string,
  contactName: string,
  phone: string,
): Company => ({
  id,
  parentId,
  name,
  contactName,
  phone,
  ...NANYANG,
  areaId: 411303,
  address: `中州西路${id * 56}号`,
  enabled: true,
  authData: [{ moduleId: 33, enabled: true }],
})

/** The first farm lies where the simulated phone is, and each further one some kilometres on. */
const pigFarm = (id: number, companyId: number, name: string, type: number): Farm => ({
  id,
  companyId,
  name,
  type,
  facilityType: 'PIG_FARM',
  pigTypeName: '杜长大',
  level: 4,
  principalId: companyId === COMPANY.customerFirm ? 4 : 1,
  ...NANYANG,
  address: `卧龙区青华镇青禾路${id}号`,
  latitude: 32.9012 + (id - 1) * 0.05,
  longitude: 112.3368,
  scopeLimit: 0,
})

/**
 * Builds an account from defaults, and `rest` comes last so that it overrides them. The phone
 * follows from the id: 31 gives 13800000031. Giving `permissions` makes the account a keeper, as
 * for "worker", but an explicit `roleIds` beats that choice. The permission list is copied, so
 * changing one account's list leaves the others alone.
 */
export const account = (
  id: number,
  loginName: string,
  realName: string,
  rest: Partial<Account> = {},
): Account => ({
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
  roleIds: [rest.permissions ? ROLE.keeper : ROLE.administrator],
  ...rest,
})

/**
 * Starts from a pig farm and replaces its facility type and principal. Type 4, the pig type and
 * the position rule remain, so id 11 lies at latitude 32.9012 + 10 * 0.05 = 33.4012.
 */
const logisticsPlace = (
  id: number,
  companyId: number,
  name: string,
  facilityType: Farm['facilityType'],
  principalId: number,
): Farm => ({
  ...pigFarm(id, companyId, name, 4),
  facilityType,
  principalId,
})

/**
 * Sets company, farms and current farm together, because the defaults of `account` would leave the
 * person at the group's farms.
 */
const worksAt = (companyId: number, farmId: number) => ({
  companyId,
  farmIds: [farmId],
  currentFarmId: farmId,
})

/**
 * The position in this list decides more than the name: the first is the branch's manager and the
 * fifth is switched off. The 18 names become ids 101 to 118 and logins "baihe1" to "baihe18", so
 * insert new ones at the end.
 */
const BRANCH_STAFF =
  '孙志强 周桂芳 吴永康 郑秀兰 冯国栋 许春燕 何建军 吕红霞 高俊峰 马丽娟 朱长江 胡玉梅 郭振华 林晓东 罗金凤 梁文斌 宋海燕 唐德明'.split(
    ' ',
  )

/**
 * Built inside a function so that each call makes fresh objects, since handlers change accounts in
 * place and signing up adds to the list. The records hang together by plain numbers: each farm's
 * principal is an account id, and each company's contact is an account whose phone, derived from
 * its id, is repeated here. Change both sides together.
 */
export const directory = defineState(() => ({
  companies: [
    company(COMPANY.group, null, '青禾牧业有限公司', '王建国', '13800000001'),
    company(COMPANY.branch, COMPANY.group, '青禾牧业南阳分公司', '李晓梅', '13800000002'),
    company(COMPANY.customerFirm, null, '丰泽农牧有限公司', '陈立新', '13800000004'),
    company(COMPANY.feedMaker, null, '金穗饲料有限公司', '韩雪', '13800000031'),
    company(COMPANY.haulier, null, '宛通物流有限公司', '杜鹏程', '13800000033'),
  ],
  farms: [
    pigFarm(FARM.breeding, COMPANY.group, '青禾一号种猪场', 1),
    pigFarm(FARM.fattening, COMPANY.group, '青禾二号育肥场', 4),
    pigFarm(FARM.branch, COMPANY.branch, '南阳白河养殖场', 3),
    pigFarm(FARM.customerFirm, COMPANY.customerFirm, '丰泽示范猪场', 1),
    logisticsPlace(FARM.feedFactory, COMPANY.feedMaker, '金穗饲料南阳厂', 'FEED_FACTORY', 31),
    logisticsPlace(FARM.fleet, COMPANY.haulier, '宛通散装料车队', 'CARRIER', 33),
    logisticsPlace(FARM.secondFleet, COMPANY.haulier, '宛通袋装料车队', 'CARRIER', 33),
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
    account(6, 'internal', '刘海涛', { userRoleType: 'INTERNAL_USER', farmIds: Object.values(FARM) }),
    account(31, 'feedclerk', '韩雪', worksAt(COMPANY.feedMaker, FARM.feedFactory)),
    account(32, 'driver', '曹卫东', worksAt(COMPANY.haulier, FARM.fleet)),
    account(33, 'authoriser', '杜鹏程', worksAt(COMPANY.haulier, FARM.fleet)),
    account(34, 'viewer', '袁静', worksAt(COMPANY.haulier, FARM.fleet)),
    account(35, 'driver2', '邓宝山', worksAt(COMPANY.haulier, FARM.fleet)),
    ...BRANCH_STAFF.map((realName, index) =>
      account(101 + index, `baihe${index + 1}`, realName, {
        companyId: COMPANY.branch,
        farmIds: [FARM.branch],
        currentFarmId: FARM.branch,
        roleIds: [index ? ROLE.keeper : ROLE.manager],
        disabled: index === 4,
      }),
    ),
  ],
}))
