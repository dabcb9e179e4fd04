import { defineRoutes } from '@/runtime'

const page = () => import('./ModuleHome.vue')

export default defineRoutes([
  { path: 'materials/pages/home', title: '物资管理', page, props: { name: 'materials' } },
  { path: 'pig-feed/pages/home', title: '猪业代养', page, props: { name: 'contractFarming' } },
  { path: 'biosecurity/pages/home', title: '生物安全', page, props: { name: 'biosecurity' } },
  { path: 'self-managed/pages/home', title: '自营场管理', page, props: { name: 'selfManaged' } },
])
