// The app as the journeys get it: with the simulated phone, and a few pages that exercise the runtime and kits.
import { startApp } from '@/app/start'
import * as runtime from '@/runtime'
import { livePages } from '@/runtime/page-stack'
import { addRouteRoot, allRoutes } from '@/runtime/route-table'
import { installSimulatedPhone } from '../../sandbox/phone/install'

const lab = { ...runtime, allRoutes, livePaths: () => livePages.value.map(({ path }) => path) }

declare global {
  interface Window {
    lab: typeof lab
  }
}

window.lab = lab
addRouteRoot('lab', async () => runtime.collectRoutes(import.meta.glob('./*/routes.ts', { eager: true })))
installSimulatedPhone()
void startApp()
