import customerSystem from './customer-system'
import factoryFeeders from './factory/feeders'
import factorySilos from './factory/silos'
import factoryTowerPro from './factory/tower-pro'
import factoryTowers from './factory/towers'
import feedOrders from './feed-orders'
import feederFarrowing from './feeder/farrowing'
import feederGestation from './feeder/gestation'
import feederStrategies from './feeder/strategies'
import organisation from './organisation'
import printers from './printers'
import productionArchive from './production/archive'
import productionBreedingEvents from './production/breeding-events'
import productionFattening from './production/fattening'
import productionFatteningDashboard from './production/fattening-dashboard'
import productionFinance from './production/finance'
import productionHealth from './production/health'
import productionHome from './production/home'
import productionHouses from './production/houses'
import productionNursery from './production/nursery'
import productionSettings from './production/settings'
import productionStatistics from './production/statistics'
import productionSuckling from './production/suckling'
import productionSupplies from './production/supplies'
import productionSuppliesWarnings from './production/supplies-warnings'
import productionTransfers from './production/transfers'
import shared from './shared'
import shellAccount from './shell/account'
import shellMenus from './shell/menus'
import siloMeasurements from './silo/measurements'
import siloPartner from './silo/partner'
import siloProvisioning from './silo/provisioning'
import siloReports from './silo/reports'
import siloSilos from './silo/silos'
import towerProLids from './tower-pro/lids'
import towerProMeasurements from './tower-pro/measurements'
import towerProProvisioning from './tower-pro/provisioning'
import towerProTowers from './tower-pro/towers'
import towerProWaybills from './tower-pro/waybills'
import towerProWorkbench from './tower-pro/workbench'
import towerMeasurements from './tower/measurements'
import towerProvisioning from './tower/provisioning'
import towerReports from './tower/reports'
import towerTowers from './tower/towers'
import towerWorkbench from './tower/workbench'

/** Every call of the farm platform. An operation sends one request and never rejects. */
export const farmApi = {
  ...shellMenus,
  ...shellAccount,
  ...organisation,
  ...customerSystem,
  ...shared,
  ...productionHome,
  ...productionSettings,
  ...productionFatteningDashboard,
  ...productionStatistics,
  ...productionArchive,
  ...productionHouses,
  ...productionBreedingEvents,
  ...productionTransfers,
  ...productionSuckling,
  ...productionNursery,
  ...productionFattening,
  ...productionSupplies,
  ...productionSuppliesWarnings,
  ...productionHealth,
  ...productionFinance,
  ...towerTowers,
  ...towerProvisioning,
  ...towerMeasurements,
  ...towerReports,
  ...towerWorkbench,
  ...siloSilos,
  ...siloProvisioning,
  ...siloMeasurements,
  ...siloReports,
  ...siloPartner,
  ...towerProTowers,
  ...towerProProvisioning,
  ...towerProLids,
  ...towerProMeasurements,
  ...towerProWorkbench,
  ...towerProWaybills,
  ...feederGestation,
  ...feederFarrowing,
  ...feederStrategies,
  ...factoryTowers,
  ...factorySilos,
  ...factoryTowerPro,
  ...factoryFeeders,
  ...printers,
  ...feedOrders,
}
