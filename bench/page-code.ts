/*
 * Works out from the built files how much code each route makes the app fetch beyond what home has
 * loaded. The running app serves only to read the routes; sizes come from the chunks of the build.
 * Each page is measured twice, by what opening it needs and by what it can still fetch through
 * dynamic imports, and the readings name the largest.
 */
import { HOME_PAGE } from '@/runtime/address'
import type { Figure } from './figure'
import type { Phone } from './phone'

const LIMIT_KB = 60
const LIMIT_FILES = 20
/**
 * Left out only where a dynamic import leads to them.
 */
const COUNTED_APART = /node_modules\/(echarts|zrender|mqtt|leaflet|gcoord|barcode-detector|zxing-wasm)\//

/** Asks the running app for its routes; the built loader of each names the file of its page. */
async function readRoutes({ app, page }: Phone) {
  await app.open(HOME_PAGE)
  const routes = await page.evaluate(async () =>
    (await window.bench.allRoutes()).map(({ path, page }) => ({ path, loader: String(page) })),
  )
  return routes.map(({ path, loader }) => {
    // The dot after the bracket stands for any quote mark: `import("./detail-1a2b.js")` gives
    // `assets/detail-1a2b.js`. A loader that only resolves a promise has no file of its own and
    // gets an empty list.
    const file = /import\(.\.\/([^)]+\.js)/.exec(loader)?.[1]
    if (!file && !loader.includes('Promise.resolve'))
      throw new Error(`The file of ${path} is not known: ${loader}`)
    return { path, files: file ? [`assets/${file}`] : [] }
  })
}

export const pageCode: Figure = async ({ built, withPhone }) => {
  const routes = await withPhone(readRoutes)
  const tables = built.filesOf(/modules\/[^/]+\/routes\.ts$/)
  const tableOf = (path: string) =>
    built.chunks.flatMap(({ fileName, code }) =>
      tables.includes(fileName) && code.includes(path) ? fileName : [],
    )
  // What is loaded by the time home shows costs a page nothing more, so `further` takes it off.
  const atHome = built.withImports([...built.entries, ...built.filesOf(/HomeShell\.vue$/)])
  // Holds the files of all routes, so a dynamic import that leads to another page is not counted
  // with this one.
  const apart = new Set([...built.filesOf(COUNTED_APART), ...routes.flatMap(({ files }) => files)])
  // What a route table fetches belongs to one of its pages each.
  const notFollowed = new Set([...atHome, ...tables])
  const further = (files: Set<string>) => [...files].filter((file) => !atHome.has(file))

  const pages = routes.map(({ path, files }) => {
    const own = [...files, ...tableOf(path)]
    const opening = further(built.withImports(own))
    const reachable = built.withImports(own, ({ fileName, dynamicImports }) =>
      notFollowed.has(fileName) ? [] : dynamicImports.filter((file) => !apart.has(file)),
    )
    return {
      path,
      files: opening.length,
      opening: built.kilobytes(opening),
      all: built.kilobytes(further(reachable)),
    }
  })

  // On a tie the route that comes first is kept.
  function largest(by: 'opening' | 'all' | 'files') {
    const page = pages.reduce((most, next) => (next[by] > most[by] ? next : most))
    return { value: page[by], note: page.path }
  }

  const over = pages.filter(({ all }) => all > LIMIT_KB)
  return [
    {
      what: `to open a page, largest of ${pages.length} routes`,
      ...largest('opening'),
      unit: 'kB',
      atMost: LIMIT_KB,
    },
    { what: 'with all that it can fetch later, largest', ...largest('all'), unit: 'kB', atMost: LIMIT_KB },
    {
      what: `routes over ${LIMIT_KB} kB with all of that`,
      value: over.length,
      note: over.map(({ path, all }) => `${path} ${all.toFixed(0)}`).join(', '),
    },
    { what: 'files to open a page, most', ...largest('files'), atMost: LIMIT_FILES },
  ]
}
