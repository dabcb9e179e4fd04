/*
 * Holds the home pages of four modules as data: a title, coloured cards, and entries that open a
 * page when tapped. `entry` keeps the path and query in its `open` closure; `report` and
 * `toVehicles` build on it with one fixed path each. Nothing is navigated while the table is
 * built, since `navigateTo` runs only inside `open`. The home routes refer to a home by its key in
 * `HOMES`.
 */
import type { Component } from 'vue'
import IconPerson from '~icons/mdi/account-outline'
import IconBarn from '~icons/mdi/barn'
import IconPlan from '~icons/mdi/calendar-check-outline'
import IconWash from '~icons/mdi/car-wash'
import IconCertificate from '~icons/mdi/certificate-outline'
import IconSales from '~icons/mdi/chart-line'
import IconDeaths from '~icons/mdi/chart-timeline-variant'
import IconReview from '~icons/mdi/clipboard-check-outline'
import IconRecord from '~icons/mdi/clipboard-text-outline'
import IconDoor from '~icons/mdi/door-open'
import IconDeath from '~icons/mdi/file-cancel-outline'
import IconDocument from '~icons/mdi/file-document-outline'
import IconFarmers from '~icons/mdi/home-account'
import IconNeedle from '~icons/mdi/needle'
import IconGoods from '~icons/mdi/package-variant'
import IconPig from '~icons/mdi/pig-variant-outline'
import IconScale from '~icons/mdi/scale'
import IconCleared from '~icons/mdi/shield-check-outline'
import IconSpray from '~icons/mdi/spray-bottle'
import IconTruck from '~icons/mdi/truck-outline'
import { PALETTE } from '@/common/palette'
import { farmApi } from '@/network/http/farm-api'
import { navigateTo, type PagePath, type QueryInput } from '@/runtime'

interface HomeEntry {
  name: string
  icon: Component
  /**
   * Gives back whatever `navigateTo` returns, or null for an entry without a path, so a caller can
   * await either.
   */
  open(): unknown
}

export interface Home {
  title: string
  cards: { title: string; color: string; entries: HomeEntry[] }[]
  /**
   * Of the four homes only `contractFarming` sets it, so a caller has to allow for its absence.
   */
  onLoad?(): unknown
}

/** Without a path, a tap on the entry does nothing. */
const entry = (name: string, path: PagePath | null, icon: Component, query?: QueryInput): HomeEntry => ({
  name,
  icon,
  // With a null path, as for 人员检测, the `&&` stops before `navigateTo`. Otherwise the query goes
  // along, and is undefined for an entry that was given none.
  open: () => path && navigateTo(path, query),
})
/**
 * Four entries share the report page and differ only in name, icon and query. 猪只死亡 passes type 2,
 * and `reportOf` holds 养户猪只死亡明细 under the key '2'. The numbers here and the keys there have to
 * stay in step, because an unlisted type falls back to a general report instead of failing.
 */
const report = (name: string, type: number, icon: Component) =>
  entry(name, '/pig-feed/pages/report-query/index', icon, { type })
/**
 * Every entry made here opens the vehicle list, whatever its name says, and no query tells that
 * page which one was tapped.
 */
const toVehicles = (name: string, icon: Component) =>
  entry(name, '/biosecurity/pages/info-register/index', icon)

/**
 * `satisfies` checks each home against `Home` but keeps the exact keys and shapes, so `onLoad` is
 * known only on the home that has it. Code that handles a home by a variable name has to treat it
 * as a `Home` first.
 */
export const HOMES = {
  materials: {
    title: '物资管理',
    cards: [
      {
        title: '物资入库',
        color: PALETTE.orange,
        entries: [entry('采购入库', '/materials/pages/purchase_inventory/index', IconGoods)],
      },
    ],
  },
  contractFarming: {
    title: '猪业代养',
    // The request is made when `onLoad` runs, not when the module is imported, and its result goes
    // back to the caller.
    onLoad: () => farmApi.getDormIdk(),
    cards: [
      {
        title: '代养管理',
        color: PALETTE.orange,
        entries: [
          entry('养户管理', '/pig-feed/pages/farm-manage/index', IconFarmers),
          entry('死亡记录', '/pig-feed/pages/died-record/index', IconDeath),
        ],
      },
      {
        title: '免疫项目',
        color: PALETTE.green,
        entries: [
          entry('免疫项目', '/pig-feed/pages/immune/index', IconNeedle),
          entry('免疫计划', '/pig-feed/pages/immune-plan/index', IconPlan),
          entry('免疫记录', '/pig-feed/pages/immune-record/index', IconRecord),
          entry('免疫记录审核', '/pig-feed/pages/immune-review/index', IconReview),
        ],
      },
      {
        title: '报表查询',
        color: PALETTE.blue,
        entries: [
          report('猪只统计', 0, IconPig),
          report('领用统计', 1, IconGoods),
          report('猪只死亡', 2, IconDeaths),
          report('销售汇总', 3, IconSales),
        ],
      },
      {
        title: '变动管理',
        color: PALETTE.violet,
        entries: [
          entry('称重单', '/pig-feed/pages/change-management/weighing-sheet', IconScale),
          entry('称重单审核', '/pig-feed/pages/change-management/weighing-sheet-review', IconReview),
        ],
      },
    ],
  },
  biosecurity: {
    title: '生物安全',
    cards: [
      {
        title: '车辆管理',
        color: PALETTE.orange,
        entries: [
          toVehicles('信息登记', IconRecord),
          entry('清洗合格证', '/biosecurity/pages/clean-certificate/index', IconWash),
          toVehicles('消毒合格证', IconSpray),
          toVehicles('检测合格证', IconReview),
        ],
      },
      {
        title: '送检管理',
        color: PALETTE.green,
        entries: [
          toVehicles('人员送检单', IconPerson),
          toVehicles('车辆送检单', IconTruck),
          toVehicles('环境送检单', IconBarn),
          toVehicles('物品送检单', IconGoods),
          toVehicles('猪只送检单', IconPig),
        ],
      },
      {
        title: '人员入场管理',
        color: PALETTE.blue,
        entries: [
          toVehicles('进入隔离', IconDoor),
          toVehicles('隔离合格证', IconCleared),
          toVehicles('', IconDocument),
        ],
      },
      {
        title: '报表管理',
        color: PALETTE.slate,
        entries: [
          entry('人员检测', null, IconPerson),
          entry('车辆检测', null, IconTruck),
          entry('合格证开具', null, IconCertificate),
        ],
      },
    ],
  },
  selfManaged: {
    title: '自营场管理',
    cards: [
      {
        title: '变动管理',
        color: PALETTE.violet,
        entries: [
          entry('称重单', '/self-managed/pages/weighing-sheet/index', IconScale),
          entry('称重单审核', '/self-managed/pages/weighing-sheet-review/index', IconReview),
        ],
      },
    ],
  },
} satisfies Record<string, Home>
