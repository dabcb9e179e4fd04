import type { Locator, Request } from '@playwright/test'
import { HOME_PAGE } from '@/runtime/address'
import type { BareList } from './bare/show'
import { medians, type Figure, type Reading } from './figure'
import type { Phone } from './phone'

const LIMIT_TO_BARE = 2.5
const TAPS = 11

const LISTS = [
  {
    cards: 'matings' as const,
    endpoint: /\/pig-mating\/event(\?|$)/,
    async reach({ app }: Phone) {
      await app.open('/production/pages/productionpage')
      await app.tab('工作台').click()
      return app.button('配种')
    },
  },
  {
    cards: 'towers' as const,
    endpoint: /\/tower\/listNew(\?|$)/,
    async reach({ app }: Phone) {
      await app.open(HOME_PAGE)
      return app.screen.locator('.module-cell').filter({ has: app.page.getByText('料塔', { exact: true }) })
    },
  },
]

/** Runs in the browser: from the lifting of the finger until a frame with new rows has been drawn. */
function timeNextTap() {
  const opener = document.querySelector('.page--top')
  const shown = new Promise<number>((resolve) => {
    let tappedAt = NaN
    addEventListener('pointerup', ({ timeStamp }) => (tappedAt = timeStamp), { once: true, capture: true })
    const watcher = new MutationObserver(() => {
      const row = document.querySelector('.bare [role=listitem], .page--top [role=listitem]')
      if (!row || opener?.contains(row)) return
      watcher.disconnect()
      const afterFrame = new MessageChannel()
      afterFrame.port1.onmessage = () => {
        performance.mark('until here')
        resolve(performance.now() - tappedAt)
      }
      requestAnimationFrame(() => afterFrame.port2.postMessage(null))
    })
    watcher.observe(document.body, { childList: true, subtree: true })
  })
  return { shown }
}

async function timeTap({ page, tasksDuring }: Phone, entry: Locator) {
  await entry.tap({ trial: true })
  const { x, y, width, height } = (await entry.boundingBox())!
  await page.waitForTimeout(300)
  const timer = await page.evaluateHandle(timeNextTap)
  let time = NaN
  const tasks = await tasksDuring(async () => {
    await page.touchscreen.tap(x + width / 2, y + height / 2)
    time = await timer.evaluate(({ shown }) => shown)
  })
  return { time, cpu: tasks.reduce((sum, { cpu }) => sum + cpu, 0) }
}

const replayOf = (request: Request) => ({
  url: request.url(),
  method: request.method(),
  headers: request.headers(),
  body: request.postData() ?? undefined,
})

async function timeTaps(phone: Phone, { cards, endpoint, reach }: (typeof LISTS)[number]) {
  const { app, page } = phone
  const entry = await reach(phone)

  // The first opening fetches the code, and shows what the bare page has to match.
  const [request] = await Promise.all([page.waitForRequest(endpoint), timeTap(phone, entry)])
  const count = await app.rows.evaluateAll(
    (rows) =>
      rows.filter((row) => row.getBoundingClientRect().top < innerHeight && !row.closest('[inert]')).length,
  )
  const list: BareList = { cards, count, request: replayOf(request) }
  await app.back()

  // The two take turns, so that whatever else the machine does falls on both.
  async function timeBoth() {
    const real = await timeTap(phone, entry)
    await app.back()
    const hide = await page.evaluateHandle(
      async (list) => (await window.fetchBarePage()).showBarePage(list),
      list,
    )
    const bare = await timeTap(phone, page.locator('.bare > button'))
    await hide.evaluate((run) => run())
    return { time: real.time, cpu: real.cpu, bareTime: bare.time, bareCpu: bare.cpu }
  }
  await timeBoth()
  await phone.slowDown()
  return { count, ...(await medians(TAPS, timeBoth)) }
}

export const tap: Figure = async ({ withPhone }) => {
  const readings: Reading[] = []
  const against = (value: number, floor: number) => ({
    value: value / floor,
    unit: '×',
    note: `${value.toFixed(0)} ms against ${floor.toFixed(0)} ms`,
  })
  for (const list of LISTS) {
    const { count, time, bareTime, cpu, bareCpu } = await withPhone((phone) => timeTaps(phone, list))
    readings.push(
      {
        what: `until ${count} ${list.cards} show, to the bare page`,
        ...against(time, bareTime),
        atMost: LIMIT_TO_BARE,
      },
      { what: '  on the processor', ...against(cpu, bareCpu) },
    )
  }
  return readings
}
