import { defineRoutes } from '@/runtime'

const plain = () => import('./PlainPage.vue')

export default defineRoutes([
  { path: 'lab/a', title: '甲', page: plain },
  { path: 'lab/b', page: plain },
  { path: 'lab/c', page: plain },
  { path: 'lab/tab1', page: plain, tab: true },
  { path: 'lab/tab2', page: plain, tab: true },
  { path: 'lab/broken', page: () => import('./BrokenPage.vue') },
  { path: 'lab/list', page: () => import('./ListPage.vue') },
  { path: 'lab/form', page: () => import('./FormPage.vue') },
  { path: 'lab/write', page: () => import('./WritePage.vue') },
  { path: 'lab/live', page: () => import('./LivePage.vue') },
])
