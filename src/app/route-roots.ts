import { addRouteRoot, type Route } from '@/runtime/route-table'

const tables = import.meta.glob<Route[]>('../modules/*/routes.ts', { import: 'default' })

/** A module's folder is named for the root of its routes, but for these. */
const ROOTS: Record<string, string[] | undefined> = {
  shell: ['pages'],
  silo: ['feed-silo', 'feed-newSilo'],
  'tower-pro': ['feed-tower-pro'],
  installation: ['connect_device'],
  'feed-orders': ['feed-form'],
  'field-records': ['materials', 'pig-feed', 'biosecurity', 'self-managed'],
}

export function registerRoutes() {
  for (const [file, load] of Object.entries(tables)) {
    const folder = file.split('/')[2] ?? ''
    for (const root of ROOTS[folder] ?? [folder]) addRouteRoot(root, load)
  }
}

/** The pages that can be opened without being signed in. */
export const isOpenToAll = (path: string) => /^(mall|pages\/(launch|login|download|webview))\//.test(path)
