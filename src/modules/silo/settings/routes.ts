import { readDevice } from '@/device-kit/from-outside'
import { farmApi } from '@/network/http/farm-api'
import { defineRoutes } from '@/runtime'
import { forEditing } from './handed'

export default defineRoutes([
  { path: 'feed-silo/pages/basic-info/basic-info', title: '基础信息', page: () => import('./BasicInfo.vue') },
  {
    path: 'feed-silo/pages/basic-info/edit-info',
    title: '基础信息-编辑',
    fromOutside: readDevice(farmApi.getGranaryDetail, forEditing),
    page: () => import('./EditSilo.vue'),
  },
])
