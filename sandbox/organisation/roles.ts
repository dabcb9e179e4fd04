/*
 * Numbers the app's pages and the web menus, builds the starting roles from those ids, and works
 * out which permission codes an account's roles give it. Both trees are numbered once, when the
 * module loads, and a role stores nothing but ids from them. `applyRoles` goes the other way, from
 * role to page id to pattern to code. What it writes on the account is a copy, so a later change
 * to a role reaches the account only when `applyRoles` runs for it again.
 */
import type { Id } from '@/common/values'
import type * as Platform from '@/network/http/farm-api/organisation.types'
import { COMPANY, ROLE, type Account } from '../accounts/directory'
import { ALL_PERMISSIONS } from '../accounts/permission-codes'
import { defineState, type World } from '../core/world'

/** The app's pages by module. A permission code belongs to the first page whose pattern it fits. */
const APP_PAGES: Record<string, Record<string, RegExp>> = {
  生产管理: {
    工作台: /^produce_(workbenches|zzda|pz|pz_record)$/,
    数据汇总: /^produce_(data_summary|chart_|\w+_wait$)/,
    报表: /^produce_(\w*report|statistics|\w+_rate$|sow_prod|parity|between|profit)/,
    仔猪与肥猪: /^produce_(suckling|nursery|fat)_/,
    物资与防疫: /^produce_(material|immune|epidemic|bio)_/,
    种猪: /^produce_/,
  },
  料塔: {
    料塔概况: /^tower_(overview|info_card)/,
    库存测量: /^tower_inventory_measure$/,
    料塔测量: /^tower_\w+_measure/,
    料塔设置: /^tower_/,
  },
  料塔Pro: { 开关盖: /^sk_tower_\w+_lids/, 测量与设置: /^sk_tower_/ },
  筒仓: { 筒仓测量: /^dr_granary_\w+_measure/, 筒仓设置: /^dr_granary_/ },
}

const WEB_MENUS = {
  生产管理: ['种猪档案', '生产记录', '生产报表'],
  设备管理: ['料塔管理', '筒仓管理', '饲喂器管理'],
  系统管理: ['场地管理', '角色管理', '员工管理'],
}

/** A group is numbered by the hundred, and its entries after it. */
const numbered = (groups: [string, string[]][], start: number) =>
  groups.map(([name, entries], index) => {
    // Ids follow position: with a start of 100, 设备管理 is 200 and its second entry 筒仓管理 is 202.
    // Inserting a group or an entry renumbers those after it, and a hundredth entry would take the
    // next group's id.
    const id = start + index * 100
    return { id, name, children: entries.map((entry, position) => ({ id: id + position + 1, name: entry })) }
  })

export const appPages = numbered(
  Object.entries(APP_PAGES).map(([name, pages]) => [name, Object.keys(pages)]),
  1000,
)

export const webMenus: Platform.WebMenuNode[] = numbered(Object.entries(WEB_MENUS), 100).map(
  ({ id, name, children }) => ({
    id,
    menuName: name,
    children: children.map((child) => ({ id: child.id, menuName: child.name })),
  }),
)

/**
 * The ids of groups and of their entries end up in one flat list, each group before its own
 * entries.
 */
const idsOf = (groups: { id: Id; children?: { id: Id }[] | null }[]) =>
  groups.flatMap(({ id, children }) => [id, ...(children ?? []).map((child) => child.id)])

export interface Role extends Platform.Role {
  id: number
  companyId: number
}

/**
 * Gives page ids without their group's id: 工作台 and 库存测量 yield 1001 and 1102.
 */
const pagesNamed = (...names: string[]) =>
  appPages.flatMap(({ children }) => children.filter(({ name }) => names.includes(name)).map(({ id }) => id))

/** A role that holds the first so many groups of both trees. */
const role = (id: number, roleName: string, remark: string, groups: number): Role => ({
  id,
  companyId: COMPANY.group,
  roleName,
  remark,
  menuIds: idsOf(webMenus.slice(0, groups)),
  appPageIds: idsOf(appPages.slice(0, groups)),
  canDel: id === ROLE.administrator ? 0 : 1,
})

/**
 * The last argument counts groups from the top of both trees: 2 gives 生产管理 with 设备管理 on the web,
 * and 生产管理 with 料塔 in the app. `Infinity` takes every group.
 */
export const roles = defineState(() => [
  role(ROLE.administrator, '公司管理员', '系统内置角色，拥有全部权限', Infinity),
  role(ROLE.manager, '场长', '负责全场生产与设备', 2),
  // These pages hold the permissions that `worker` begins with.
  { ...role(ROLE.keeper, '饲养员', '日常饲喂与生产记录', 1), appPageIds: pagesNamed('工作台', '库存测量') },
  role(ROLE.vet, '兽医', '免疫、防治与生物安全', 1),
])

/** Gives the account the permission codes of the app pages that its roles hold. */
export function applyRoles(world: World, account: Account) {
  // An account without `roleIds` matches no role and so ends with no permissions.
  const granted = roles(world)
    .filter(({ id }) => account.roleIds?.includes(id))
    .flatMap(({ appPageIds }) => appPageIds ?? [])
  // The pages stay in table order, because `find` below stops at the first fit:
  // `tower_inventory_measure` goes to 库存测量 although the pattern of 料塔测量 fits it too.
  const pages = appPages.flatMap(({ name: module, children }) =>
    children.map(({ id, name }) => ({ id, codes: APP_PAGES[module]?.[name] })),
  )
  // A code that fits no page is looked up as 0, an id that `numbered` does not give out here, so
  // the roles built above do not grant it.
  account.permissions = ALL_PERMISSIONS.filter((code) =>
    granted.includes(pages.find(({ codes }) => codes?.test(code))?.id ?? 0),
  )
}
