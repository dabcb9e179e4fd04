import { setTimeout as sleep } from 'node:timers/promises'
import { expect, type Locator, type Page } from '@playwright/test'
import { formatAddress, parseAddress } from '@/runtime/address'
import { SLOW_TAP_MS } from '@/runtime/taps'
import { directory, type Account } from '../../sandbox/accounts/directory'
import { issue, loginRecord } from '../../sandbox/accounts/sessions'
import type { Sandbox } from '../../sandbox/core/server'

type Name = string | RegExp

/** A 1×1 PNG. */
const PICTURE =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8Py3pPwAHGgL4nQ0kzQAAAABJRU5ErkJggg=='

/** The app in a browser, as a user meets it. Locators look at the page in front unless they say otherwise. */
export class App {
  readonly screen: Locator
  /** The newest popup or sheet of the page in front. */
  readonly popup: Locator
  /** The confirm or notice dialog. */
  readonly dialog: Locator
  readonly toast: Locator
  readonly waiting: Locator
  /** The drawn rows of a paged list. */
  readonly rows: Locator
  /** Uncaught errors and Vue warnings. A test fails on any that it leaves here. */
  readonly errors: string[] = []
  private lastTouch = 0

  constructor(
    readonly page: Page,
    private sandbox: Sandbox,
  ) {
    this.screen = page.locator('.page--top')
    this.popup = this.screen.locator('.van-popup:not([class*="-leave-"])').filter({ visible: true }).last()
    this.dialog = page.getByRole('alertdialog')
    this.toast = page.locator('[data-toast]')
    this.waiting = page.locator('#app > div > [role=progressbar]')
    this.rows = this.screen.getByRole('listitem')
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message))
    page.on('console', (message) => {
      const text = message.text()
      const isFault =
        message.type() === 'error'
          ? !/^(Failed to load resource|WebSocket connection)/.test(text)
          : text.includes('[Vue warn]')
      if (isFault) this.errors.push(text)
    })
  }

  account(loginName = 'demo'): Account {
    const account = directory(this.sandbox.world).accounts.find(
      (candidate) => candidate.loginName === loginName,
    )
    if (!account) throw new Error(`The sandbox has no account ${loginName}`)
    return account
  }

  /**
   * Loads the app at an address, as a link from outside does: the page takes only what that asks for. With `handed`
   * the app itself opens the page, and hands it these entries.
   * The user is signed in as `demo` unless another account or `null` is given. `stored` adds to the phone's storage.
   */
  async open(
    url = '',
    { as = 'demo' as string | null, query = {}, handed = undefined as object | undefined, stored = {} } = {},
  ) {
    const address = handed ? '/lab/a' : url && formatAddress(parseAddress(url, query))
    const entries = Object.entries({ ...(as && this.storedSession(this.account(as))), ...stored })
    // Leaves the app first, so that this is a cold start even when it is already open.
    await this.page.goto(`${this.sandbox.url}/icon.svg`)
    await this.page.evaluate((pairs) => {
      for (const [key, value] of pairs) localStorage.setItem(`halvessa:${key}`, JSON.stringify(value))
    }, entries)
    await this.page.goto(`${this.sandbox.url}/${address && `#${address}`}`)
    await this.page.locator('#splash').waitFor({ state: 'detached' })
    if (handed)
      await this.page.evaluate(async ([path, given]) => void (await window.lab.reLaunch(path, given)), [
        url,
        handed,
      ] as const)
  }

  private storedSession(account: Account): Record<string, unknown> {
    const { world } = this.sandbox
    const record = loginRecord(world, account)
    return {
      sessionId: issue(world, 'signOn', account),
      kUserInfo: { ...record, user: { ...record.user, needImprovePwd: record.needImprovePwd } },
      userAppPermission: account.permissions,
      LOGIN_STATUS_TOKEN: issue(world, 'mallTokens', account),
      UID: account.id,
      USER_INFO: { avatar: account.avatar, nickname: account.nickName, phone: account.phone },
    }
  }

  text = (text: Name) => this.screen.getByText(text, { exact: true }).filter({ visible: true })
  button = (name: Name, within = this.screen) => within.getByRole('button', { name, exact: true })
  tab = (name: Name) => this.screen.getByRole('tab', { name })
  /** An input, or the button of a picker row, by its label. */
  field = (label: Name, within = this.screen) =>
    within
      .getByLabel(label, { exact: true })
      .and(this.page.locator(':not([role=dialog])'))
      .filter({ visible: true })
  row = (text: Name) => this.rows.filter({ hasText: text })

  tap = (name: Name, within = this.screen) => this.button(name, within).click()
  back = () => this.tap('返回')

  /**
   * Taps a button that waits to be seen (`v-deliberate`). While Playwright waits for one, it scrolls to and fro, and
   * each move starts the button's pause anew.
   */
  async tapDeliberate(name: Name, within = this.screen) {
    const button = this.button(name, within)
    await button.scrollIntoViewIfNeeded()
    // The button notices a move a frame later.
    await button.evaluate(
      () => new Promise((seen) => requestAnimationFrame(() => requestAnimationFrame(seen))),
    )
    await expect(button).not.toHaveAttribute('aria-disabled')
    await button.click()
  }

  systemBack = () => this.phone.emit('backKey')
  answerDialog = (name = '确定') => this.tap(name, this.dialog)

  /** Two real touches at the middle of `target`, 250 ms apart: the second falls on whatever is there by then. */
  doubleTap = (target: Locator) => this.drum(target, 250)

  /**
   * Real touches at the middle of `target`, each so many milliseconds after the one before. They carry their own
   * times, so a busy machine cannot stretch the gaps.
   */
  async drum(target: Locator, ...gaps: number[]) {
    // Otherwise this would go on from the touches before it.
    await sleep(Math.max(0, this.lastTouch + SLOW_TAP_MS + 50 - Date.now()))
    await target.click({ trial: true })
    const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
    const point = { x: x + width / 2, y: y + height / 2 }
    const device = await this.page.context().newCDPSession(this.page)
    let time = Date.now()
    for (const gap of [0, ...gaps]) {
      time += gap
      await sleep(Math.max(0, time - Date.now()))
      const timestamp = time / 1000
      await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point], timestamp })
      await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    }
    this.lastTouch = Date.now()
  }

  /** Empties an input and types into it key by key. */
  async type(label: Name, text: string, within = this.screen) {
    await this.field(label, within).clear()
    await this.field(label, within).pressSequentially(text)
  }

  /** Opens a picker row and chooses an entry, in a select list or a radio list. */
  async choose(label: Name, entry: Name) {
    await this.field(label).click()
    const option = this.popup
      .getByRole('option', { name: entry, exact: true })
      .or(this.popup.getByRole('radio', { name: entry }))
      .first()
    const needsConfirming = (await option.getAttribute('role')) === 'radio'
    await option.click()
    if (needsConfirming) await this.tap('确定', this.popup)
  }

  /** Taps a day in the open calendar, turning to its month first. */
  async pickDay(day: string) {
    const shownMonth = async () => (await this.popup.locator('[data-month]').getAttribute('data-month')) ?? ''
    for (let shown = await shownMonth(); !day.startsWith(shown); shown = await shownMonth())
      await this.tap(shown < day ? '下个月' : '上个月', this.popup)
    await this.tap(day, this.popup)
  }

  /** Answers the picture chooser that `trigger` opens. */
  async choosePictures(trigger: () => Promise<unknown>, count = 1) {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), trigger()])
    const picture = (index: number) => ({
      name: `photo${index}.png`,
      mimeType: 'image/png',
      buffer: Buffer.from(PICTURE, 'base64'),
    })
    await chooser.setFiles(Array.from({ length: count }, (_, index) => picture(index)))
  }

  private get scrollArea() {
    return this.screen.locator('.scroll-area').filter({ visible: true }).first()
  }

  /** Scrolls down, page after page, until `target` shows. */
  async scrollUntil(target: Locator) {
    await expect(async () => {
      if (await target.isVisible()) return
      await this.scrollArea.evaluate((area) => area.scrollBy(0, area.clientHeight))
      await expect(target).toBeVisible({ timeout: 150 })
    }).toPass({ intervals: [0], timeout: 30_000 })
  }

  /** Drags a finger from the middle of `target`. */
  async swipe(target: Locator, { x = 0, y = 0 }) {
    await target.evaluate(
      async (element, by) => {
        const { left, top, width, height } = element.getBoundingClientRect()
        const fire = async (type: string, part: number) => {
          const touch = new Touch({
            identifier: 1,
            target: element,
            clientX: left + width / 2 + by.x * part,
            clientY: top + height / 2 + by.y * part,
          })
          element.dispatchEvent(
            new TouchEvent(type, {
              bubbles: true,
              cancelable: true,
              touches: type === 'touchend' ? [] : [touch],
              changedTouches: [touch],
            }),
          )
          await new Promise(requestAnimationFrame)
        }
        for (const [type, part] of [
          ['touchstart', 0],
          ['touchmove', 0.2],
          ['touchmove', 1],
          ['touchend', 1],
        ] as const)
          await fire(type, part)
      },
      { x, y },
    )
  }

  pullDown = () => this.swipe(this.scrollArea.locator('.scroll-area__content').first(), { y: 160 })

  expectToast = (text: Name) => expect(this.toast).toHaveText(text)
  expectRoute = (path: string) => expect(this.screen).toHaveAttribute('data-route', parseAddress(path).path)

  /** The query of the page in front, as the address bar shows it. */
  query = () => parseAddress(new URL(this.page.url()).hash).query

  stored = (key: string): Promise<unknown> =>
    this.page.evaluate((name) => JSON.parse(localStorage.getItem(`halvessa:${name}`) ?? 'null'), key)

  /** A field loses the focus with its app, stays the active element, and gets the focus back on the return. */
  private async changeForeground(inFront: boolean) {
    await this.page.evaluate((hasFocus) => {
      document.hasFocus = () => hasFocus
      const event = hasFocus ? 'focus' : 'blur'
      window.dispatchEvent(new FocusEvent(event))
      document.activeElement?.dispatchEvent(new FocusEvent(event))
    }, inFront)
    await this.phone.emit('foreground', inFront)
  }

  readonly phone = {
    /** Changes how the simulated phone behaves, now and after a reload. */
    set: async (settings: Record<string, unknown>) => {
      await this.page.addInitScript(
        (preset) => (window.phonePreset = { ...window.phonePreset, ...preset }),
        settings,
      )
      await this.page.evaluate(
        (changed) => window.phone && Object.assign(window.phone.settings, changed),
        settings,
      )
    },
    /** Sends the app to the background. To lose its pushes meanwhile, add `sandbox.broker.mute()`. */
    lock: () => this.changeForeground(false),
    unlock: () => this.changeForeground(true),
    /** The details of each time the app asked this of the phone. */
    calls: (name: string) =>
      this.page.evaluate(
        (wanted) => window.phone.calls.filter((call) => call.name === wanted).map(({ detail }) => detail),
        name,
      ),
    emit: (event: string, detail?: unknown) =>
      this.page.evaluate(([name, given]) => window.phone.emit(name, given), [event, detail] as const),
  }
}
