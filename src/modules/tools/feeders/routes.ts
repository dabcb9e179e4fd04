import { defineRoutes } from '@/runtime'

const form = () => import('./ScaleForm.vue')
const picker = { title: '饲喂器选择', page: () => import('./ScalePicker.vue') }
const test = () => import('./FeederTest.vue')

export default defineRoutes([
  { path: 'tools/pages/feeder/host/index', title: '主机', page: () => import('./HostList.vue') },
  {
    path: 'tools/pages/feeder/number-input/index',
    title: '饲喂器录入',
    page: () => import('./NumberEntry.vue'),
  },
  { path: 'tools/pages/feeder/check-weight/index', title: '校重', page: form, props: { name: 'weight' } },
  { path: 'tools/pages/feeder/check-weight/feeder-list', ...picker, props: { name: 'weight' } },
  { path: 'tools/pages/feeder/remove-peel/index', title: '去皮', page: form, props: { name: 'tare' } },
  { path: 'tools/pages/feeder/remove-peel/feeder-list', ...picker, props: { name: 'tare' } },
  { path: 'tools/pages/feeder/quality-testing/index', title: '质检', page: test, props: { name: 'quality' } },
  {
    path: 'tools/pages/feeder/aging-detection/index',
    title: '老化检测',
    page: test,
    props: { name: 'aging' },
  },
])
