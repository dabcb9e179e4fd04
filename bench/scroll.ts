/*
 * Compares scrolling 5,000 rows with scrolling 50, to show whether the cost grows with the length
 * of the list. Each length gets a phone of its own, whose sandbox gives all rows in one answer.
 * After one unmeasured flick the CPU is slowed, and the median of three traced flicks is taken.
 * Frame times and drawn rows come from the browser, processor time from the trace.
 */
import { describeMating } from '../sandbox/production/breeding/breeding.handlers'
import { herdOf } from '../sandbox/production/herd/index'
import { eventsOf } from '../sandbox/production/herd/views'
import { FARM } from '../sandbox/accounts/directory'
import { cycle, times } from '../sandbox/core/helpers'
import { medians, percentile, type Figure } from './figure'
import type { Phone } from './phone'

/** Runs in the browser: scrolls from the middle of the list at the speed of a flick, a step in each frame. */
async function flick(area: HTMLElement) {
  const [FRAMES, STEP_PX] = [100, 40]
  const nextFrame = () => new Promise<number>(requestAnimationFrame)
  // The flick covers 100 steps of 40 px, so 4,000 px: in an area 10,000 px high it goes from 3,000
  // to 7,000.
  area.scrollTop = (area.scrollHeight - FRAMES * STEP_PX) / 2
  // Lets the jump to the middle be drawn before the first frame is timed.
  for (let settling = 0; settling < 10; settling++) await nextFrame()

  const frames: number[] = []
  let drawn = 0
  // Steps by frame and not by time, so a slow frame lengthens the flick but leaves its distance
  // the same.
  for (let last = await nextFrame(); frames.length < FRAMES;) {
    area.scrollTop += STEP_PX
    const now = await nextFrame()
    frames.push(now - last)
    last = now
    drawn = Math.max(drawn, area.querySelectorAll('[role=listitem]').length)
  }
  return { frames, drawn }
}

async function scrollMatings({ app, sandbox, slowDown, tasksDuring }: Phone, count: number) {
  const herd = herdOf({ world: sandbox.world, farmId: FARM.breeding })
  // One mating is the pattern for all rows, so the two lists differ only in length.
  const mating = describeMating(herd, cycle(eventsOf(herd, 'mating'), 0))
  // All in one answer: the list then holds what it would after hundreds of pages.
  const rows = times(count, (index) => ({ ...mating, id: index + 1, earNumber: `Y${10_000 + index}` }))
  sandbox.faults.succeed('/api/pig-mating/event', { rows, total: count })
  await app.open('/production/pages/workbench/pig_mating/index')
  await app.row('Y10000').waitFor()
  const area = app.screen.locator('.scroll-area').filter({ visible: true })
  // Does the work of a first scroll beforehand, so that it does not weigh on the measured runs.
  await area.evaluate(flick)
  await slowDown()

  return medians(3, async () => {
    // Filled from inside the action, since `tasksDuring` hands back only the tasks.
    let seen = { frames: [NaN], drawn: NaN }
    const tasks = await tasksDuring(async () => (seen = await area.evaluate(flick)))
    return {
      drawn: seen.drawn,
      p95: percentile(seen.frames, 0.95),
      cpu: tasks.reduce((sum, { cpu }) => sum + cpu, 0),
    }
  })
}

export const scroll: Figure = async ({ withPhone }) => {
  const short = await withPhone((phone) => scrollMatings(phone, 50))
  const long = await withPhone((phone) => scrollMatings(phone, 5000))
  const both = (name: 'p95' | 'cpu') => `${long[name].toFixed(1)} ms against ${short[name].toFixed(1)} ms`
  return [
    {
      what: 'rows drawn of 5,000',
      value: long.drawn,
      atMost: short.drawn,
      note: 'the target is that of 50 rows',
    },
    {
      what: 'p95 frame time, 5,000 rows to 50',
      value: long.p95 / short.p95,
      unit: '×',
      atMost: 1.5,
      note: both('p95'),
    },
    { what: 'processor time, 5,000 rows to 50', value: long.cpu / short.cpu, unit: '×', note: both('cpu') },
  ]
}
