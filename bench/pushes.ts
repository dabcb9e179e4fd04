/*
 * Measures what messages cost a page that follows many devices, with a new phone for each list. A
 * single push first shows whether anything renders or changes outside the cell of its device. Then
 * the CPU is slowed and messages go out for some seconds, to find the longest task on the main
 * thread: from one device as the floor, from all spread over the second, and from all at once.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import { expect } from '@playwright/test'
import type { ComponentInternalInstance, VNode } from 'vue'
import { medians, type Figure, type Reading } from './figure'
import { DEVICES, LIVE_LISTS, type LiveList } from './live-lists'
import type { Phone } from './phone'

const SECONDS = 3
const LIMIT_MS = 50

/** Runs in the browser. Returns a function that counts the components rendered since, and the changes to the document. */
function watchRedraws(cell: Element) {
  // Keeps the tree that each component has now, to be compared by identity later. Components
  // mounted afterwards are not in it.
  const renders = new Map<ComponentInternalInstance, VNode>()
  const visit = ({ component, children }: VNode) => {
    if (component) {
      // A component that renders gets a new tree.
      renders.set(component, component.subTree)
      visit(component.subTree)
    } else if (Array.isArray(children)) for (const child of children) if (child) visit(child as VNode)
  }
  // Vue keeps the mounted tree in `_vnode` of the container, from which the walk starts.
  visit((document.getElementById('app') as unknown as { _vnode: VNode })._vnode)

  // Gets one entry for each record, so a node that changes twice counts twice.
  const changed: Node[] = []
  new MutationObserver((records) => changed.push(...records.map(({ target }) => target))).observe(
    document.body,
    {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    },
  )

  return () => {
    const rendered = [...renders].flatMap(([{ subTree }, before]) =>
      subTree === before ? [] : [subTree.el as Node],
    )
    const count = (nodes: Node[]) => ({
      all: nodes.length,
      outside: nodes.filter((node) => !cell.contains(node)).length,
    })
    return { rendered: count(rendered), changed: count(changed) }
  }
}

async function measure(phone: Phone, { noun, topic, open }: LiveList): Promise<Reading[]> {
  const { app, sandbox } = phone
  const devices = await open(phone)
  // Goes to the last device so that the list has loaded them all before their topics are counted.
  await app.scrollUntil(app.row(devices.at(-1)!.name))
  await expect.poll(() => sandbox.broker.topics().filter((name) => topic.test(name)).length).toBe(DEVICES)
  await app.screen.locator('.scroll-area').evaluate((area) => area.scrollTo(0, area.scrollHeight / 2))
  await sleep(500)

  // Takes the middle row: of 15 rows the one at index 7.
  const cell = app.rows.nth((await app.rows.count()) >> 1)
  const text = await cell.innerText()
  // Begins just before the push, so that what the scrolling drew is not counted.
  const redraws = await cell.evaluateHandle(watchRedraws)
  devices.find(({ name }) => text.includes(name))?.push(99)
  // Once the figure shows, the message has been drawn and the counts can be read.
  await expect(cell).toContainText(/99 ?(%|kg)/)
  const { rendered, changed } = await redraws.evaluate((read) => read())
  // If the watcher saw nothing at all, a zero outside the cell would pass for a target met.
  if (!rendered.all) throw new Error('The render of the cell itself went unnoticed')

  // Runs on through all the measurements, so that none begins by repeating the figures of the one
  // before.
  let round = 0
  /** Every message changes its device's figure. `groups` is the number of moments that a second's messages come at. */
  const longestTask = (groups: number, senders = devices) =>
    medians(3, async () => {
      const tasks = await phone.tasksDuring(async () => {
        for (let second = 0; second < SECONDS; second++, round++)
          for (let group = 0; group < groups; group++) {
            // With 50 groups, devices 0, 50, 100 and 150 send in the first moment and the next
            // group follows 20 ms later. Figures stay within 1 to 98 and move on each second:
            // device 0 sends 1, then 24, then 47.
            for (const [index, { push }] of senders.entries())
              if (index % groups === group) push(1 + ((index + round * 23) % 98))
            await sleep(1000 / groups)
          }
      })
      // The two maxima are taken separately and may come from different tasks.
      return {
        clock: Math.max(...tasks.map(({ clock }) => clock)),
        cpu: Math.max(...tasks.map(({ cpu }) => cpu)),
      }
    })
  await phone.slowDown()
  const floor = await longestTask(
    1,
    devices.filter(({ name }) => text.includes(name)),
  )
  const [spread, burst] = [await longestTask(50), await longestTask(1)]

  const task = ({ clock, cpu }: typeof burst) => ({
    value: clock,
    unit: 'ms',
    note: `${cpu.toFixed(1)} ms on the processor`,
  })
  const outside = ({ all, outside }: typeof changed) => ({ value: outside, atMost: 0, note: `${all} in all` })
  return [
    { what: `${noun}: longest task with one sending (the floor)`, ...task(floor) },
    { what: `  ${DEVICES} spread over the second`, ...task(spread), atMost: LIMIT_MS },
    { what: `  ${DEVICES} at the same moment`, ...task(burst), atMost: LIMIT_MS },
    { what: "  components rendered outside a message's cell", ...outside(rendered) },
    { what: '  changes to the document outside that cell', ...outside(changed) },
  ]
}

export const pushes: Figure = async ({ withPhone }) => {
  const readings: Reading[] = []
  for (const list of LIVE_LISTS) readings.push(...(await withPhone((phone) => measure(phone, list))))
  return readings
}
