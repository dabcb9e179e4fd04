// What the field records are laid over. Pages are offered only as loaders, so that they stay out of the importer's bundle.
export {
  FAMILIES as HEALTH_FAMILIES,
  type Family as HealthFamily,
  type HealthRecord,
} from './health/families'
export { healthCard } from './health/health-card'
export {
  fosteringCard,
  fosteringOf,
  newFostering,
  pigletBoardingRules,
  sourceOf,
  targetOf,
  type FosteringValues,
} from './suckling/fostering'
export { loadSucklingSowPicker, pickFosterSow, pickLitter } from './suckling/sow-picker'
