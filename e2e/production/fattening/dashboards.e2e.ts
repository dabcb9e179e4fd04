// The dashboards and statistics, against the lists and forms of the young and fattening pigs.
import type { Locator } from '@playwright/test'
import { FARM } from '../../../sandbox/accounts/directory'
import { stockRows } from '../../../sandbox/production/fattening/records'
import { expect, test, type App } from '../../support'
import {
  breedingFarm,
  chooseHouse,
  expectNotice,
  expectTotal,
  saveAndReturn,
  tapChip,
  withdrawFirst,
  WORKBENCH,
} from '../steps'

const HOME = '/production/pages/productionpage'
const ARCHIVE = `${WORKBENCH}/pig_pork_stock/index`
const RESERVES = `${WORKBENCH}/fat_pig_to_reserve/index`

const KINDS = [
  ['哺乳仔猪', 'lactation_archives', 'piglet_leave'],
  ['保育仔猪', 'nursery_pig', 'pig_child_leave'],
  ['肥猪', 'pig_pork_stock', 'pig_pork_leave'],
] as const

/** Taps a figure, and gives what it read. */
async function follow(figure: Locator) {
  const count = Number(await figure.locator('b').innerText())
  await figure.click()
  return count
}

test('each figure of young and fattening pigs leads to a list that counts the same', async ({ app }) => {
  test.slow()
  const legend = (ring: string, kind: string) =>
    app.button(new RegExp(`^${kind} \\d`), app.screen.getByRole('figure', { name: ring, exact: true }))
  const summary = app.screen.getByRole('region', { name: '生产汇总' })
  const headsListed = async () =>
    (await app.rows.allTextContents()).reduce(
      (sum, row) => sum + Number(/离场数量\D*(\d+)/.exec(row)?.[1]),
      0,
    )
  async function goBack() {
    await Promise.all([app.page.waitForResponse(/home\/production/), app.back()])
    await app.expectRoute(HOME)
  }
  await app.open(HOME)

  for (const [kind, archive, leaves] of KINDS) {
    const stock = await follow(legend('总存栏', kind))
    await app.expectRoute(`${WORKBENCH}/${archive}/index`)
    await expectTotal(app, stock)
    await goBack()

    for (const [ring, ...chips] of [
      ['本周', '出栏'],
      ['死亡', '离场', '周'],
    ] as const) {
      for (const chip of chips) await tapChip(app, chip, summary)
      const left = await follow(legend(ring, kind))
      await app.expectRoute(`${WORKBENCH}/${leaves}/index`)
      await expect(app.rows.first().or(app.text('暂无数据'))).toBeVisible()
      await expect.poll(headsListed).toBe(left)
      await app.tap('筛选')
      await expect(app.popup.getByRole('radio', { checked: true })).toHaveText(
        ring === '死亡' ? '死亡' : '出栏',
      )
      await app.systemBack()
      await goBack()
    }
  }

  await test.step('a sale from "待出栏" shows on the way back', async () => {
    const due = await follow(app.button(/待出栏$/))
    await expect(app.rows).toHaveText([new RegExp(`头数：${due}`)])
    await app.tap('去出栏')
    await app.field('离场数量').fill('10')
    await saveAndReturn(app, `${WORKBENCH}/pig_pork_leave/pig_pork_stock_wantgoout`)
    await app.back()
    await expect(app.button(`${due - 10} 待出栏`)).toBeVisible()
  })
})

test('a commercial farm’s stock leads to its archive', async ({ app }) => {
  app.account().currentFarmId = FARM.fattening
  await app.open(HOME)
  const stock = await app.screen.getByRole('img', { name: /^总存栏 [1-9]/ }).getAttribute('aria-label')
  await app.tap('批次化管理')
  await expectTotal(app, Number(/\d+/.exec(stock ?? '')))
})

test('a block fades until the figures of the chosen house are there, and its chart grows with its months', async ({
  app,
  sandbox,
}) => {
  const path = 'sta/dead/his'
  const succeedWith = (count: number) =>
    sandbox.faults.succeed(
      path,
      Array.from({ length: count }, (_, index) => ({ month: `2026-0${index + 1}`, fzsw: 4 })),
    )
  app.account().currentFarmId = FARM.fattening
  succeedWith(2)
  await app.open(HOME)
  const block = app.screen.getByRole('region', { name: '历史死淘' })
  const chart = block.getByRole('img', { name: /头$/ })
  const chooseAnother = async (index: number) => {
    await app.tap('栋舍', block)
    await app.screen.getByRole('option').nth(index).click()
  }
  await expect(chart).toHaveAccessibleName('2026-01 4头，2026-02 4头')
  const release = sandbox.faults.hold(path)
  await chooseAnother(1)
  await expect(chart.locator('..')).toHaveCSS('opacity', '0.3')
  release()
  await expect(chart.locator('..')).toHaveCSS('opacity', '1')

  succeedWith(2)
  await chooseAnother(2)
  await expect(chart).toHaveAccessibleName('2026-01 4头，2026-02 4头')
  succeedWith(6)
  await chooseAnother(0)
  await expect(chart).toHaveAccessibleName(/2026-06 4头$/)
  const heightOf = async (drawn: Locator) => (await drawn.boundingBox())?.height
  await expect.poll(() => heightOf(chart.locator('svg'))).toBe(await heightOf(chart))
})

/** This month's opening stock, intake, other leaves and closing stock. */
async function survival(app: App, tab: string, intake: string) {
  await app.open('/production/pages/statement/production_statistics/commercial_pig_survival_rate')
  await app.tab(tab).click()
  const figure = async (label: string) => {
    const line = app.screen.getByRole('row').filter({ hasText: label, visible: true }).last()
    return Number(await line.getByRole('cell').last().innerText())
  }
  await expect(app.text('转育肥数').first()).toBeVisible()
  return {
    opening: await figure('期初数'),
    came: await figure(intake),
    other: await figure('其他'),
    closing: await figure('期末数'),
  }
}

test('the survival tables count nursery entries and moves to the reserve herd', async ({ app, sandbox }) => {
  test.slow()
  const nursery = () => survival(app, '保育成活率', '转保育数')
  const fattening = () => survival(app, '育肥成活率', '转育肥数')
  const [piglets, hogs] = [await nursery(), await fattening()]

  await app.open(`${WORKBENCH}/pig_child_entry/add`)
  await app.choose('进场类型', '购入')
  await app.field('日龄').fill('30')
  await chooseHouse(app, '所在位置', '保育舍', '保育二舍')
  await app.field('进场数量').fill('50')
  await app.tap('保存')
  await expectNotice(app, '进场成功')

  await app.open(ARCHIVE)
  await app.row(stockRows(breedingFarm(sandbox.world))[0]?.groupName ?? '').click()
  await app.tap('转后备')
  await app.field('转后备数').fill('3')
  await app.field('首只猪只耳号').fill('HB01')
  await chooseHouse(app, '转入栋舍', '后备舍', '后备一舍')
  await tapChip(app, '否')
  await app.choose('品种', '长白')
  await app.choose('猪只类型', '母猪')
  await saveAndReturn(app, ARCHIVE)
  await app.open(RESERVES)
  await withdrawFirst(app)
  await app.expectToast('撤回成功')

  expect(await nursery()).toEqual({ ...piglets, came: piglets.came + 50, closing: piglets.closing + 50 })
  expect(await fattening()).toEqual({ ...hogs, other: hogs.other + 2, closing: hogs.closing - 2 })
})
