// The app as the journeys get it: with the simulated phone, and a few pages that exercise the runtime and kits.
import { startApp } from '@/app/start'
import * as runtime from '@/runtime'
import { livePages } from '@/runtime/page-stack'
import { addRouteRoot, allRoutes } from '@/runtime/route-table'
import { installSimulatedPhone } from '../../sandbox/phone/install'

const lab = { ...runtime, allRoutes, livePaths: () => livePages.value.map(({ path }) => path) }

/** The lab's pages are not the app's, so its navigations take any text. */
type ByText<Move> = Move extends (url: never, ...rest: infer Rest) => infer Result
  ? (url: string, ...rest: Rest) => Result
  : never
type Moves = Pick<typeof lab, 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab' | 'navigateBackTo'>
type Lab = Omit<typeof lab, keyof Moves> & { [Name in keyof Moves]: ByText<Moves[Name]> }

declare global {
  interface Window {
    lab: Lab
  }
}

window.lab = lab as Lab
addRouteRoot('lab', async () =>
  runtime.collectRoutes(import.meta.glob('./*/routes.ts', { eager: true, import: 'default' })),
)
installSimulatedPhone()
void startApp()
