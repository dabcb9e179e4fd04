import { loadSucklingSowPicker } from '@/modules/production'
import { defineRoutes } from '@/runtime'

const page = () => import('./FieldRecordForm.vue')

export default defineRoutes([
  { path: 'materials/pages/purchase_inventory/add', title: '寄养', page, props: { name: 'purchase' } },
  { path: 'pig-feed/pages/died-record/add', title: '新增猪只死亡记录', page, props: { name: 'death' } },
  { path: 'pig-feed/pages/immune/add', title: '新增免疫项目', page, props: { name: 'immuneItem' } },
  { path: 'pig-feed/pages/immune-plan/add', title: '新增猪只免疫计划', page, props: { name: 'immunePlan' } },
  {
    path: 'biosecurity/pages/info-register/add',
    title: '新增车辆信息维护',
    page,
    props: { name: 'vehicle' },
  },
  {
    path: 'biosecurity/pages/clean-certificate/add',
    title: '新增清洗合格证',
    page,
    props: { name: 'cleaning' },
  },
  // The forms open this picker under production's route, so nothing leads to these two.
  { path: 'materials/pages/purchase_inventory/ear_number_select', page: loadSucklingSowPicker },
  { path: 'pig-feed/pages/died-record/record_select', page: loadSucklingSowPicker },
])
