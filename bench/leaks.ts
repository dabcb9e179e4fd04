/*
 * Opens and closes a round of pages many times in one running app, takes stock of what it holds
 * halfway and again at the end, and turns the two stocks into readings. What the first half loads
 * or compiles once thus belongs to the baseline and does not count as growth. Navigation runs in
 * the browser through `window.bench`, while Node watches the requests and takes the stock. Topics,
 * pages, videos and Bluetooth are judged by what is left at the end, the rest by the difference.
 */
import { readdirSync } from 'node:fs'
import type { PagePath } from '@/runtime'
import { HOME_PAGE } from '@/runtime/address'
import { loadSamples, routePaths, routePathsIn } from '../e2e/crawl/routes'
import type { Sample } from '../e2e/crawl/samples'
import { type Figure } from './figure'
import { countTimers, takeStock } from './leftovers'
import type { Phone } from './phone'

/** Stock is taken after so many pages, by when the engine has compiled what runs often, and after as many again. */
const OPENINGS = Number(process.env.OPENINGS ?? 200)
/**
 * Named apart because `goRound` compares with it: on this page a device gets connected before the
 * page is closed.
 */
const DISCOVERY = 'connect_device/pages/connect_net_discover_page'

/** Pages of every kind, opened over and over: fetched code stays by design, and would hide a leak. */
const CHOSEN = [
  'production/pages/productionpage',
  'production/pages/workbench/pig_mating/index',
  'production/pages/workbench/breeding_pig/breeding_page',
  'production/pages/workbench/breeding_pig/record_detail',
  'tower/pages/tower/tower',
  'tower/pages/tower-detail/detail',
  'tower/pages/tower/infocard',
  'tower/pages/feed-residue-measure/feed-residue-measure',
  'feed-silo/pages/feed-silo/feed-silo',
  'feed-silo/pages/silo-detail/silo-detail',
  'feeder/pages/brith-host-status/host-status',
  'feeder/pages/brith-host-status/host-status-detail',
  DISCOVERY,
  'mine/pages/org/index',
  'pages/home/sort/sort',
  'mall/pages/index/index',
  'mall/pages/goods/goods_details/index',
  'mall/pages/goods/order_list/index',
  'mall/pages/goods/order_details/index',
  'mall/pages/discover/discover_video/appVideo/index',
]

/** ROUTES=<pattern> goes round other pages, to find which one leaves something. */
function pathsOfRound(samples: Record<string, Sample>) {
  // The pattern is tested against all routes, so it also reaches pages that CHOSEN leaves out. It
  // has to match at least one, since the number of rounds is found by dividing by the length of
  // the round.
  const { ROUTES } = process.env
  if (ROUTES) return routePaths.filter((path) => new RegExp(ROUTES).test(path))
  // A path without a sample counts as plain, since both lookups then give undefined.
  const isPlain = (path: string) => samples[path]?.as === undefined && !samples[path]?.leaves
  // A module of which none is chosen gives two of its own.
  return readdirSync('src/modules').flatMap((module) => {
    const own = routePathsIn(module)
    const chosen = own.filter((path) => CHOSEN.includes(path))
    // One chosen page is enough to keep a module's other pages out. A module with fewer than two
    // plain pages gives what it has, possibly nothing.
    return chosen.length ? chosen : own.filter(isPlain).slice(0, 2)
  })
}

/** Runs in the browser. Gives the number of videos that it started. */
function playVideos() {
  const videos = [...document.querySelectorAll('video')]
  for (const video of videos)
    Object.assign(video, { muted: true, loop: true })
      .play()
      .catch(() => {})
  // Counts the videos found, also one whose `play()` was refused, since the rejection is swallowed
  // above.
  return videos.length
}

/** The page is then closed with its connection open. */
async function connectDevice({ app }: Phone) {
  // Waits for whichever shows first, so that the check for a dialog is not made before either has
  // come.
  await app.rows.or(app.dialog).first().waitFor()
  if (await app.dialog.isVisible()) await app.answerDialog('同意')
  await app.rows.first().getByRole('button').click()
  await app.waiting.waitFor()
}

/** Runs in the browser. A tab page has replaced home, and rests behind it until a relaunch. */
async function backToHome(home: PagePath) {
  await window.bench.navigateBackTo(home)
  // The address tells whether home is back. Each opening has to start from there, or pages would
  // pile up differently from round to round.
  if (!location.hash.includes(home)) await window.bench.reLaunch(home)
}

/**
 * Both halves make the same number of openings, so what stays behind at each opening shows as a
 * difference between `first` and `last`. Queries, params and messages are worked out once, before
 * the app opens, and serve every round.
 */
async function openAndClose(phone: Phone) {
  const { app, page, sandbox } = phone
  const samples = await loadSamples()
  const { world } = sandbox
  const round = pathsOfRound(samples).map((path) => {
    const { query, param, messages } = samples[path] ?? {}
    return {
      path,
      query: typeof query === 'function' ? query(world) : query,
      param: param?.(world),
      messages: messages?.(world) ?? {},
    }
  })
  // `lastRequest` is a time in ms, moved on when a request starts and when it finishes; `played`
  // adds up over both halves.
  let [lastRequest, played] = [0, 0]
  for (const event of ['request', 'requestfinished'])
    page.on(event as 'request', () => (lastRequest = Date.now()))

  // Waits on each page until no request has started or finished for `quietMs`, and only then plays
  // its videos and leaves.
  async function goRound(quietMs: number) {
    for (const opening of round) {
      // The function is sent to the browser as text, so it gets the opening as an argument and
      // cannot use variables from here.
      await page.evaluate(async ({ path, query, param, messages }) => {
        const opened = await window.bench.navigateTo(`/${path}` as PagePath, query, { param })
        if (!opened) throw new Error(`${path} did not open`)
        for (const [name, payload] of Object.entries(messages)) opened.emit(name, payload)
      }, opening)
      // Starts the quiet time anew, so a page that asks for nothing still stays open for
      // `quietMs`.
      lastRequest = Date.now()
      while (Date.now() - lastRequest < quietMs) await page.evaluate(() => new Promise(requestAnimationFrame))
      played += await page.evaluate(playVideos)
      if (opening.path === DISCOVERY) await connectDevice(phone)
      await page.evaluate(backToHome, HOME_PAGE)
    }
  }

  // Has to come before `open`, since an init script reaches only documents loaded after it was
  // added. `takeStock` reads the set of timers that it makes.
  await page.addInitScript(countTimers)
  await app.open(HOME_PAGE)
  // Rounded up to whole rounds: 200 openings with a round of 30 pages make 7 rounds, so 210
  // openings before each stock.
  const rounds = Math.ceil(OPENINGS / round.length)
  // The first round is slow enough for every page to fetch all its code.
  for (let done = 0; done < rounds; done++) await goRound(done ? 40 : 200)
  const first = await takeStock(phone)
  for (let done = 0; done < rounds; done++) await goRound(40)
  return {
    first,
    last: await takeStock(phone),
    played,
    opened: rounds * round.length,
    different: round.length,
  }
}

export const leaks: Figure = async ({ withPhone }) => {
  const { first, last, played, opened, different } = await withPhone(openAndClose)
  const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`
  // For counts with a standing level, where only what the second half added matters.
  const more = (name: keyof typeof last) => last[name] - first[name]
  // Growth is in percent of the first heap: from 20 MB to 20.4 MB gives 2, within the target of 3.
  // Compiled code is divided by that same heap, so the two can be compared. One page is taken off
  // the closed ones because home is still open when stock is taken.
  return [
    {
      what: `heap growth from ${opened} pages to ${2 * opened}`,
      value: (last.heap / first.heap - 1) * 100,
      unit: '%',
      atMost: 3,
      note: `${megabytes(first.heap)} to ${megabytes(last.heap)}, round ${different} pages`,
    },
    {
      what: '  of which compiled code',
      value: (more('code') / first.heap) * 100,
      unit: '%',
      note: `${megabytes(first.code)} to ${megabytes(last.code)}`,
    },
    { what: 'topics left on the broker', value: last.topics, atMost: 0 },
    { what: 'closed pages still in memory', value: last.pages - 1, atMost: 0 },
    { what: "more listeners on the app's events", value: more('listeners'), atMost: 0 },
    { what: 'more listeners in the document', value: more('domListeners'), atMost: 0 },
    { what: 'more timers', value: more('timers'), atMost: 0 },
    { what: 'videos still in memory', value: last.videos, atMost: 0, note: `of ${played} played` },
    {
      what: 'Bluetooth connections left open',
      value: last.connected - last.disconnected,
      atMost: 0,
      note: `of ${last.connected} made`,
    },
    { what: 'Bluetooth scans left running', value: last.scans, atMost: 0 },
    { what: 'more nodes', value: more('nodes') },
  ]
}
