import { HOME_PAGE } from '@/runtime/address'
import { medians, type Figure, type Reading } from './figure'
import type { Phone } from './phone'

const LIMIT_MS = 200

const LISTS = [
  {
    name: 'mating records',
    async reach({ app }: Phone) {
      await app.open('/production/pages/productionpage')
      await app.tab('工作台').click()
      return app.button('配种')
    },
  },
  {
    name: 'towers',
    async reach({ app }: Phone) {
      await app.open(HOME_PAGE)
      return app.screen.locator('.module-cell').filter({ has: app.page.getByText('料塔', { exact: true }) })
    },
  },
]

/** Runs in the browser: from the lifting of the finger until a frame with the new page's rows has been drawn. */
function timeNextTap() {
  const opener = document.querySelector('.page--top')
  const shown = new Promise<number>((resolve) => {
    let tappedAt = NaN
    addEventListener('pointerup', ({ timeStamp }) => (tappedAt = timeStamp), { once: true, capture: true })
    const watcher = new MutationObserver(() => {
      const row = document.querySelector('.page--top [role=listitem]')
      if (!row || opener?.contains(row)) return
      watcher.disconnect()
      const afterFrame = new MessageChannel()
      afterFrame.port1.onmessage = () => resolve(performance.now() - tappedAt)
      requestAnimationFrame(() => afterFrame.port2.postMessage(null))
    })
    watcher.observe(document.body, { childList: true, subtree: true })
  })
  return { shown }
}

async function timeTaps(phone: Phone, { reach }: (typeof LISTS)[number]) {
  const entry = await reach(phone)
  async function openAndClose() {
    await entry.tap({ trial: true })
    const { x, y, width, height } = (await entry.boundingBox())!
    await phone.page.waitForTimeout(300)
    const timer = await phone.page.evaluateHandle(timeNextTap)
    let time = NaN
    const tasks = await phone.tasksDuring(async () => {
      await phone.page.touchscreen.tap(x + width / 2, y + height / 2)
      time = await timer.evaluate(({ shown }) => shown)
    })
    await phone.app.back()
    return { time, cpu: tasks.reduce((sum, { cpu }) => sum + cpu, 0) }
  }
  // The first opening fetches the code.
  await openAndClose()
  await phone.slowDown()
  return medians(5, openAndClose)
}

export const tap: Figure = async ({ withPhone }) => {
  const readings: Reading[] = []
  for (const list of LISTS) {
    const { time, cpu } = await withPhone((phone) => timeTaps(phone, list))
    readings.push({
      what: `until the ${list.name} show`,
      value: time,
      unit: 'ms',
      atMost: LIMIT_MS,
      note: `${cpu.toFixed(1)} ms on the processor`,
    })
  }
  return readings
}
