import { expect, test, type App } from '../support'

const SAVE = 'POST /lab/rows'

async function openForm(app: App, query = {}) {
  await app.open('/lab/a')
  await app.page.evaluate((given) => void window.lab.navigateTo('/lab/write', given), query)
  await app.expectRoute('lab/write')
}

test('back waits for a write, whose outcome is told, but not for a read', async ({ app, sandbox }) => {
  await openForm(app, { guarded: 1 })
  const release = sandbox.faults.hold(SAVE)
  await app.tap('保存')
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  release()
  await expect(app.dialog).toContainText('操作成功')
  await app.answerDialog()
  await expect(app.field('事件')).toHaveText('show,refresh,show')

  await openForm(app)
  await app.tap('读取')
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  await app.expectRoute('lab/a')
})

test('a save whose page has gone is still told, and heard beneath', async ({ app, sandbox }) => {
  await openForm(app)
  const release = sandbox.faults.hold(SAVE)
  await app.tap('保存')
  await app.page.evaluate(() => window.lab.navigateBack())
  release()
  await app.expectToast('操作成功')
  await expect(app.field('事件')).toContainText('refresh')
})

test('what came of a write waits for a phone that was locked meanwhile', async ({ app, sandbox }) => {
  await app.page.clock.install()
  await openForm(app, { linger: 60_000 })
  const release = sandbox.faults.hold(SAVE)
  await app.tap('保存')
  await app.phone.lock()
  release()
  await app.expectToast('操作成功')
  await app.page.clock.fastForward(10_000)
  await app.phone.unlock()
  await app.expectToast('操作成功')
  await app.page.clock.fastForward(2000)
  await expect(app.toast).toBeHidden()
})

test('a saved form takes no taps, and closes even if a page has covered it', async ({ app, sandbox }) => {
  await app.page.clock.install()
  await openForm(app, { linger: 60_000 })
  await app.tap('保存')
  await app.expectToast('操作成功')
  await app.button('加一').tap({ force: true })
  await expect(app.screen.getByLabel('事件')).toBeEmpty()

  await app.button('打开').dispatchEvent('click')
  await app.expectRoute('lab/b')
  await app.page.clock.fastForward(60_000)
  await app.back()
  await app.expectRoute('lab/a')
  expect(sandbox.requests(SAVE)).toHaveLength(1)
})

test('a double tap counts once, except where every tap is meant', async ({ app, sandbox }) => {
  await openForm(app)
  await app.doubleTap(app.screen.getByRole('switch'))
  for (const name of ['执行', '加一', '急停']) await app.doubleTap(app.button(name))
  await expect(app.field('事件')).toHaveText('action,step,step,stop,stop')
  await expect(app.screen.getByRole('switch')).toBeChecked()

  sandbox.faults.hold(SAVE)
  await app.tap('保存')
  await expect(app.waiting).toBeVisible()
  for (const name of ['加一', '急停']) await app.button(name).tap({ force: true })
  await expect(app.field('事件')).toHaveText('action,step,step,stop,stop,stop')
})

test('what cannot be taken back waits until no finger has come near it for a while', async ({ app }) => {
  await openForm(app)
  await app.drum(app.button('核对'), 450, 450, 250, 250, 250, 450)
  await expect(app.screen.getByLabel('事件')).toBeEmpty()
  await app.doubleTap(app.button('付款'))
  await expect(app.field('事件')).toHaveText('paid')

  await app.button('付款').evaluate((button) => (button.style.marginTop = '60px'))
  await expect(app.button('付款')).toBeDisabled()
  await app.tap('付款')
  await expect(app.field('事件')).toHaveText('paid,paid')
})

test('on iOS a swipe from the left edge goes back, through the leave guard', async ({ app }) => {
  const swipeFrom = async (x: number) => {
    const device = await app.page.context().newCDPSession(app.page)
    await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y: 500 }] })
    await device.send('Input.dispatchTouchEvent', {
      type: 'touchMove',
      touchPoints: [{ x: x + 150, y: 510 }],
    })
    await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }
  await app.phone.set({ osName: 'ios', osVersion: '18.0' })
  await openForm(app, { guarded: 1 })
  await app.button('保存').click({ trial: true })
  await swipeFrom(100)
  await expect(app.dialog).toBeHidden()
  await swipeFrom(5)
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog()
  await app.expectRoute('lab/a')
})
