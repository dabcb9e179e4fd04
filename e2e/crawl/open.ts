import { expect, type Page, type Request } from '@playwright/test'
import type { App, Sandbox } from '../support'
import type { Sample } from './samples'

/** Returns a function that waits until the page has no request under way and starts no other. */
export function watchRequests(page: Page) {
  const running = new Set<Request>()
  let lastChange = performance.now()
  const track = (change: (request: Request) => unknown) => (request: Request) => {
    change(request)
    lastChange = performance.now()
  }
  page.on(
    'request',
    track((request) => running.add(request)),
  )
  page.on(
    'requestfinished',
    track((request) => running.delete(request)),
  )
  page.on(
    'requestfailed',
    track((request) => running.delete(request)),
  )
  return () => {
    lastChange = performance.now()
    return expect
      .poll(() => running.size === 0 && performance.now() - lastChange > 220, { intervals: [60] })
      .toBe(true)
  }
}

export function openingOf({ query, param, messages }: Sample, { world }: Sandbox) {
  return {
    query: typeof query === 'function' ? query(world) : query,
    param: param?.(world),
    messages: messages?.(world),
  }
}

export async function openOverLabPage(
  app: App,
  path: string,
  opening: Partial<ReturnType<typeof openingOf>>,
) {
  await app.page.evaluate(
    async ({ url, query, param, messages = {} }) => {
      await window.lab.reLaunch('/lab/a')
      const opened = await window.lab.navigateTo(url, query, { param })
      for (const [name, payload] of Object.entries(messages)) opened?.emit(name, payload)
    },
    { url: `/${path}`, ...opening },
  )
}
