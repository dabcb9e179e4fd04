import { expect, type App } from '../support'

/** Runs in the browser. What the page in front says, with what its fields hold. */
export function readScreen(): string {
  const page = document.querySelector<HTMLElement>('.page--top')!
  // How many rows a long list draws beyond the window is its own affair.
  const unseen = [...page.querySelectorAll<HTMLElement>('[role=listitem]')].filter((row) => {
    const { top, bottom } = row.getBoundingClientRect()
    return top > window.innerHeight || bottom < 0
  })
  for (const row of unseen) row.hidden = true
  const text = page.innerText
  for (const row of unseen) row.hidden = false

  const fields = [...page.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value)
  // Some records are dated by when they are asked for.
  return [text.trim(), ...fields].join('\n').replace(/\d\d:\d\d:\d\d/g, 'hh:mm:ss')
}

/**
 * The page at `path` was opened without a network, which is back by now. Once the phone has been unlocked, the page says
 * what it `said` when it opened with one; or what it says if it is opened again, since earlier visits may change that.
 */
export async function expectWholeOnceBack(
  app: App,
  {
    path,
    said,
    settled,
    open,
  }: { path: string; said: string; settled(): Promise<void>; open(): Promise<void> },
) {
  const look = () => app.page.evaluate(readScreen)
  await app.phone.lock()
  await app.phone.unlock()
  const isWhole = await expect
    .poll(look, { intervals: [60], timeout: 1500 })
    .toBe(said)
    .then(
      () => true,
      () => false,
    )
  if (isWhole) return
  await settled()
  // Some tell their user that they cannot open, and close.
  if ((await app.screen.getAttribute('data-route')) !== path) return
  const whenBack = await look()
  await open()
  await settled()
  expect(whenBack, 'back online').toBe(await look())
}
