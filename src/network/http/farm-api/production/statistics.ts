import { post } from '../operations'

export default {
  /** Production day report. Sends `startTime`, `endTime`. */
  getProductionDayReport: post('/api/productionReport/getProductionDayReport'),
  /** Production month report. Sends `startTime`, `endTime`. */
  getProductionMonthReport: post('/api/productionReport/getProductionMonthReport'),
  /** Production year report. Sends `startTime`, `endTime`. */
  getProductionYearReport: post('/api/productionReport/getProductionYearReport'),
  /** Supplies day report. Sends `dateTime`. */
  getMaterialsDayReport: post('/api/suppliesReport/day'),
  /** Supplies month report. Sends `dateTime`. */
  getMaterialsMonthReport: post('/api/suppliesReport/month'),
  /** Parity distribution of the sows. Sends `startTime`, `endTime`, `farmIds`. */
  getParityDistribution: post('/api/analysis/parity-distribution'),
  /** Current stock by pig kind. Sends `startTime`, `endTime`, `farmIds`. */
  getCurHand: post('/api/analysis/curHand'),
  /** Average stock by pig kind. Sends `startTime`, `endTime`, `farmIds`. */
  getAverageHand: post('/api/analysis/averageHand'),
  /** Deaths and culling. Sends `startTime`, `endTime`, `farmIds`. */
  getDeathEliminate: post('/api/analysis/death-eliminate-analysis'),
  /** Matings. Sends `startTime`, `endTime`, `farmIds`. */
  getHybridization: post('/api/analysis/hybridization'),
  /** Pregnancies. Sends `startTime`, `endTime`, `farmIds`. */
  getGravidity: post('/api/analysis/gravidity'),
  /** Farrowing rate of mated sows. Sends `startTime`, `endTime`, `farmIds`. */
  getBreedingBirthsRate: post('/api/analysis/breedingBirthsRate'),
  /** Farrowing statistics. Sends `startTime`, `endTime`, `farmIds`. */
  getBirthStatistics: post('/api/analysis/birthStatistics'),
  /** Return-to-oestrus rate. Sends `startTime`, `endTime`, `farmIds`. */
  getEstrusRate: post('/api/analysis/estrus-rate'),
  /** Days from weaning to first mating. Sends `startTime`, `endTime`, `farmIds`. */
  getNumberOfDaysBetweenWeaningAndLove: post('/api/analysis/numberOfDaysBetweenWeaningAndLove'),
  /** Pregnancy rate. Sends `startTime`, `endTime`, `farmIds`. */
  getPregnancyRate: post('/api/analysis/pregnancy-rate'),
  /** Weaning. Sends `startTime`, `endTime`, `farmIds`. */
  getWeanedAnalysis: post('/api/analysis/weaned-analysis'),
  /** Survival before weaning. Sends `startTime`, `endTime`, `farmIds`. */
  getSurvivalRateBeforeWeaning: post('/api/analysis/survivalRateBeforeWeaning'),
  /** Nursery survival. Sends `startTime`, `endTime`, `farmIds`. */
  getConservationSurvivalRate: post('/api/analysis/conservationSurvivalRate'),
  /** Fattening survival. Sends `startTime`, `endTime`, `farmIds`. */
  getPorkLiveRate: post('/api/analysis/pork-live-rate'),
  /** Suckling period. Sends `startTime`, `endTime`, `farmIds`. */
  getSucklingPeriod: post('/api/analysis/suckling-period'),
  /** Sow productivity. Sends `startTime`, `endTime`, `farmIds`. */
  getSowProductivity: post('/api/analysis/sowProductivity'),
}
