import type { Component } from 'vue'
import IconPlan from '~icons/mdi/calendar-check-outline'
import IconSales from '~icons/mdi/chart-line'
import IconDeaths from '~icons/mdi/chart-timeline-variant'
import IconReview from '~icons/mdi/clipboard-check-outline'
import IconRecord from '~icons/mdi/clipboard-text-outline'
import IconDeath from '~icons/mdi/file-cancel-outline'
import IconDocument from '~icons/mdi/file-document-outline'
import IconFarmers from '~icons/mdi/home-account'
import IconNeedle from '~icons/mdi/needle'
import IconGoods from '~icons/mdi/package-variant'
import IconPig from '~icons/mdi/pig-variant-outline'
import IconScale from '~icons/mdi/scale'
import { PALETTE } from '@/common/palette'
import { farmApi } from '@/network/http/farm-api'
import { navigateTo, type PagePath, type QueryInput } from '@/runtime'

interface HomeEntry {
  name: string
  icon: Component
  open(): unknown
}

export interface Home {
  title: string
  cards: { title: string; color: string; entries: HomeEntry[] }[]
  onLoad?(): unknown
}

/** Without a path, a tap on the entry does nothing. */
const entry = (
  name: string,
  path?: PagePath,
  icon: Component = IconDocument,
  query?: QueryInput,
): HomeEntry => ({
  name,
  icon,
  open: () => path && navigateTo(path, query),
})
const report = (name: string, type: number, icon: Component) =>
  entry(name, '/pig-feed/pages/report-query/index', icon, { type })
const toVehicles = (name: string) => entry(name, '/biosecurity/pages/info-register/index')

export const HOMES = {
  materials: {
    title: '物资管理',
    cards: [
      {
        title: '物资入库',
        color: PALETTE.orange,
        entries: [entry('采购入库', '/materials/pages/purchase_inventory/index')],
      },
    ],
  },
  contractFarming: {
    title: '猪业代养',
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
          entry('称重单审核', '/pig-feed/pages/change-management/weighing-sheet-review', IconScale),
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
          toVehicles('信息登记'),
          entry('清洗合格证', '/biosecurity/pages/clean-certificate/index'),
          toVehicles('消毒合格证'),
          toVehicles('检测合格证'),
        ],
      },
      {
        title: '送检管理',
        color: PALETTE.green,
        entries: ['人员送检单', '车辆送检单', '环境送检单', '物品送检单', '猪只送检单'].map(toVehicles),
      },
      { title: '人员入场管理', color: PALETTE.blue, entries: ['进入隔离', '隔离合格证', ''].map(toVehicles) },
      {
        title: '报表管理',
        color: PALETTE.slate,
        entries: [entry('人员检测'), entry('车辆检测'), entry('合格证开具')],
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
          entry('称重单', '/self-managed/pages/weighing-sheet/index'),
          entry('称重单审核', '/self-managed/pages/weighing-sheet-review/index'),
        ],
      },
    ],
  },
} satisfies Record<string, Home>
