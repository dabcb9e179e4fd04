// Steps that the journeys of every record page share.
import { FARM, PASSWORD } from '../../sandbox/accounts/directory'
import type { Sandbox } from '../../sandbox/core/server'
import type { World } from '../../sandbox/core/world'
import { herdOf } from '../../sandbox/production/herd/index'
import { describePig } from '../../sandbox/production/herd/views'
import { expect } from '@playwright/test'
import type { App } from '../support/app'

export const WORKBENCH = '/production/pages/workbench'
export const SETTINGS = `${WORKBENCH}/params_set`

/** What the sandbox's per-farm state takes. */
export const breedingFarm = (world: World) => ({ world, farmId: FARM.breeding })

export const breedingHerd = (world: World) => herdOf(breedingFarm(world))

/** A pig of the breeding farm as the platform lists it now. */
export function pigNamed(world: World, earNumber: string) {
  const herd = breedingHerd(world)
  const pig = herd.pigs.find((candidate) => candidate.earNumber === earNumber)
  if (!pig) throw new Error(`The herd has no pig ${earNumber}`)
  return describePig(herd, pig)
}

/** The rows of the tab in front. */
export const shownRows = (app: App) => app.rows.filter({ visible: true })

export const openPig = (app: App, world: World, earNumber: string) =>
  app.open(`${WORKBENCH}/breeding_pig/record_detail`, {
    query: { id: pigNamed(world, earNumber).id, earNumber },
  })

/** The value beside a label on a pig's card. */
export const fact = (app: App, label: string) =>
  app.screen.locator('dl', { has: app.page.getByText(label, { exact: true }) }).locator('dd')

export async function addFromMenu(app: App, entry: '新增' | '批量新增') {
  await app.tap('更多')
  await app.screen.getByRole('menuitem', { name: entry, exact: true }).click()
}

export const tapChip = (app: App, name: string, within = app.screen) =>
  within.getByRole('radio', { name, exact: true }).click()

/** Searches an open multi picker, and ticks or unticks the pig. */
export async function tickPig(app: App, earNumber: string) {
  // The page that opened the picker may have a search box too.
  await expect(app.screen.getByRole('checkbox', { name: '全选' })).toBeVisible()
  await app.screen.getByRole('searchbox').fill(earNumber)
  await app.tap('搜索')
  await expect(app.rows).toHaveCount(1)
  await app.screen.getByRole('checkbox', { name: earNumber }).click()
}

/** Opens a picker row, turns its wheels to these entries and confirms. */
export async function turnWheels(app: App, label: string, ...names: string[]) {
  await app.field(label).click()
  for (const [index, name] of names.entries()) {
    const wheel = app.popup.locator('.van-picker-column').nth(index)
    await wheel.getByText(name, { exact: true }).dispatchEvent('click')
    await expect(wheel.locator('.van-picker-column__item--selected')).toHaveText(name)
  }
  await expect(app.popup.locator('.van-picker-column__item').first()).toBeVisible()
  await app.button(/^确[认定]$/, app.popup).click()
}

export const chooseHouse = (app: App, label: string, type: string, house: string) =>
  turnWheels(app, label, type, house)

/** Opens the accounting subjects, taps these in turn and confirms. */
export async function chooseSubject(app: App, ...names: string[]) {
  await app.field('科目类别').click()
  for (const name of names) await app.popup.getByRole('option', { name, exact: true }).click()
  await app.tap('确定', app.popup)
}

/** Adds a form's first photo, for which the phone asks permission. */
export const addFirstPhoto = (app: App) =>
  app.choosePictures(async () => {
    await app.tap('添加图片')
    await app.answerDialog('同意')
  })

export async function openSetting(app: App, entry: string) {
  await app.open(`${SETTINGS}/index`)
  await app.tap(entry)
}

/** Saves, and expects the toast that says why not. */
export async function expectRefusal(app: App, message: string) {
  await app.tap('保存')
  await app.expectToast(message)
}

export async function confirmSuccess(app: App) {
  await expect(app.dialog).toContainText('操作成功')
  await app.answerDialog()
}

/** Answers the open roll-back popup. */
export async function givePassword(app: App, password = PASSWORD) {
  await app.field('密码').fill(password)
  await app.tap('确认', app.popup)
}

export async function expectNotice(app: App, text: string) {
  await expect(app.dialog).toContainText(text)
  await app.answerDialog()
}

/** A colleague's change is told once, and the next tap sends. */
export async function expectNews(app: App, news: string, button = '保存') {
  await app.tap(button)
  await expectNotice(app, `${news}，请确认后再保存`)
}

export async function tickPigs(app: App, earNumbers: string[], total = earNumbers.length) {
  for (const earNumber of earNumbers) await tickPig(app, earNumber)
  await app.tap(`确定(${total})`)
}

/** For a test whose clock began a day ago. */
export async function sleepUntilToday(app: App) {
  await app.phone.lock()
  await app.page.clock.setSystemTime(Date.now())
  await app.phone.unlock()
}

export const expectTotal = (app: App, total: number | '--') =>
  expect(app.screen.getByRole('status')).toHaveText(new RegExp(`：\\s*${total}\\s*$`))
export const bodies = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).map(({ body }) => body)

export async function saveAndReturn(app: App, to: string) {
  await app.doubleTap(app.button('保存'))
  await app.expectRoute(to)
}

export async function withdrawFirst(app: App) {
  await app.tapDeliberate('撤回', app.rows.first())
  await givePassword(app)
}
