import type { Component } from 'vue'
import IconGoodsIn from '~icons/mdi/archive-arrow-down-outline'
import IconGoodsOut from '~icons/mdi/archive-arrow-up-outline'
import IconGrow from '~icons/mdi/arrow-up-bold-circle-outline'
import IconWeaning from '~icons/mdi/baby-bottle-outline'
import IconFeed from '~icons/mdi/barley'
import IconHouse from '~icons/mdi/warehouse'
import IconMonth from '~icons/mdi/calendar-month-outline'
import IconYear from '~icons/mdi/calendar-multiple'
import IconDay from '~icons/mdi/calendar-today-outline'
import IconMoney from '~icons/mdi/cash-multiple'
import IconStatistics from '~icons/mdi/chart-box-outline'
import IconGoodsMonth from '~icons/mdi/clipboard-list-outline'
import IconGoodsDay from '~icons/mdi/clipboard-text-clock-outline'
import IconProfit from '~icons/mdi/finance'
import IconArchive from '~icons/mdi/folder-text-outline'
import IconMating from '~icons/mdi/gender-male-female'
import IconFoster from '~icons/mdi/hand-heart-outline'
import IconRehouse from '~icons/mdi/home-import-outline'
import IconEntry from '~icons/mdi/location-enter'
import IconLeave from '~icons/mdi/location-exit'
import IconCure from '~icons/mdi/medical-bag'
import IconNeedle from '~icons/mdi/needle'
import IconMemo from '~icons/mdi/notebook-edit-outline'
import IconFarrowing from '~icons/mdi/pig-variant-outline'
import IconRuler from '~icons/mdi/ruler'
import IconShield from '~icons/mdi/shield-check-outline'
import IconRegroup from '~icons/mdi/shuffle-variant'
import IconReserve from '~icons/mdi/star-circle-outline'
import IconCheck from '~icons/mdi/stethoscope'
import IconMove from '~icons/mdi/swap-horizontal'
import IconSemen from '~icons/mdi/test-tube'
import IconTruck from '~icons/mdi/truck-outline'
import IconSettings from '~icons/mdi/tune-variant'
import { PALETTE } from '@/common/palette'
import type { PagePath } from '@/runtime'
import type { PermissionCode } from '@/store/permission-codes'

interface MenuEntry {
  name: string
  icon: Component
  url: PagePath
  /** Without one, every user sees the entry. */
  permission?: PermissionCode
  /** The element id by which the onboarding tour finds it. */
  tourId?: string
}

export interface MenuCard {
  title: string
  color: string
  entries: MenuEntry[]
}

const entry = (
  name: string,
  icon: Component,
  url: PagePath,
  permission?: PermissionCode,
  tourId?: string,
): MenuEntry => ({ name, icon, url, permission, tourId })

// prettier-ignore
export const WORKBENCH_MENU: MenuCard[] = [
  {
    title: '种猪',
    color: PALETTE.orange,
    entries: [
      entry('种猪档案', IconArchive, '/production/pages/workbench/breeding_pig/record', 'produce_zzda'),
      entry('采精', IconSemen, '/production/pages/workbench/semen_collection/index', 'produce_cj'),
      entry('配种', IconMating, '/production/pages/workbench/pig_mating/index', 'produce_pz'),
      entry('妊检', IconCheck, '/production/pages/workbench/pregnancy_check/index', 'produce_rj'),
      entry('分娩', IconFarrowing, '/production/pages/workbench/delivery/index', 'produce_fm'),
      entry('断奶', IconWeaning, '/production/pages/workbench/weaning/index', 'produce_dn'),
      entry('进场', IconEntry, '/production/pages/workbench/pig_entry/index', 'produce_zzjc', 'tour-step-3-1'),
      entry('离场', IconLeave, '/production/pages/workbench/pig_leave/index', 'produce_zzlc'),
      entry('转猪', IconMove, '/production/pages/workbench/transfer_pig/index', 'produce_zz'),
      entry('背膘测量', IconRuler, '/production/pages/workbench/backfat_measurement/index', 'produce_bbcl'),
      entry('转场', IconTruck, '/production/pages/workbench/transferFarm/index', 'produce_transferFarm'),
    ],
  },
  {
    title: '设置',
    color: PALETTE.indigo,
    entries: [
      entry('栋舍管理', IconHouse, '/production/pages/workbench/house_manage/index', 'produce_dsgl', 'tour-step-1-6'),
      entry('参数设定', IconSettings, '/production/pages/workbench/params_set/index', 'produce_cssd', 'tour-step-4-1'),
    ],
  },
  {
    title: '哺乳仔猪',
    color: PALETTE.teal,
    entries: [
      entry('哺乳档案', IconArchive, '/production/pages/workbench/lactation_archives/index', 'produce_suckling_pig_files'),
      entry('寄养', IconFoster, '/production/pages/workbench/piglet_boarding/index', 'produce_suckling_enter'),
      entry('离场', IconLeave, '/production/pages/workbench/piglet_leave/index', 'produce_suckling_departure'),
    ],
  },
  {
    title: '保育仔猪',
    color: PALETTE.red,
    entries: [
      entry('保育档案', IconArchive, '/production/pages/workbench/nursery_pig/index', 'produce_nursery_pig_files'),
      entry('转群', IconRegroup, '/production/pages/workbench/pig_child_turn_group/index', 'produce_nursery_transfer'),
      entry('转舍', IconRehouse, '/production/pages/workbench/pig_child_turn_house/index', 'produce_nursery_zhuanshe'),
      entry('转育肥', IconGrow, '/production/pages/workbench/pig_child_to_fat/index', 'produce_nursery_turn_brooder'),
      entry('进场', IconEntry, '/production/pages/workbench/pig_child_entry/index', 'produce_nursery_enter'),
      entry('离场', IconLeave, '/production/pages/workbench/pig_child_leave/index', 'produce_nursery_departure'),
    ],
  },
  {
    title: '肥猪',
    color: PALETTE.amber,
    entries: [
      entry('肥猪档案', IconArchive, '/production/pages/workbench/pig_pork_stock/index', 'produce_fat_pig_files'),
      entry('转舍', IconRehouse, '/production/pages/workbench/pig_pork_turn_house/index', 'produce_fat_zhuanshe'),
      entry('进场', IconEntry, '/production/pages/workbench/pig_pork_entry/index', 'produce_fat_enter'),
      entry('离场', IconLeave, '/production/pages/workbench/pig_pork_leave/index', 'produce_fat_departure'),
      entry('转群', IconRegroup, '/production/pages/workbench/pig_pork_turn_group/index', 'produce_fat_transfer_group'),
      entry('采食', IconFeed, '/production/pages/workbench/feeding/index', 'produce_fat_feed_manage'),
      entry('转后备', IconReserve, '/production/pages/workbench/fat_pig_to_reserve/index'),
    ],
  },
  {
    title: '财务',
    color: PALETTE.blue,
    entries: [
      entry('财务数据', IconMoney, '/production/pages/workbench/general_financial_data/index', 'produce_financial_data'),
      entry('利润分析', IconProfit, '/production/pages/workbench/general_financial_data/statistics', 'produce_profit_analysis'),
    ],
  },
  {
    title: '综合',
    color: PALETTE.green,
    entries: [
      entry('物资入库', IconGoodsIn, '/production/pages/workbench/supplies_add/index', 'produce_material_storage'),
      entry('物资领用', IconGoodsOut, '/production/pages/workbench/supplies_output/index', 'produce_material_receipt'),
      entry('防治管理', IconCure, '/production/pages/workbench/pig_immune/index', 'produce_epidemic_prevention_manage'),
      entry('生物安全', IconShield, '/production/pages/workbench/disinfection/index', 'produce_bio_safety'),
      entry('免疫记录', IconNeedle, '/production/pages/workbench/immune_record/index', 'produce_immune_record'),
      entry('备忘录', IconMemo, '/production/pages/workbench/memorandum/index', 'produce_memorandum'),
    ],
  },
]

// prettier-ignore
export const REPORT_MENU: MenuCard[] = [
  {
    title: '报表',
    color: PALETTE.blue,
    entries: [
      entry('生产日报', IconDay, '/production/pages/statement/production_day_statement', 'produce_daily_report'),
      entry('生产月报', IconMonth, '/production/pages/statement/production_month_statement', 'produce_monthly_report'),
      entry('生产年报', IconYear, '/production/pages/statement/production_year_statement', 'produce_yearly_report'),
      entry('生产统计', IconStatistics, '/production/pages/statement/production_statistics/index', 'produce_statistics'),
      entry('物资日报', IconGoodsDay, '/production/pages/statement/materials_day_statement'),
      entry('物资月报', IconGoodsMonth, '/production/pages/statement/materials_month_statement'),
    ],
  },
]
