import type { Locator } from '@playwright/test'
import { breedingHerd, WORKBENCH } from '../production/steps'
import { expect, test, type App } from '../support'

async function openForm(app: App) {
  await app.open('/lab/a')
  await app.page.evaluate(() => void window.lab.navigateTo('/lab/form'))
  await expect(app.field('体重')).toBeVisible()
}

/** Holds a finger on `target` until `until`, and lifts it. */
async function hold(app: App, target: Locator, until: () => Promise<void>) {
  await target.click({ trial: true })
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  const device = await app.page.context().newCDPSession(app.page)
  const point = { x: x + width / 2, y: y + height / 2 }
  await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] })
  await until()
  await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('lifting the finger after a long press answers nothing', async ({ app, sandbox }) => {
  await app.open('tower/pages/add-feed-assistance/carplate-list')
  const car = app.rows.nth(2)
  const plate = await car.getByRole('button').textContent()
  await hold(app, car, () => expect(app.dialog).toBeVisible())
  await app.page.waitForTimeout(300)
  await expect(app.dialog).toBeVisible()
  expect(sandbox.requests('/api/car/del')).toEqual([])
  await app.answerDialog()
  await expect(app.button(plate ?? '')).toHaveCount(0)
})

test('a double tap removes one photo, and one on the chooser still adds them', async ({ app }) => {
  await app.open(`${WORKBENCH}/disinfection/add`)
  await app.choose('洗消类型', '场地')
  const add = app.button('添加图片')
  await app.choosePictures(async () => {
    await add.click()
    await app.answerDialog('同意')
  }, 2)
  await expect(add).toHaveText('2/6')
  await app.choosePictures(() => app.drum(add, 700), 2)
  await expect(add).toHaveText('4/6')
  await app.doubleTap(app.button('删除图片1'))
  await expect(add).toHaveText('3/6')
})

test('a slow finger touches twice, and neither closes what it opens nor saves what is beneath', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/pig_mating/index`)
  await app.tab('待配种').click()
  await app.button('去配种', app.row('Y2058')).click()
  await app.drum(app.field('首配方式'), 850)
  const natural = app.popup.getByRole('option', { name: '自然交配' })
  const { y = 0 } = (await natural.boundingBox()) ?? {}
  expect(y).toBeGreaterThan((await app.button('保存').boundingBox())!.y - 20)
  await app.drum(natural, 650)
  await expect(app.field('首配方式')).toHaveText('自然交配')
  expect(sandbox.requests('POST /api/pig-mating')).toEqual([])

  // Whoever goes on to "保存" takes a little longer.
  await app.field('二配方式').click()
  await app.drum(natural, 750)
  await app.answerDialog()
  expect(sandbox.requests('POST /api/pig-mating')).toHaveLength(1)

  await app.drum(app.button('更多'), 850)
  await expect(app.screen.getByRole('menu')).toBeVisible()
})

test('a wheel turns on with every tap beneath its entry, however quick', async ({ app }) => {
  await openForm(app)
  await app.field('时间').click()
  const hours = app.popup.locator('.van-picker-column').first()
  await hours.getByText('08时').dispatchEvent('click')
  await expect(hours.locator('.van-picker-column__item--selected')).toHaveText('08时')
  await expect(hours.getByText('09时')).toBeInViewport()
  await app.drum(hours.getByText('09时'), 300, 300)
  await expect(hours.locator('.van-picker-column__item--selected')).toHaveText('11时')
})

test('a tick takes one of two sows with the same ear number', async ({ app, sandbox }) => {
  const sows = breedingHerd(sandbox.world).pigs.filter(({ earNumber }) => /^Y20/.test(earNumber))
  for (const sow of sows) sow.earNumber = 'Y2000'
  await app.open(`${WORKBENCH}/breeding_pig/multi_select_pig`)
  await app.row('Y2000').first().click()
  await expect(app.button('确定(1)')).toBeVisible()
})

test('a notice that stands is not shown again, and answers all who gave it', async ({ app }) => {
  await app.open('/lab/a')
  const answers = app.page.evaluate(() =>
    Promise.all([1, 2, 3].map(() => window.lab.showNotice('提示', '设备离线'))).then(({ length }) => length),
  )
  await app.answerDialog()
  expect(await answers).toBe(3)
  await expect(app.dialog).toBeHidden()
})

test('a sheet, a dialog and another page have the focus, and give it back', async ({ app }) => {
  await openForm(app)
  const { keyboard } = app.page
  await app.field('时间').focus()
  await keyboard.press('Enter')
  await expect(app.popup).toBeFocused()
  for (let press = 0; press < 4; press++) {
    await keyboard.press('Tab')
    await expect(app.popup.locator(':focus-visible')).toHaveCSS('outline-style', 'solid')
  }
  await keyboard.press('Escape')
  await expect(app.popup).toBeHidden()
  await expect(app.field('时间')).toBeFocused()

  await app.page.evaluate(() => void window.lab.showConfirm('删除', '确定吗？'))
  await expect(app.dialog).toBeFocused()
  await expect(app.dialog).toHaveCSS('outline-style', 'none')
  await keyboard.press('Shift+Tab')
  await expect(app.button('确定', app.dialog)).toBeFocused()
  await keyboard.press('Tab')
  await expect(app.button('取消', app.dialog)).toBeFocused()
  await keyboard.press('Escape')
  await expect(app.dialog).toBeHidden()
  await expect(app.field('时间')).toBeFocused()

  await app.page.evaluate(() => void window.lab.navigateTo('/lab/b'))
  await app.expectRoute('lab/b')
  await app.systemBack()
  await expect(app.field('时间')).toBeFocused()

  // A text field that got the focus back would raise a phone's keyboard.
  await app.field('耳号').tap()
  await app.page.evaluate(() => void window.lab.showNotice('提示'))
  await app.button('确定', app.dialog).tap()
  await expect(app.dialog).toBeHidden()
  await expect(app.field('耳号')).not.toBeFocused()
})
