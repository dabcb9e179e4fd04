import type { Locator } from '@playwright/test'
import { expect, type App, type Sandbox } from '../support'

export const WORKBENCH = '/tower/pages/workbench/workbench'
export const sent = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).map(({ body }) => body)
export const lastSent = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).at(-1)
export const tick = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true })

/** Holds a finger on `target` until the question it brings up is there. */
export async function longPress(app: App, target: Locator) {
  await target.hover({ position: { x: 30, y: 20 } })
  await app.page.mouse.down()
  await expect(app.dialog).toBeVisible()
  await app.page.mouse.up()
}

export async function answer(app: App, text: string) {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog()
}
