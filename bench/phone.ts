import type { Browser } from '@playwright/test'
import { App } from '../e2e/support/app'
import { phoneContext } from '../e2e/support/browser'
import { startSandbox } from '../sandbox/core/server'

export const CPU_SLOWDOWN = Number(process.env.SLOWDOWN ?? 4)

interface TraceEvent {
  name: string
  pid: number
  tid: number
  ts: number
  /** By the clock and on the processor, in µs. */
  dur?: number
  tdur?: number
}

export type Phone = Awaited<ReturnType<typeof startPhone>>

export async function startPhone(browser: Browser, folder: string) {
  const sandbox = await startSandbox({ app: folder, log: console.warn })
  const page = await browser.newPage(phoneContext)
  // tsx wraps named functions in this helper, also those that are sent to the browser.
  await page.addInitScript('window.__name = (named) => named')
  const devtools = await page.context().newCDPSession(page)
  const app = new App(page, sandbox)

  return {
    app,
    page,
    sandbox,
    devtools,

    /** Called once the scene is set, so that setting it takes no longer than it must. */
    slowDown: () => devtools.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN }),

    /**
     * The tasks of the page's main thread during `action`, or until the page marks "until here", in ms. On a busy
     * machine, `cpu` is the steadier.
     */
    async tasksDuring(action: () => Promise<unknown>) {
      await browser.startTracing(page, {
        categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'],
      })
      await page.evaluate(() => performance.mark('main thread'))
      await action()
      const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] }
      const main = traceEvents.find(({ name }) => name === 'main thread')
      const end = traceEvents.find(({ name }) => name === 'until here')?.ts ?? Infinity
      const tasks = traceEvents
        .filter(({ ts }) => ts > (main?.ts ?? 0) && ts < end)
        .filter(({ name, pid, tid }) => name === 'RunTask' && pid === main?.pid && tid === main.tid)
        .map(({ dur = 0, tdur = 0 }) => ({ clock: dur / 1000, cpu: tdur / 1000 }))
      if (!tasks.length) throw new Error('The trace holds no task of the page')
      return tasks
    },

    async close() {
      await page.close()
      await sandbox.close()
      for (const error of new Set(app.errors)) console.warn(`  The page reported: ${error}`)
    },
  }
}
