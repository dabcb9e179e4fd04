import { addRouteRoot, type Route } from '@/runtime/route-table'

const tables = import.meta.glob<Route[]>('../modules/*/routes.ts', { import: 'default' })

/** A module's folder is named for the root of its routes; the shell's root is `pages`. */
export function registerRoutes() {
  for (const [file, load] of Object.entries(tables)) {
    const folder = file.split('/')[2] ?? ''
    addRouteRoot(folder === 'shell' ? 'pages' : folder, load)
  }
}

/** The pages that can be opened without being signed in. */
export const isOpenToAll = (path: string) => /^(mall|pages\/(launch|login|download|webview))\//.test(path)
