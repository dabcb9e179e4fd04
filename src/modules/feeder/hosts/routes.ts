/*
 * Maps the host pages' paths to components that are imported when `page` is called.
 */
import { defineRoutes } from '@/runtime'

/**
 * Both host-status routes share this component and differ in `props.variant`, whose values are the
 * keys of `VARIANTS`.
 */
const page = () => import('./HostPage.vue')

export default defineRoutes([
  {
    path: 'feeder/pages/brith-host-status/host-status',
    title: '主机状态',
    page,
    props: { variant: 'standard' },
  },
  {
    path: 'feeder/pages/brith-host-status/qz-host-status-page',
    title: 'Ostrel-主机状态',
    page,
    props: { variant: 'firm' },
  },
  {
    path: 'feeder/pages/broken-feeding/broken-feeding',
    title: '中断下料',
    page: () => import('./InterruptFeeding.vue'),
  },
  {
    path: 'feeder/pages/force-unbind/force-unbind',
    title: '强制解绑',
    page: () => import('./ForceUnbind.vue'),
  },
])
