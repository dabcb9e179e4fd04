import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'mall/pages/address/user_address_list/index',
    title: '地址管理',
    page: () => import('./AddressList.vue'),
  },
  {
    path: 'mall/pages/address/user_address/index',
    title: '添加地址',
    page: () => import('./AddressForm.vue'),
  },
])
