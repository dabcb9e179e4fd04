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

interface MenuEntry {
  name: string
  icon: Component
  url: string
  /** Without one, every user sees the entry. */
  permission?: string
  /** The element id by which the onboarding tour finds it. */
  tourId?: string
}

export interface MenuCard {
  title: string
  color: string
  entries: MenuEntry[]
}

const entryUnder =
  (folder: string) =>
  (name: string, icon: Component, page: string, permission?: string, tourId?: string): MenuEntry => ({
    name,
    icon,
    url: folder + page,
    permission,
    tourId,
  })

const record = entryUnder('/production/pages/workbench/')
const report = entryUnder('/production/pages/statement/')

export const WORKBENCH_MENU: MenuCard[] = [
  {
    title: '种猪',
    color: PALETTE.orange,
    entries: [
      record('种猪档案', IconArchive, 'breeding_pig/record', 'produce_zzda'),
      record('采精', IconSemen, 'semen_collection/index', 'produce_cj'),
      record('配种', IconMating, 'pig_mating/index', 'produce_pz'),
      record('妊检', IconCheck, 'pregnancy_check/index', 'produce_rj'),
      record('分娩', IconFarrowing, 'delivery/index', 'produce_fm'),
      record('断奶', IconWeaning, 'weaning/index', 'produce_dn'),
      record('进场', IconEntry, 'pig_entry/index', 'produce_zzjc', 'tour-step-3-1'),
      record('离场', IconLeave, 'pig_leave/index', 'produce_zzlc'),
      record('转猪', IconMove, 'transfer_pig/index', 'produce_zz'),
      record('背膘测量', IconRuler, 'backfat_measurement/index', 'produce_bbcl'),
      record('转场', IconTruck, 'transferFarm/index', 'produce_transferFarm'),
    ],
  },
  {
    title: '设置',
    color: PALETTE.indigo,
    entries: [
      record('栋舍管理', IconHouse, 'house_manage/index', 'produce_dsgl', 'tour-step-1-6'),
      record('参数设定', IconSettings, 'params_set/index', 'produce_cssd', 'tour-step-4-1'),
    ],
  },
  {
    title: '哺乳仔猪',
    color: PALETTE.teal,
    entries: [
      record('哺乳档案', IconArchive, 'lactation_archives/index', 'produce_suckling_pig_files'),
      record('寄养', IconFoster, 'piglet_boarding/index', 'produce_suckling_enter'),
      record('离场', IconLeave, 'piglet_leave/index', 'produce_suckling_departure'),
    ],
  },
  {
    title: '保育仔猪',
    color: PALETTE.red,
    entries: [
      record('保育档案', IconArchive, 'nursery_pig/index', 'produce_nursery_pig_files'),
      record('转群', IconRegroup, 'pig_child_turn_group/index', 'produce_nursery_transfer'),
      record('转舍', IconRehouse, 'pig_child_turn_house/index', 'produce_nursery_zhuanshe'),
      record('转育肥', IconGrow, 'pig_child_to_fat/index', 'produce_nursery_turn_brooder'),
      record('进场', IconEntry, 'pig_child_entry/index', 'produce_nursery_enter'),
      record('离场', IconLeave, 'pig_child_leave/index', 'produce_nursery_departure'),
    ],
  },
  {
    title: '肥猪',
    color: PALETTE.amber,
    entries: [
      record('肥猪档案', IconArchive, 'pig_pork_stock/index', 'produce_fat_pig_files'),
      record('转舍', IconRehouse, 'pig_pork_turn_house/index', 'produce_fat_zhuanshe'),
      record('进场', IconEntry, 'pig_pork_entry/index', 'produce_fat_enter'),
      record('离场', IconLeave, 'pig_pork_leave/index', 'produce_fat_departure'),
      record('转群', IconRegroup, 'pig_pork_turn_group/index', 'produce_fat_transfer_group'),
      record('采食', IconFeed, 'feeding/index', 'produce_fat_feed_manage'),
      record('转后备', IconReserve, 'fat_pig_to_reserve/index'),
    ],
  },
  {
    title: '财务',
    color: PALETTE.blue,
    entries: [
      record('财务数据', IconMoney, 'general_financial_data/index', 'produce_financial_data'),
      record('利润分析', IconProfit, 'general_financial_data/statistics', 'produce_profit_analysis'),
    ],
  },
  {
    title: '综合',
    color: PALETTE.green,
    entries: [
      record('物资入库', IconGoodsIn, 'supplies_add/index', 'produce_material_storage'),
      record('物资领用', IconGoodsOut, 'supplies_output/index', 'produce_material_receipt'),
      record('防治管理', IconCure, 'pig_immune/index', 'produce_epidemic_prevention_manage'),
      record('生物安全', IconShield, 'disinfection/index', 'produce_bio_safety'),
      record('免疫记录', IconNeedle, 'immune_record/index', 'produce_immune_record'),
      record('备忘录', IconMemo, 'memorandum/index', 'produce_memorandum'),
    ],
  },
]

export const REPORT_MENU: MenuCard[] = [
  {
    title: '报表',
    color: PALETTE.blue,
    entries: [
      report('生产日报', IconDay, 'production_day_statement', 'produce_daily_report'),
      report('生产月报', IconMonth, 'production_month_statement', 'produce_monthly_report'),
      report('生产年报', IconYear, 'production_year_statement', 'produce_yearly_report'),
      report('生产统计', IconStatistics, 'production_statistics/index', 'produce_statistics'),
      report('物资日报', IconGoodsDay, 'materials_day_statement'),
      report('物资月报', IconGoodsMonth, 'materials_month_statement'),
    ],
  },
]
