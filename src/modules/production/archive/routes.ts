import { defineRoutes } from '@/runtime'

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
    page: () => import('./PigCode.vue'),
  },
])
