import { farmApi } from '@/network/http/farm-api'
import { defineRoutes, type Query } from '@/runtime'
import { plainId } from './links'

/** The pig's pages take its record entry by entry. */
async function fromOutside({ id }: Query) {
  const known = plainId(id)
  return known ? (await farmApi.getPigBreeding(known)).data : undefined
}

export default defineRoutes([
  {
    path: 'production/pages/workbench/breeding_pig/record',
    title: '种猪档案',
    page: () => import('./PigArchive.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/record_detail',
    title: '种猪档案详情',
    page: () => import('./PigDetail.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/information_edit',
    title: '基本信息编辑',
    fromOutside,
    page: () => import('./PigEdit.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/production_information_edit',
    title: '生产信息编辑',
    page: () => import('./EventEdit.vue'),
  },
  {
    path: 'production/pages/workbench/breeding_pig/pigCode',
    title: '种猪二维码',
    fromOutside,
    page: () => import('./PigCode.vue'),
  },
])
