import { test as base, expect } from '@playwright/test'
import { startSandbox, type Sandbox } from '../../sandbox/core/server'
import { App } from './app'
import { APP_FOLDER } from './build'

/** Every test has a sandbox of its own, and fails on an endpoint that it lacks or an error in the page. */
export const test = base.extend<{ sandbox: Sandbox; app: App }>({
  // eslint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern
  async sandbox({}, use) {
    const sandbox = await startSandbox({ app: APP_FOLDER })
    // DELAYS=1500 has every answer arrive up to 1.5 s late, and so does 1501, in another order.
    sandbox.faults.delayAnswers(Number(process.env.DELAYS ?? 0))
    await use(sandbox)
    await sandbox.close()
    expect(sandbox.problems).toEqual([])
  },
  async app({ page, sandbox }, use) {
    const app = new App(page, sandbox)
    await page.emulateMedia({ reducedMotion: 'reduce' })
    // An arriving page takes no taps. Left to itself, Playwright scrolls in search of a spot that does.
    await page.addLocatorHandler(page.locator('.page-stack__shield'), async () => {})
    await use(app)
    expect(app.errors).toEqual([])
  },
})

export { expect, type App, type Sandbox }
