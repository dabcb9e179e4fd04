// Uses each page in three ways, and writes down what it says and sends. `npm run compare` has two commits do so.
// The clock comes first: some of the sandbox's records are dated by when they are loaded.
import { holdClock, TEN } from './clock'
import { writeFileSync } from 'node:fs'
import type { Locator } from '@playwright/test'
import { expect, test, type App, type Sandbox } from '../support'
import { openingOf, openOverLabPage, watchRequests } from './open'
import { readControls, useControls } from './read-again'
import { loadSamples, routePaths } from './routes'

/** Where to write. Only `npm run compare` says so: a run of the journeys has nothing to visit. */
const folder = process.env.VISITS
const wanted = new RegExp(process.env.ROUTES ?? '')
const samples = await loadSamples()

/** What may be a write. A list has its devices report, or refresh, as soon as the broker listens. */
const POSTED = /^(POST|PUT|DELETE) (?!.*\/refresh)/

type Way = 'main button' | 'main button, unanswered' | 'row button'

for (const path of folder ? routePaths.filter((candidate) => wanted.test(candidate)) : [])
  test.describe(path, () => {
    // One after the other: there is an answer to lose only if the main button sends something.
    test.describe.configure({ mode: 'default' })
    let isSending = true

    for (const way of ['main button', 'main button, unanswered', 'row button'] satisfies Way[])
      test(way, async ({ app, sandbox }) => {
        if (way === 'main button, unanswered' && !isSending) return
        const file = `${folder}/${encodeURIComponent(`${path}: ${way}`)}`
        // It stays empty if the visit fails.
        writeFileSync(file, '')
        const lines = await visit(path, way, app, sandbox)
        if (way === 'main button') isSending = lines.some((line) => line.startsWith('sent:'))
        writeFileSync(file, `${lines.join('\n').replaceAll(sandbox.url, '')}\n`)
      })
  })

const buttonsIn = (place: Locator) =>
  place.locator('button:enabled').filter({ visible: true, hasNotText: /^\s*加载更多\s*$/ })
const mainButton = ({ screen }: App) => buttonsIn(screen).last()
async function rowButton({ screen }: App) {
  const buttons = buttonsIn(screen.locator('[role=listitem], li, article, .card'))
  return buttons.nth(Math.min(2, (await buttons.count()) - 1))
}

async function visit(path: string, way: Way, app: App, sandbox: Sandbox) {
  const { page, screen } = app
  const said: string[] = []
  const sample = samples[path] ?? {}
  await page.addInitScript(holdClock, [TEN, 0.02] as const)
  await app.open('/lab/a', { as: sample.as, stored: sample.stored?.(sandbox.world) })
  const settled = watchRequests(page)
  const settle = () => settled().catch(() => said.push('It does not come to rest.'))

  let shown: string[] = []
  let told: string[] = []
  /** Writes down what the user is told, and the page in front, or what has changed there since the last look. */
  async function look() {
    const linesOf = (texts: string[]) => texts.flatMap((text) => text.match(/.*\S.*/g) ?? [])
    const textsIn = (place: string) => page.locator(place).allInnerTexts()
    const address = page.url().replace(/\?.*/, '')
    const [before, toldBefore] = [address === shown[0] ? shown : [], told]
    shown = linesOf([address, ...(await textsIn('.page--top')), ...(await page.evaluate(readControls))])
    told = linesOf(await textsIn('[data-toast], [role=alertdialog]'))
    said.push(
      ...shown.filter((line) => !before.includes(line)),
      ...before.filter((line) => !shown.includes(line)).map((line) => `gone: ${line}`),
      ...told.filter((line) => !toldBefore.includes(line)).map((line) => `told: ${line}`),
    )
  }

  /** Returns the button's name, if there is such a button. */
  async function tap(button: Locator) {
    if (!(await button.count())) return
    const name = (await button.getAttribute('aria-label')) ?? (await button.innerText())
    // Some wait until they have been seen.
    const isReady = expect(button).not.toHaveAttribute('aria-disabled', 'true', { timeout: 1500 })
    await isReady.catch(() => {})
    await button.dispatchEvent('click')
    await settle()
    return name || 'a picture'
  }

  /** Ticks something in the popup or dialog in front, and taps its last button. */
  async function answer() {
    const question = (await app.dialog.count()) ? app.dialog : app.popup
    const [first] = await question.locator('[aria-checked]').all()
    if (first && !(await question.locator('[aria-checked=true]').count())) await first.dispatchEvent('click')
    return tap(buttonsIn(question).last())
  }

  /** Chooses something wherever nothing is chosen, in a popup or on a page of its own, and fills in the rest. */
  async function fillIn() {
    const isAway = async () => (await screen.getAttribute('data-route')) !== path
    const pickers = buttonsIn(screen).filter({ hasText: /^\s*请?选择/ })
    const tried = new Set<string | null>()
    for (;;) {
      const labels = await pickers.evaluateAll((buttons) => buttons.map(({ ariaLabel }) => ariaLabel))
      const next = labels.findIndex((label) => !tried.has(label))
      if (next < 0) break
      tried.add(labels[next]!)
      await tap(pickers.nth(next))
      await answer()
      for (const wayBack of [rowButton, mainButton, () => app.button('返回')])
        if (await isAway()) await tap(await wayBack(app))
      if (await isAway()) return
    }
    await page.evaluate(useControls)
    await settle()
  }

  async function use(button: Locator) {
    let name = await tap(button)
    for (let answers = 0; name; answers++) {
      said.push(`tapped: ${name}`)
      await look()
      name = answers < 3 ? await answer() : undefined
    }
  }

  await openOverLabPage(app, path, openingOf(sample, sandbox))
  await settle()
  const posted = () => sandbox.requests(POSTED)
  // What a page posts before anybody has tapped only asks for something.
  const reads = ['none', ...posted().map((request) => request.path)]

  if (way === 'row button') await use(await rowButton(app))
  else {
    await look()
    await fillIn()
    if (way === 'main button, unanswered') {
      sandbox.faults.loseAnswer(new RegExp(`${POSTED.source}.*(?<!${reads.join('|')})$`))
      await use(mainButton(app))
    }
    await use(mainButton(app))
  }

  const sent = posted()
    .filter((request) => !reads.includes(request.path))
    .map(({ verb, path: address, query, body }) => {
      const values = Object.entries({ ...query, ...body })
      const lines = values.map(([name, value]) => `${address} ${name}: ${JSON.stringify(value)}`)
      return [`sent: ${verb} ${address}`, ...lines.sort()].join('\n')
    })
  const faults = [...app.errors.splice(0), ...sandbox.problems.splice(0)]
  // Sorted, since what is sent at the same time arrives in any order.
  return [...said, ...sent.sort(), ...faults.map((fault) => `fault: ${fault.split('\n')[0]}`)]
}
