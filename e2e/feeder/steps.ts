import type { Locator } from '@playwright/test'
import { expect, type App, type Sandbox } from '../support'

export const bodies = (sandbox: Sandbox, path: string) => sandbox.requests(path).map(({ body }) => body)

/** A row of a table of feeding times, counted from 1. */
export const timeRow = (within: Locator, number: number) =>
  within.getByRole('group', { name: `饲喂时间${number}` })

/** Taps a time and turns the wheels to another. */
export async function setTime(app: App, button: Locator, time: string) {
  await button.click()
  for (const [index, part] of time.split(':').entries()) {
    const wheel = app.popup.locator('.van-picker-column').nth(index)
    await wheel.getByText(part).dispatchEvent('click')
    await expect(wheel.locator('.van-picker-column__item--selected')).toContainText(part)
  }
  await app.tap('确定', app.popup)
  await expect(app.screen.locator('.van-picker')).toHaveCount(0)
}

export async function setWindow(app: App, row: Locator, start: string, end: string) {
  await setTime(app, app.button('开始时间', row), start)
  await setTime(app, app.button('结束时间', row), end)
}

export async function setShare(app: App, row: Locator, share: string) {
  await app.tap('饲喂比例', row)
  await app.type('比例', share, app.popup)
  await app.tap('确定', app.popup)
  await expect(app.button('饲喂比例', row)).toHaveText(`${share}%`)
  await expect(app.screen.getByRole('dialog')).toHaveCount(0)
}

/** Reads the dialog and confirms it. */
export async function acknowledge(app: App, text: string) {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog()
}
