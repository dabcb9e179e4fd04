/*
 * Maps four module home paths to one component, loaded on demand, with `name` matching a key of
 * `HOMES`.
 */
import { defineRoutes } from '@/runtime'

const page = () => import('./ModuleHome.vue')

export default defineRoutes([
  { path: 'materials/pages/home', page, props: { name: 'materials' } },
  { path: 'pig-feed/pages/home', page, props: { name: 'contractFarming' } },
  { path: 'biosecurity/pages/home', page, props: { name: 'biosecurity' } },
  { path: 'self-managed/pages/home', page, props: { name: 'selfManaged' } },
])
