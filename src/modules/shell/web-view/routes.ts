/*
 * Registers the web view page, whose component is imported on demand.
 */
import { defineRoutes } from '@/runtime'

export default defineRoutes([{ path: 'pages/webview/webview', page: () => import('./WebView.vue') }])
