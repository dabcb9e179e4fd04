import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'connect_device/pages/printer', page: () => import('./PrinterList.vue') },
  { path: 'connect_device/pages/printer_add', page: () => import('./PrinterForm.vue') },
])
