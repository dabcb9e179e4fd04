import { defineRoutes } from '@/runtime'

const report = () => import('./ReportPage.vue')
const statistic = () => import('./StatisticPage.vue')

// prettier-ignore
export default defineRoutes([
  { path: 'production/pages/statement/production_day_statement', title: '生产日报表', page: report, props: { name: 'productionDay' } },
  { path: 'production/pages/statement/production_month_statement', title: '生产月报表', page: report, props: { name: 'productionMonth' } },
  { path: 'production/pages/statement/production_year_statement', title: '生产年报表', page: report, props: { name: 'productionYear' } },
  { path: 'production/pages/statement/materials_day_statement', title: '物资日报表', page: report, props: { name: 'materialsDay' } },
  { path: 'production/pages/statement/materials_month_statement', title: '物资月报表', page: report, props: { name: 'materialsMonth' } },
  { path: 'production/pages/statement/production_statistics/index', title: '生产统计', page: () => import('./StatisticsMenu.vue') },
  { path: 'production/pages/statement/production_statistics/base_sow_hand', title: '基础母猪存栏', page: statistic, props: { name: 'sowStock' } },
  { path: 'production/pages/statement/production_statistics/death_eliminate_analysis', title: '基础母猪死淘', page: statistic, props: { name: 'deathsAndCulls' } },
  { path: 'production/pages/statement/production_statistics/hybridization', title: '配种分析', page: statistic, props: { name: 'matings' } },
  { path: 'production/pages/statement/production_statistics/gravidity', title: '妊娠期', page: statistic, props: { name: 'gestation' } },
  { path: 'production/pages/statement/production_statistics/breeding_births_rate', title: '配种分娩率', page: statistic, props: { name: 'farrowingRate' } },
  { path: 'production/pages/statement/production_statistics/birthStatistics', title: '分娩统计', page: statistic, props: { name: 'farrowings' } },
  { path: 'production/pages/statement/production_statistics/estrus_rate', title: '断奶7天内发情配种率', page: statistic, props: { name: 'oestrusRate' } },
  { path: 'production/pages/statement/production_statistics/number_days_weaning_love', title: '断奶发情配种间隔天数', page: statistic, props: { name: 'matingInterval' } },
  { path: 'production/pages/statement/production_statistics/pregnancy_rate', title: '35天妊娠率', page: statistic, props: { name: 'pregnancyRate' } },
  { path: 'production/pages/statement/production_statistics/weaned_analysis', title: '断奶分析', page: statistic, props: { name: 'weanings' } },
  { path: 'production/pages/statement/production_statistics/commercial_pig_survival_rate', title: '商品猪成活率', page: statistic, props: { name: 'survival' } },
  { path: 'production/pages/statement/production_statistics/suckling_period', title: '哺乳期', page: statistic, props: { name: 'lactation' } },
  { path: 'production/pages/statement/production_statistics/sow_productivity', title: '母猪生产力', page: statistic, props: { name: 'productivity' } },
  { path: 'production/pages/statement/production_statistics/parity_distribution', title: '胎次分布', page: statistic, props: { name: 'parities' } },
])
