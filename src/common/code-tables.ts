// The platform sends these codes as numbers or as text; a table finds its entry by either.

import {
  ImmuneCondition,
  ImmuneTarget,
  LeaveType,
  PigHouseType,
  PigStatus,
  PregnancyResult,
  WarningTarget,
} from './farm-codes'
import { PALETTE } from './palette'

export type CodeTable<Entry = string> = Readonly<Record<string, Entry>>

export interface Option<Value = string> {
  label: string
  value: Value
}

interface Series {
  name: string
  color?: string
}

/** A table as choices: numeric codes rising, word codes as written, every code as text. */
export function optionsOf(table: CodeTable<string | Series>): Option[] {
  return Object.entries(table).map(([value, entry]) => ({
    value,
    label: typeof entry === 'string' ? entry : entry.name,
  }))
}

export function lookUp<Entry>(table: CodeTable<Entry>, code: unknown): Entry | undefined {
  return Object.hasOwn(table, String(code)) ? table[String(code)] : undefined
}

const filterOf =
  <Entry>(table: CodeTable<Entry>) =>
  (code: unknown) =>
    lookUp(table, code)

const state = (name: string, color: string) => ({ name, color, bgColor: `${color}33` })

export const pigStatus = {
  [PigStatus.Reserve]: state('后备', PALETTE.cyan),
  [PigStatus.Mated]: state('配种', PALETTE.teal),
  [PigStatus.Empty]: state('空怀', PALETTE.yellow),
  [PigStatus.Returned]: state('返情', PALETTE.grey),
  [PigStatus.Aborted]: state('流产', PALETTE.scarlet),
  [PigStatus.Pregnant]: state('妊娠', PALETTE.tangerine),
  [PigStatus.Nursing]: state('哺乳', PALETTE.blue),
  [PigStatus.Weaned]: state('断奶', PALETTE.violet),
}

const homeSummaryKinds: CodeTable<Series> = {
  boar: { name: '公猪', color: PALETTE.blue },
  child: { name: '保育仔猪', color: PALETTE.red },
  columns: { name: '总存栏' },
  hog: { name: '肥猪', color: PALETTE.yellow },
  piggy: { name: '哺乳仔猪', color: PALETTE.teal },
  sow: { name: '母猪', color: PALETTE.tangerine },
}

const laborReportKeys: CodeTable<Series> = {
  ws: { name: '分娩窝数' },
  zs: { name: '分娩总数' },
  wjts: { name: '窝均头数' },
  wjhz: { name: '窝均活仔数' },
  swts: { name: '死胎数' },
  swl: { name: '死胎率' },
  cl: { name: '存栏数' },
}

const productionSummarySeries: CodeTable<CodeTable<Series>> = {
  goOut: {
    zz: { name: '种猪', color: PALETTE.blue },
    fz: { name: '肥猪', color: PALETTE.tangerine },
    child: { name: '保育仔猪', color: PALETTE.red },
    piggy: { name: '哺乳仔猪', color: PALETTE.teal },
  },
  deadAmoy: {
    sw: { name: '死亡', color: PALETTE.scarlet },
    tt: { name: '淘汰', color: PALETTE.sky },
    qt: { name: '其他', color: PALETTE.tangerine },
  },
  mating: {
    jc: { name: '经产', color: PALETTE.sky },
    tc: { name: '头产', color: PALETTE.green },
  },
  pregnancy: {
    fq: { name: '返情', color: PALETTE.red },
    kh: { name: '空怀', color: PALETTE.yellow },
    lc: { name: '流产', color: PALETTE.sky },
    ss: { name: '妊娠', color: PALETTE.green },
  },
}

export const leaveType = {
  [LeaveType.Died]: '死亡',
  [LeaveType.Culled]: '淘汰',
  [LeaveType.Other]: '其他',
  [LeaveType.Sold]: '出栏',
}
export const semenColors = { 1: '乳白色', 2: '灰白色', 3: '偏黄色', 4: '红色', 5: '绿色' }
export const semenSmells = { 1: '正常', 2: '异常' }
export const semenSourceTypes = { 0: '采精', 1: '外购' }
export const breedingPatterns = { 1: '人工授精', 2: '自然交配' }
export const pregnancyResult = {
  [PregnancyResult.Pregnant]: '妊娠',
  [PregnancyResult.Aborted]: '流产',
  [PregnancyResult.Returned]: '返情',
  [PregnancyResult.Empty]: '空怀',
}
export const approachType = { 1: '自繁', 2: '购入', 3: '转入' }
export const suppliesSubTypes = { 0: '免疫', 1: '防治', 2: '洗消', 3: '其他', 4: '饲料', 5: '消耗品' }
export const laborResult = { 1: '顺产', 2: '难产', 3: '助产' }
export const HouseType = {
  [PigHouseType.Farrowing]: '分娩舍',
  [PigHouseType.Mating]: '配种舍',
  [PigHouseType.Nursery]: '保育舍',
  [PigHouseType.Fattening]: '育肥舍',
  [PigHouseType.Boar]: '公猪舍',
  [PigHouseType.Gestation]: '妊娠舍',
  [PigHouseType.Mixed]: '混合舍',
  [PigHouseType.Other]: '其它',
  [PigHouseType.Reserve]: '后备舍',
}
export const FARM_TYPE = { 1: '种猪场', 3: '自繁自养', 4: '商品猪场' }
export const FAC_TYPE = { PIG_FARM: '猪场', FEED_FACTORY: '饲料厂', CARRIER: '承运商' }
export const PERSON_STATUS = { 0: '停用', 1: '正常' }
export const FARM_SIZE = {
  1: '100头以下',
  2: '100-500头',
  3: '500-1000头',
  4: '1000-3000头',
  5: '3000头以上',
}
export const immuneTargets = {
  [ImmuneTarget.Fattening]: '肥猪',
  [ImmuneTarget.Boar]: '种公猪',
  [ImmuneTarget.Sow]: '经产母猪',
  [ImmuneTarget.Suckling]: '哺乳仔猪',
  [ImmuneTarget.Nursery]: '保育仔猪',
  [ImmuneTarget.Gilt]: '后备母猪',
}
export const immuneConditions = {
  [ImmuneCondition.Age]: '日龄',
  [ImmuneCondition.AfterMating]: '配种后',
  [ImmuneCondition.BeforeFarrowing]: '产前',
  [ImmuneCondition.AfterFarrowing]: '产后',
  [ImmuneCondition.FixedDate]: '固定日期',
  [ImmuneCondition.AfterEntry]: '进场后',
}
export const warningTarget = { [WarningTarget.Stock]: '库存数量', [WarningTarget.Expiry]: '失效日期' }
export const warningFormula = { 0: '<', 1: '≤', 4: '=' }

export const pigStatusesFilter = filterOf(pigStatus)
export const homeSummaryFilter = filterOf(homeSummaryKinds)
export const laborReportFilter = filterOf(laborReportKeys)
export const leaveTypeFilter = filterOf(leaveType)
export const colorFilter = filterOf(semenColors)
export const smellFilter = filterOf(semenSmells)
export const sourceTypeFilter = filterOf(semenSourceTypes)
export const breedingPatternFilter = filterOf(breedingPatterns)
export const pregnancyResultFilter = filterOf(pregnancyResult)
export const approachTypeFilter = filterOf(approachType)
export const subTypeFilter = filterOf(suppliesSubTypes)
export const laborResultFilter = filterOf(laborResult)
export const productionSummaryFilter = (key: string, group: string) =>
  lookUp(lookUp(productionSummarySeries, group) ?? {}, key)
