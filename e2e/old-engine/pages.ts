import { readFileSync } from 'node:fs'
import { loadSamples, routePaths } from '../crawl/routes'

const HOME_GRID = 'src/modules/shell/modules/home-modules.ts'

const rootOf = (path: string) => path.split('/')[0]

/** The pages that the home grid leads to and, for a root that it lacks, the first that needs no parameters. */
export async function firstPages() {
  const samples = await loadSamples()
  const grid = readFileSync(HOME_GRID, 'utf8')
  const pages = routePaths.filter((path) => grid.includes(`'/${path}'`))
  for (const path of routePaths)
    if (!samples[path] && !pages.some((page) => rootOf(page) === rootOf(path))) pages.push(path)
  return pages
}
