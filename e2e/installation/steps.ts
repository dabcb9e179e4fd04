import type { Locator } from '@playwright/test'
import { expect, type App, type Sandbox } from '../support'

export const DISCOVERY = '/connect_device/pages/connect_net_discover_page'

export const sent = (sandbox: Sandbox, pattern: string | RegExp) =>
  sandbox.requests(pattern).map(({ body }) => body)

export const choose = (app: App, name: string) => app.screen.getByRole('radio', { name }).click()

/** Skips the dialogue's pauses, a second at a time, until `target` shows. It needs `page.clock.install()`. */
const hurryUntil = (app: App, target: Locator) =>
  expect(async () => {
    if (await app.waiting.filter({ hasText: /正在连接中|等待设备响应/ }).isVisible())
      await app.page.clock.fastForward(1000)
    await expect(target).toBeVisible({ timeout: 100 })
  }).toPass({ intervals: [0], timeout: 40_000 })

/** The first search on an Android phone explains why it needs the position. */
export const allowSearch = (app: App) => app.answerDialog('同意')

export async function setUpDevice(app: App, name: string, until = app.text('设备绑定')) {
  await app.row(name).getByRole('button').click()
  await hurryUntil(app, until)
}

export async function joinWifi(app: App, network: string, password: string) {
  await app.tap(network)
  await app.field('WIFI密码').fill(password)
  await app.tap('确定', app.popup)
  await app.expectRoute(DISCOVERY)
}
