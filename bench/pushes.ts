import { setTimeout as sleep } from 'node:timers/promises'
import { expect } from '@playwright/test'
import type { ComponentInternalInstance, VNode } from 'vue'
import { FARM } from '../sandbox/accounts/directory'
import { times } from '../sandbox/core/helpers'
import { seedTower, towers, type StoredTower } from '../sandbox/tower/towers'
import { medians, type Figure } from './figure'
import type { Phone } from './phone'

const TOWERS = 200
const SECONDS = 4

/** Opens the list and scrolls through all its pages, so that every tower is followed. */
async function openTowers({ app, sandbox: { world, broker } }: Phone) {
  const all = times(TOWERS, (index) => ({
    ...seedTower(world, FARM.breeding, index, 1000 + index),
    name: `${index + 1}号塔`,
    deviceNo: `LT${27_000_000 + index}`,
  }))
  towers(world).splice(0, Infinity, ...all)
  await app.open('/tower/pages/tower/tower')
  await app.scrollUntil(app.button(`${TOWERS}号塔`))
  await expect.poll(() => broker.topics().filter((topic) => topic.endsWith('/REFRESH')).length).toBe(TOWERS)
  await app.screen.locator('.scroll-area').evaluate((area) => area.scrollTo(0, area.scrollHeight / 2))
  await sleep(500)
  return all
}

/** Runs in the browser. Returns a function that names the row of each component rendered since, and of each change to the document. */
function watchRedraws() {
  const renders = new Map<ComponentInternalInstance, VNode>()
  const visit = ({ component, children }: VNode) => {
    if (component) {
      // A component that renders gets a new tree.
      renders.set(component, component.subTree)
      visit(component.subTree)
    } else if (Array.isArray(children)) for (const child of children) if (child) visit(child as VNode)
  }
  visit((document.getElementById('app') as unknown as { _vnode: VNode })._vnode)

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
    const rows = [...document.querySelectorAll('[role=listitem]')]
    const rowOf = (node: Node) => rows.find((row) => row.contains(node))?.querySelector('h3')?.textContent
    return { rendered: rendered.map(rowOf), changed: changed.map(rowOf) }
  }
}

async function measure(phone: Phone) {
  const { app, page, sandbox } = phone
  const all = await openTowers(phone)
  const push = ({ deviceNo }: StoredTower, residualPercentage: number) =>
    sandbox.world.publish(`/tower/${deviceNo}/REFRESH`, {
      tab: 'Normal',
      network: '在线',
      residualPercentage,
      refreshTime: Date.now(),
    })

  const name = await app.rows
    .nth((await app.rows.count()) >> 1)
    .locator('h3')
    .innerText()
  const redraws = await page.evaluateHandle(watchRedraws)
  for (const tower of all) if (tower.name === name) push(tower, 99)
  await expect(app.row(name)).toContainText('99%')
  const { rendered, changed } = await redraws.evaluate((read) => read())
  if (!rendered.includes(name)) throw new Error('The render of the cell itself went unnoticed')

  let round = 0
  /** Every message changes its tower's level. `groups` is the number of moments that a second's messages come at. */
  const longestTask = (groups: number) =>
    medians(3, async () => {
      const tasks = await phone.tasksDuring(async () => {
        for (let second = 0; second < SECONDS; second++, round++)
          for (let group = 0; group < groups; group++) {
            for (const tower of all)
              if (tower.id % groups === group) push(tower, 1 + ((tower.id + round * 23) % 98))
            await sleep(1000 / groups)
          }
      })
      return {
        clock: Math.max(...tasks.map(({ clock }) => clock)),
        cpu: Math.max(...tasks.map(({ cpu }) => cpu)),
      }
    })
  await phone.slowDown()
  const [spread, burst] = [await longestTask(50), await longestTask(1)]

  const outside = (rows: unknown[]) => rows.filter((row) => row !== name).length
  const task = ({ clock, cpu }: typeof burst) => ({
    value: clock,
    unit: 'ms',
    atMost: 50,
    note: `${cpu.toFixed(1)} ms on the processor`,
  })
  return [
    { what: 'longest task, messages spread over the second', ...task(spread) },
    { what: `longest task, all ${TOWERS} at the same moment`, ...task(burst) },
    {
      what: "components rendered outside a message's cell",
      value: outside(rendered),
      atMost: 0,
      note: `${rendered.length} in all`,
    },
    {
      what: 'changes to the document outside that cell',
      value: outside(changed),
      atMost: 0,
      note: `${changed.length} in all`,
    },
  ]
}

export const pushes: Figure = ({ withPhone }) => withPhone(measure)
