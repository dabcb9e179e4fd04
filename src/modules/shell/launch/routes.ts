import { defineRoutes } from '@/runtime'

export default defineRoutes([
  { path: 'pages/launch/launch', quit: true, page: () => import('./LaunchPage.vue') },
  { path: 'pages/download/index', title: 'Halvessa', page: () => import('./DownloadPage.vue') },
])
