import { reLaunch } from '@/runtime'
import { useOnboardingStore } from '@/store/onboarding'

export const PRODUCTION_HOME = '/production/pages/productionpage'

/** Apart from the tour itself, which the home page would otherwise load for everybody. */
export function openProductionTour() {
  useOnboardingStore().$patch({ tourStatus: true, pageShow: true })
  void reLaunch(PRODUCTION_HOME)
}
