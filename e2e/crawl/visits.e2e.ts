// Uses every page in four ways, and writes down what it then says and sends: `npm run compare` has two commits do so.
import { mkdirSync, writeFileSync } from 'node:fs'
import { test } from '../support'
import { openingOf, openOverLabPage, watchRequests } from './open'
import { loadSamples, routePathsIn } from './routes'

const folder = process.env.VISITS
const wanted = new RegExp(process.env.ROUTES ?? '')
const paths = folder ? routePathsIn().filter((path) => wanted.test(path)) : []
const samples = await loadSamples()

for (const path of paths)
  for (const way of ['main button', 'main button without an answer', 'button in a row'])
    test(`${path}: ${way}`, async ({ app, sandbox, page }) => {
      const file = `${folder}/${encodeURIComponent(`${path}: ${way}`)}`
      mkdirSync(`${folder}`, { recursive: true })
      // It stays empty if the visit fails.
      writeFileSync(file, '')
      const sample = samples[path] ?? {}
      const record: string[] = []
      await app.open('/lab/a', { as: sample.as, stored: sample.stored?.(sandbox.world) })
      const settled = watchRequests(page)
      const settle = () => settled().catch(() => record.push('The page does not come to rest.'))
      await openOverLabPage(app, path, openingOf(sample, sandbox))
      await settle()
      const writes = () => sandbox.requests(/^(POST|PUT|DELETE) (?!.*\/page-visit-duration\/)/)
      const before = writes()

      const look = async () => record.push(await page.evaluate(readPage))

      async function use(inRow: boolean) {
        record.push(`tap: ${await page.evaluate(tapButton, inRow)}`)
        await settle()
        await look()
        for (let answers = 0; answers < 2; answers++) {
          const answer = await page.evaluate(answerQuestion)
          if (!answer) break
          record.push(`answer: ${answer}`)
          await settle()
          await look()
        }
      }

      if (way === 'main button') await look()
      if (way === 'main button without an answer') {
        const reads = ['/page-visit-duration/save', ...before.map(({ path }) => path)]
        sandbox.faults.loseAnswer(new RegExp(`^(POST|PUT|DELETE) .*(?<!${reads.join('|')})$`))
        await use(false)
      }
      await use(way === 'button in a row')
      record.push(
        ...writes()
          .slice(before.length)
          .map(({ verb, path, body }) => `sent: ${verb} ${path} ${JSON.stringify(body)}`),
      )
      record.push(...app.errors.splice(0).map((text) => `error: ${text}`))
      record.push(...sandbox.problems.splice(0).map((text) => `problem: ${text}`))
      writeFileSync(file, steady(`${record.join('\n')}\n`).replaceAll(sandbox.url, ''))
    })

/** Most records are dated by when the sandbox has started. */
const steady = (text: string) => text.replace(/(\d\d-\d\d )\d\d:\d\d(:\d\d)?/g, '$1hh:mm')

function readPage() {
  const top = document.querySelector<HTMLElement>('.page--top')
  const fields = [...(top?.querySelectorAll<HTMLInputElement>('input, textarea') ?? [])]
  const notes = [...document.querySelectorAll<HTMLElement>('[data-toast], [role=alertdialog]')]
  const texts = [top?.dataset.route, top?.innerText, ...fields.map(({ value }) => `[${value}]`)]
  return [...texts, ...notes.map(({ innerText }) => `! ${innerText.replaceAll('\n', ' ')}`)].join('\n')
}

/** Types into the first field, and taps the last button of the page, or one in the middle of its rows. */
async function tapButton(inRow: boolean): Promise<string> {
  const top = document.querySelector<HTMLElement>('.page--top')!
  const isSeen = (element: HTMLElement) =>
    element.checkVisibility({ visibilityProperty: true }) &&
    !element.closest('[inert]') &&
    element.offsetWidth > 0
  const fields =
    'input:not([type=checkbox], [type=radio], [type=file], [readonly], :disabled), textarea:enabled'
  const field = [...top.querySelectorAll<HTMLInputElement>(fields)].find(isSeen)
  if (field && !inRow) {
    const { prototype } = field instanceof HTMLTextAreaElement ? HTMLTextAreaElement : HTMLInputElement
    Object.getOwnPropertyDescriptor(prototype, 'value')!.set!.call(field, '12')
    for (const type of ['input', 'change']) field.dispatchEvent(new Event(type, { bubbles: true }))
  }
  const nameOf = (button: HTMLElement) => (button.ariaLabel ?? button.innerText).trim()
  const buttons = [...top.querySelectorAll<HTMLButtonElement>('button:enabled')].filter(
    (button) => isSeen(button) && !/^(返回|首页|返回首页|关闭|返回登录|退出登录)$/.test(nameOf(button)),
  )
  const inRows = buttons.filter((button) => button.closest('[role=listitem], li, article, .card'))
  const button = inRow ? inRows[Math.floor(inRows.length / 2)] : buttons.at(-1)
  if (!button) return 'nothing'
  // Some wait until they have been seen.
  for (let waits = 0; waits < 12 && button.ariaDisabled === 'true'; waits++)
    await new Promise((resolve) => setTimeout(resolve, 100))
  button.click()
  return nameOf(button) || 'a picture'
}

/** Taps the last button of the dialog or popup in front. */
async function answerQuestion(): Promise<string> {
  const popups = [...document.querySelectorAll<HTMLElement>('.page--top .van-popup')]
  const popup = popups.filter((one) => one.checkVisibility({ visibilityProperty: true })).at(-1)
  const box = document.querySelector<HTMLElement>('[role=alertdialog]') ?? popup
  const button = [...(box?.querySelectorAll<HTMLButtonElement>('button:enabled') ?? [])].at(-1)
  if (!button) return ''
  for (let waits = 0; waits < 12 && button.ariaDisabled === 'true'; waits++)
    await new Promise((resolve) => setTimeout(resolve, 100))
  button.click()
  return (button.ariaLabel ?? button.innerText).trim() || 'a picture'
}
