import { repeatable } from '../operations'
import type {
  AverageStockRow,
  CurrentStockRecord,
  DeathsAndCullsRow,
  FarrowingRateRow,
  FarrowingStatisticsRow,
  GestationRow,
  LactationRow,
  MaterialsReportGroup,
  MatingAnalysisRow,
  MatingIntervalRow,
  OestrusRateRow,
  ParityRecord,
  PregnancyRateRow,
  ProductionReportRow,
  ProductivityRow,
  ReportPeriod,
  StatisticsQuery,
  SurvivalRow,
  WeaningAnalysisRow,
} from './statistics.types'

const productionReport = repeatable.post<ProductionReportRow[], ReportPeriod>
const materialsReport = repeatable.post<MaterialsReportGroup[], { dateTime: string }>
const analysis = <Row>(path: string) => repeatable.post<Row[], StatisticsQuery>(path)

export default {
  getProductionDayReport: productionReport('/api/productionReport/getProductionDayReport'),
  getProductionMonthReport: productionReport('/api/productionReport/getProductionMonthReport'),
  getProductionYearReport: productionReport('/api/productionReport/getProductionYearReport'),
  getMaterialsDayReport: materialsReport('/api/suppliesReport/day'),
  getMaterialsMonthReport: materialsReport('/api/suppliesReport/month'),

  getParityDistribution: analysis<ParityRecord>('/api/analysis/parity-distribution'),
  getCurHand: analysis<CurrentStockRecord>('/api/analysis/curHand'),
  getAverageHand: analysis<AverageStockRow>('/api/analysis/averageHand'),
  getDeathEliminate: analysis<DeathsAndCullsRow>('/api/analysis/death-eliminate-analysis'),
  getHybridization: analysis<MatingAnalysisRow>('/api/analysis/hybridization'),
  getGravidity: analysis<GestationRow>('/api/analysis/gravidity'),
  getBreedingBirthsRate: analysis<FarrowingRateRow>('/api/analysis/breedingBirthsRate'),
  getBirthStatistics: analysis<FarrowingStatisticsRow>('/api/analysis/birthStatistics'),
  getEstrusRate: analysis<OestrusRateRow>('/api/analysis/estrus-rate'),
  getNumberOfDaysBetweenWeaningAndLove: analysis<MatingIntervalRow>(
    '/api/analysis/numberOfDaysBetweenWeaningAndLove',
  ),
  getPregnancyRate: analysis<PregnancyRateRow>('/api/analysis/pregnancy-rate'),
  getWeanedAnalysis: analysis<WeaningAnalysisRow>('/api/analysis/weaned-analysis'),
  getSurvivalRateBeforeWeaning: analysis<SurvivalRow<'birthNum' | 'tobyNum'>>(
    '/api/analysis/survivalRateBeforeWeaning',
  ),
  getConservationSurvivalRate: analysis<SurvivalRow<'inNum' | 'toFatNum'>>(
    '/api/analysis/conservationSurvivalRate',
  ),
  getPorkLiveRate: analysis<SurvivalRow<'inNum'>>('/api/analysis/pork-live-rate'),
  getSucklingPeriod: analysis<LactationRow>('/api/analysis/suckling-period'),
  getSowProductivity: analysis<ProductivityRow>('/api/analysis/sowProductivity'),
}
