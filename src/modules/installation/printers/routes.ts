import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/printer', title: '选择打印机', page: () => import('./PrinterList.vue') },
  { path: 'connect_device/pages/printer_add', title: '添加打印机', page: () => import('./PrinterForm.vue') },
])
