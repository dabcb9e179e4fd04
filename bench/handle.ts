// The handle by which the benchmark opens pages as one page opens another.
import { navigateBackTo, navigateTo, reLaunch } from '@/runtime'
import { allRoutes } from '@/runtime/route-table'

const handle = { navigateTo, navigateBackTo, reLaunch, allRoutes }

declare global {
  interface Window {
    bench: typeof handle
  }
}

window.bench = handle
