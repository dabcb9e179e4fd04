import { defineRoutes } from '@/runtime'

export default defineRoutes([{ path: 'lab/captcha', page: () => import('./SlidePage.vue') }])
