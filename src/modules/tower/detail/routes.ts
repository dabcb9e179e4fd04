import { readDevice } from '@/device-kit/from-outside'
import { farmApi } from '@/network/http/farm-api'
import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'tower/pages/tower-detail/detail',
    title: '料塔详情',
    fromOutside: readDevice(farmApi.getTowerDetail, (data) => ({ data })),
    page: () => import('./TowerDetail.vue'),
  },
])
