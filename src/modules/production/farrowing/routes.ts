import { defineRoutes } from '@/runtime'

export default defineRoutes([
  {
    path: 'production/pages/workbench/delivery/index',
    title: '分娩',
    page: () => import('./FarrowingRecords.vue'),
  },
  {
    path: 'production/pages/workbench/delivery/delivery_page',
    title: '去分娩',
    page: () => import('./FarrowingForm.vue'),
  },
  {
    path: 'production/pages/workbench/delivery/multi_delivery',
    title: '批量分娩',
    page: () => import('./BatchFarrowing.vue'),
  },
  {
    path: 'production/pages/workbench/delivery/transfer_page',
    title: '转分娩',
    page: () => import('./PendingTransfers.vue'),
  },
  {
    path: 'production/pages/workbench/delivery/transfer',
    title: '转分娩',
    page: () => import('./TransferForm.vue'),
  },
  {
    path: 'production/pages/workbench/delivery/transfer_mutil',
    title: '批量转分娩',
    page: () => import('./BatchTransfer.vue'),
  },
])
