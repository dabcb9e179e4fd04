// The herd statistics, in the order of their menu.
import { farmApi } from '@/network/http/farm-api'
import type { StatisticsQuery, SurvivalRow } from '@/network/http/farm-api/production/statistics.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { PagePath } from '@/runtime'
import type { PermissionCode } from '@/store/permission-codes'
import { columns, labelBlocks, matingOutcomes, parities, sowStates, type Field } from './layouts'
import { withTable, type Table } from './table'

/** One request and its table. */
export interface View {
  /** The range runs from the start of this day or month to today. Without it the user chooses the range. */
  since?: 'day' | 'month'
  load(query: StatisticsQuery): Promise<FarmResult<Table>>
}

type Operation<Row> = (query: StatisticsQuery) => Promise<FarmResult<Row[]>>
type Layout<Row> = NoInfer<(rows: Row[]) => Table>

/** An answer without data counts as an empty list, so that the dates can still be changed. */
const overRange = <Row>(operation: Operation<Row>, layOut: Layout<Row>): View => ({
  load: async (query) => withTable(await operation(query), layOut, []),
})

const upToToday = <Row>(since: View['since'], operation: Operation<Row>, layOut: Layout<Row>): View => ({
  since,
  load: async (query) => withTable(await operation(query), layOut),
})

export type Statistic = { name: string; url: PagePath; permission: PermissionCode } & (
  { view: View } | { tabs: Record<string, View> }
)

/** The lines with which every stage's survival ends. */
const SURVIVAL: Field<SurvivalRow>[] = [
  ['销售数', 'salesNumber'],
  ['死亡数', 'deathNumber'],
  ['淘汰数', 'eliminateNumber'],
  ['其他', 'otherNumber'],
  ['期末数', 'endNum'],
  ['成活率', 'liveRate', 'percent'],
]

export const STATISTICS = {
  sowStock: {
    name: '基础母猪存栏',
    url: '/production/pages/statement/production_statistics/base_sow_hand',
    permission: 'produce_statistics_sow_inventory',
    tabs: {
      当前存栏: upToToday('day', farmApi.getCurHand, sowStates),
      平均存栏: overRange(farmApi.getAverageHand, columns([['平均存栏', 'averageHand']], { align: 'left' })),
    },
  },
  deathsAndCulls: {
    name: '基础母猪死淘',
    url: '/production/pages/statement/production_statistics/death_eliminate_analysis',
    permission: 'produce_statistics_sow_died',
    view: overRange(
      farmApi.getDeathEliminate,
      columns([
        ['死亡数', 'deathNum'],
        ['淘汰数', 'eliminateNum'],
        ['死亡率', 'deathPercentage'],
        ['淘汰率', 'eliminatePercentage'],
      ]),
    ),
  },
  matings: {
    name: '配种分析',
    url: '/production/pages/statement/production_statistics/hybridization',
    permission: 'produce_statistics_hybridization',
    view: overRange(
      farmApi.getHybridization,
      columns([
        ['后备配种', 'afterReserve'],
        ['返配', 'afterReturnEstrus'],
        ['断奶后配', 'afterWeaning'],
        ['合计', 'sum', 'accent'],
      ]),
    ),
  },
  gestation: {
    name: '妊娠期',
    url: '/production/pages/statement/production_statistics/gravidity',
    permission: 'produce_statistics_gravidity',
    view: overRange(
      farmApi.getGravidity,
      columns([
        ['分娩母猪数', 'laborNum'],
        ['怀孕总天数', 'totalDaysOfLaborNum'],
        ['平均妊娠天数', 'avgPregnancyDays'],
      ]),
    ),
  },
  farrowingRate: {
    name: '配种分娩率',
    url: '/production/pages/statement/production_statistics/breeding_births_rate',
    permission: 'produce_statistics_breeding_births_rate',
    view: overRange(farmApi.getBreedingBirthsRate, matingOutcomes),
  },
  farrowings: {
    name: '分娩统计',
    url: '/production/pages/statement/production_statistics/birthStatistics',
    permission: 'produce_statistics_birth',
    view: overRange(
      farmApi.getBirthStatistics,
      labelBlocks([
        ['窝数', 'ws'],
        ['健仔数', 'jzjzs'],
        ['健仔比', 'jzjzb', 'percent'],
        ['弱仔', 'rz'],
        ['畸形', 'jx'],
        ['活仔', 'hz'],
        ['死胎', 'st'],
        ['木乃伊', 'mny'],
        ['总产仔', 'zcz'],
        ['窝均健仔', 'wjzjz'],
        ['窝均弱仔', 'wjzrz'],
        ['窝均畸形', 'wjzjx'],
        ['窝均活仔', 'wjzhz'],
        ['窝均死胎', 'wjzst'],
        ['窝均木乃伊', 'wjzmny'],
        ['窝均总产仔', 'wjzzcz'],
      ]),
    ),
  },
  oestrusRate: {
    name: '断奶7天内发情配种率',
    url: '/production/pages/statement/production_statistics/estrus_rate',
    permission: 'produce_7day_estrus_rate',
    view: overRange(
      farmApi.getEstrusRate,
      labelBlocks([
        ['断奶头数', 'weanedNum'],
        ['断奶7天内配种', 'mating7days'],
        ['断奶7-15天配种', 'mating7to15days'],
        ['断奶15天以上配种', 'mating15days'],
        ['断奶后死亡', 'deathNum'],
        ['断奶后淘汰', 'eliminateNum'],
        ['断奶后其他', 'otherNum'],
        ['7天内发情配种率', 'mating7daysRate', 'percent'],
      ]),
    ),
  },
  matingInterval: {
    name: '断奶发情配种间隔天数',
    url: '/production/pages/statement/production_statistics/number_days_weaning_love',
    permission: 'produce_between_weaning',
    view: overRange(
      farmApi.getNumberOfDaysBetweenWeaningAndLove,
      columns(
        [
          ['断奶配种间隔总天数', 'totalDays'],
          ['已配母猪', 'number'],
          ['平均间隔天数', 'avgDays'],
        ],
        { headersNeedRows: true },
      ),
    ),
  },
  pregnancyRate: {
    name: '35天妊娠率',
    url: '/production/pages/statement/production_statistics/pregnancy_rate',
    permission: 'produce_35day_pregnancy_rate',
    view: overRange(
      farmApi.getPregnancyRate,
      labelBlocks([
        ['配种头数', 'matingNumber'],
        ['配种后35天内妊娠', 'pregnancyIn35days'],
        ['配种后35天后妊娠', 'pregnancyOut35days'],
        ['配种后返情', 'returnNum'],
        ['配种后空怀', 'empty'],
        ['配种后流产', 'abortion'],
        ['配种后死亡', 'deathNum'],
        ['配种后淘汰', 'eliminateNum'],
        ['配种后其他', 'otherNum'],
        ['35天妊娠率', 'pregnancyOut35daysRate', 'percent'],
      ]),
    ),
  },
  weanings: {
    name: '断奶分析',
    url: '/production/pages/statement/production_statistics/weaned_analysis',
    permission: 'produce_weaned',
    view: overRange(
      farmApi.getWeanedAnalysis,
      labelBlocks([
        ['断奶窝数', 'weanedWS'],
        ['断奶仔数', 'weanedNumber'],
        ['断奶总重（KG）', 'weanedWeight'],
        ['窝均断奶数', 'wjWeanedNumber'],
        ['窝均断奶重（KG）', 'wjWeanedWeight'],
        ['断奶个体重（KG）', 'singleWeight'],
        ['平均断奶日龄', 'avgWeanedAge'],
      ]),
    ),
  },
  survival: {
    name: '商品猪成活率',
    url: '/production/pages/statement/production_statistics/commercial_pig_survival_rate',
    permission: 'produce_survival_rate',
    tabs: {
      断奶前成活率: overRange(
        farmApi.getSurvivalRateBeforeWeaning,
        labelBlocks([['期初数', 'startNum'], ['出生数', 'birthNum'], ['转保育数', 'tobyNum'], ...SURVIVAL]),
      ),
      保育成活率: overRange(
        farmApi.getConservationSurvivalRate,
        labelBlocks([['期初数', 'startNum'], ['转保育数', 'inNum'], ['转育肥数', 'toFatNum'], ...SURVIVAL]),
      ),
      育肥成活率: overRange(
        farmApi.getPorkLiveRate,
        labelBlocks([['期初数', 'startNum'], ['转育肥数', 'inNum'], ...SURVIVAL]),
      ),
    },
  },
  lactation: {
    name: '哺乳期',
    url: '/production/pages/statement/production_statistics/suckling_period',
    permission: 'produce_suckling_period',
    view: overRange(
      farmApi.getSucklingPeriod,
      columns(
        [
          ['断奶母猪', 'weanedNumber'],
          ['断奶母猪哺乳总天数', 'lactationDays'],
          ['平均哺乳天数', 'avgLactationDays'],
        ],
        { headersNeedRows: true },
      ),
    ),
  },
  productivity: {
    name: '母猪生产力',
    url: '/production/pages/statement/production_statistics/sow_productivity',
    permission: 'produce_sow_productivity',
    view: overRange(
      farmApi.getSowProductivity,
      columns([
        ['NPD', 'npd'],
        ['LSY', 'lsy'],
        ['PSY', 'psy'],
        ['MSY', 'msy'],
      ]),
    ),
  },
  parities: {
    name: '胎次分布',
    url: '/production/pages/statement/production_statistics/parity_distribution',
    permission: 'produce_parity_distribution',
    view: upToToday('month', farmApi.getParityDistribution, parities),
  },
} satisfies Record<string, Statistic>
