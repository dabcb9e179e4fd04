// npm run bench [-- <figure>…]   Prints the figures of docs/performance.md, or only those named.
import { chromium } from '@playwright/test'
import { launchOptions } from '../e2e/support/browser'
import { buildApp } from '../scripts/built-app'
import { formatReading, type Bench, type Figure } from './figure'
import { firstLoad } from './first-load'
import { leaks } from './leaks'
import { pageCode } from './page-code'
import { APP_FOLDER, CPU_SLOWDOWN, startPhone } from './phone'
import { pushes } from './pushes'
import { scroll } from './scroll'
import { tap } from './tap'

const FIGURES: Record<string, Figure> = {
  'first-load': firstLoad,
  'page-code': pageCode,
  tap,
  scroll,
  pushes,
  leaks,
}

const asked = process.argv.slice(2)
if (asked.some((name) => !(name in FIGURES)))
  throw new Error(`The figures are: ${Object.keys(FIGURES).join(', ')}`)

// The mode gives only the sandbox's addresses: the simulated phone comes with the entry that this one replaces.
Object.assign(process.env, { NODE_ENV: 'production', APP_ENTRY: '/bench/entry.ts' })
const built = await buildApp({ mode: 'sandbox', build: { outDir: APP_FOLDER } })
const browser = await chromium.launch(launchOptions)

const bench: Bench = {
  built,
  async withPhone(use) {
    const phone = await startPhone(browser)
    return use(phone).finally(phone.close)
  },
}

console.log(`Chromium ${browser.version()}, times with the CPU slowed ${CPU_SLOWDOWN} times, sizes in gzip`)
for (const [name, figure] of Object.entries(FIGURES)) {
  if (asked.length && !asked.includes(name)) continue
  console.log(`\n${name}`)
  for (const reading of await figure(bench)) console.log(formatReading(reading))
}
await browser.close()
