import type { PagePath } from '@/runtime'
import { HOME_PAGE } from '@/runtime/address'
import { loadSamples, routePaths } from '../e2e/crawl/routes'
import { medians, type Figure } from './figure'
import { countTimers, takeStock } from './leftovers'
import type { Phone } from './phone'

const OPENINGS = 200

/** Twenty pages of every kind, opened over and over: fetched code stays by design, and would hide a leak. */
const PAGES = [
  'production/pages/productionpage',
  'production/pages/workbench/pig_mating/index',
  'production/pages/workbench/breeding_pig/breeding_page',
  'production/pages/workbench/breeding_pig/record',
  'production/pages/workbench/breeding_pig/record_detail',
  'production/pages/workbench/pig_entry/add',
  'production/pages/datas/hoghouse_count',
  'tower/pages/tower/tower',
  'tower/pages/tower-detail/detail',
  'tower/pages/tower/infocard',
  'tower/pages/feed-residue-measure/feed-residue-measure',
  'tower/pages/volume-calibration/volume-calibration',
  'tower/pages/report-query/report-query',
  'mine/pages/org/index',
  'mine/pages/person/index',
  'pages/home/sort/sort',
  'mall/pages/goods/goods_details/index',
  'mall/pages/goods/order_list/index',
  'mall/pages/goods/order_details/index',
  'mall/pages/address/user_address_list/index',
]

/** ROUTES=<pattern> goes round other pages, to find which one leaves something. */
const { ROUTES } = process.env
const paths = ROUTES ? routePaths.filter((path) => new RegExp(ROUTES).test(path)) : PAGES

/** Runs in the browser. A tab page has replaced home, and rests behind it until a relaunch. */
async function backToHome(home: PagePath) {
  await window.bench.navigateBackTo(home)
  if (!location.hash.includes(home)) await window.bench.reLaunch(home)
}

async function openAndClose(phone: Phone) {
  const { app, page, sandbox } = phone
  const samples = await loadSamples()
  const { world } = sandbox
  const round = paths.map((path) => {
    const { query, param, messages } = samples[path] ?? {}
    return {
      path,
      query: typeof query === 'function' ? query(world) : query,
      param: param?.(world),
      messages: messages?.(world) ?? {},
    }
  })
  let lastRequest = 0
  for (const event of ['request', 'requestfinished'])
    page.on(event as 'request', () => (lastRequest = Date.now()))

  async function goRound(quietMs: number) {
    for (const opening of round) {
      await page.evaluate(async ({ path, query, param, messages }) => {
        const opened = await window.bench.navigateTo(`/${path}` as PagePath, query, { param })
        if (!opened) throw new Error(`${path} did not open`)
        for (const [name, payload] of Object.entries(messages)) opened.emit(name, payload)
      }, opening)
      lastRequest = Date.now()
      while (Date.now() - lastRequest < quietMs) await page.evaluate(() => new Promise(requestAnimationFrame))
      await page.evaluate(backToHome, HOME_PAGE)
    }
  }

  await page.addInitScript(countTimers)
  await app.open(HOME_PAGE)
  // The first round is slow enough for every page to fetch all its code.
  await goRound(200)
  const first = await takeStock(phone)
  for (let opened = round.length; opened < Math.max(OPENINGS, 2 * round.length); opened += round.length)
    await goRound(40)
  const last = await takeStock(phone)

  return {
    first: first.heap,
    last: last.heap,
    topics: last.topics,
    pages: last.pages - 1,
    listeners: last.listeners - first.listeners,
    domListeners: last.domListeners - first.domListeners,
    nodes: last.nodes - first.nodes,
    timers: last.timers - first.timers,
  }
}

export const leaks: Figure = async ({ withPhone }) => {
  const { first, last, ...left } = await medians(1, () => withPhone(openAndClose))
  const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`
  return [
    {
      what: `heap growth after the first ${paths.length} pages`,
      value: (last / first - 1) * 100,
      unit: '%',
      atMost: 10,
      note: `${megabytes(first)} to ${megabytes(last)}`,
    },
    { what: 'topics left on the broker', value: left.topics, atMost: 0 },
    { what: 'closed pages still in memory', value: left.pages, atMost: 0 },
    { what: "more listeners on the app's events", value: left.listeners, atMost: 0 },
    { what: 'more listeners in the document', value: left.domListeners, atMost: 0 },
    { what: 'more timers', value: left.timers, atMost: 0 },
    { what: 'more nodes', value: left.nodes },
  ]
}
