import { collectRoutes } from '@/runtime'

export default collectRoutes(import.meta.glob('./*/**/routes.ts', { eager: true, import: 'default' }))
