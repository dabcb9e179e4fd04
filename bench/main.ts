// npm run bench [-- <figure>…]   Prints the figures of docs/performance.md, or only those named.
import { availableParallelism, loadavg } from 'node:os'
import { chromium } from '@playwright/test'
import { launchOptions } from '../e2e/support/browser'
import { buildApp } from '../scripts/built-app'
import { formatReading, type Bench, type Figure } from './figure'
import { firstLoad } from './first-load'
import { leaks } from './leaks'
import { pageCode } from './page-code'
import { CPU_SLOWDOWN, startPhone } from './phone'
import { pushes } from './pushes'
import { scroll } from './scroll'
import { tap } from './tap'

/** Each figure with its build: one of the `*.entry.ts` files. */
const FIGURES: Record<string, [Figure, 'released' | 'staged']> = {
  'first-load': [firstLoad, 'released'],
  'page-code': [pageCode, 'released'],
  tap: [tap, 'staged'],
  scroll: [scroll, 'staged'],
  pushes: [pushes, 'staged'],
  leaks: [leaks, 'staged'],
}

const asked = process.argv.slice(2)
if (asked.some((name) => !(name in FIGURES)))
  throw new Error(`The figures are: ${Object.keys(FIGURES).join(', ')}`)

// JS_FLAGS=--no-sparkplug shows the heap without the engine's baseline code.
const { JS_FLAGS } = process.env
const args = [...launchOptions.args, ...(JS_FLAGS ? [`--js-flags=${JS_FLAGS}`] : [])]
const browser = await chromium.launch({ ...launchOptions, args })

async function setUp(entry: string): Promise<Bench> {
  const outDir = `.cache/bench/${entry}`
  // The mode gives only the sandbox's addresses: the simulated phone comes with the entry, or not at all.
  Object.assign(process.env, { NODE_ENV: 'production', APP_ENTRY: `/bench/${entry}.entry.ts` })
  return {
    built: await buildApp({ mode: 'sandbox', build: { outDir } }),
    async withPhone(use) {
      const phone = await startPhone(browser, outDir)
      return use(phone).finally(phone.close)
    },
  }
}

console.log(`Chromium ${browser.version()}, times with the CPU slowed ${CPU_SLOWDOWN} times, sizes in gzip`)
const benches: Record<string, Bench> = {}
for (const [name, [figure, entry]] of Object.entries(FIGURES)) {
  if (asked.length && !asked.includes(name)) continue
  const readings = await figure((benches[entry] ??= await setUp(entry)))
  console.log(`\n${name} (load ${loadavg()[0]?.toFixed(1)} on ${availableParallelism()} cores)`)
  for (const reading of readings) console.log(formatReading(reading))
}
await browser.close()
