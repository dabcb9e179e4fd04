import { readDevice } from '@/device-kit/from-outside'
import { farmApi } from '@/network/http/farm-api'
import { defineRoutes } from '@/runtime'
import { forEditing } from './handed'

export default defineRoutes([
  {
    path: 'feed-tower-pro/pages/basic-info/basic-info',
    title: '料塔pro基础信息',
    page: () => import('./BasicInfo.vue'),
  },
  {
    path: 'feed-tower-pro/pages/basic-info/edit-info',
    fromOutside: readDevice(farmApi.getTowerProDetail, forEditing),
    page: () => import('./EditTowerPro.vue'),
  },
  { path: 'feed-tower-pro/pages/basic-info/select-tower', page: () => import('./TransferTowerPicker.vue') },
])
