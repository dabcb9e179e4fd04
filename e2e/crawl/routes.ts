import { readdirSync, readFileSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import type { Sample } from './samples'

const filesIn = (folder: string, ending: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => name.endsWith(ending))
    .map((name) => `${folder}/${name}`)

/** Read from the route tables as text, since tests are listed before any browser runs. */
export const routePathsIn = (module = '') =>
  filesIn(`src/modules/${module}`, 'routes.ts')
    .flatMap((file) => [...readFileSync(file, 'utf8').matchAll(/\bpath: '([^']+)'/g)])
    .map(([, path = '']) => path)
    .sort()

export const routePaths = routePathsIn()

export async function loadSamples(): Promise<Record<string, Sample>> {
  const samples = {}
  for (const file of filesIn('e2e', '.samples.ts'))
    Object.assign(samples, (await import(pathToFileURL(file).href)).default)
  return samples
}
