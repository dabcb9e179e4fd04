import { expect, test, type App } from '../support'

async function openForm(app: App) {
  await app.open('/lab/a')
  await app.page.evaluate(() => void window.lab.navigateTo('/lab/form'))
  await expect(app.field('体重')).toBeVisible()
}

async function paste(app: App, label: string, text: string) {
  await app.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.page.evaluate((copied) => navigator.clipboard.writeText(copied), text)
  await app.field(label).click()
  await app.page.keyboard.press('ControlOrMeta+V')
}

test('a figure is read as it was typed or pasted, or not at all', async ({ app }) => {
  await openForm(app)
  const weight = app.field('体重')
  for (const [typed, read] of [
    ['8,5', '8.5'],
    ['8，5', '8.5'],
    ['8。5', '8.5'],
    ['.5', '0.5'],
    ['1.2.3', '1.2'],
    ['1234', '123'],
    ['a1-2', '12'],
  ] as const) {
    await app.type('体重', typed)
    await expect(weight, typed).toHaveValue(read)
  }
  for (const [pasted, read] of [
    ['￥123.4', '123.4'],
    ['１２.５', '12.5'],
    ['1,234.5', ''],
    ['12-13', ''],
  ] as const) {
    await weight.clear()
    await paste(app, '体重', pasted)
    await expect(weight, pasted).toHaveValue(read)
  }
})

test('copied text says what it shows', async ({ app }) => {
  await openForm(app)
  await app.field('耳号').fill('\u200BH3001')
  await expect(app.field('耳号')).toHaveValue('H3001')
})

test('letters left in an iPhone’s pinyin lose the blanks that it put between them', async ({ app }) => {
  await openForm(app)
  const device = await app.page.context().newCDPSession(app.page)
  await app.field('耳号').click()
  await device.send('Input.imeSetComposition', { text: 'y\u2006l', selectionStart: 3, selectionEnd: 3 })
  await expect(app.field('耳号')).toHaveValue('y\u2006l')
  await app.field('备注').click()
  await expect(app.field('耳号')).toHaveValue('yl')
})

test('the search key finds the word that a keyboard is still composing, without its unseen marks', async ({
  app,
  sandbox,
}) => {
  await app.open('/feeder/pages/brith-host-status/host-status')
  const device = await app.page.context().newCDPSession(app.page)
  await app.field('请输入主机名称').click()
  await device.send('Input.imeSetComposition', { text: 'Y1\u20062', selectionStart: 4, selectionEnd: 4 })
  await app.page.keyboard.press('Enter')
  const lastQuery = () => sandbox.requests('/api/feeder_host_device/list').at(-1)?.query
  await expect.poll(lastQuery).toMatchObject({ hostDeviceAlias: 'Y12' })
})

test('a digit too many is told, and what stands without it is neither added to nor saved unseen', async ({
  app,
  sandbox,
}) => {
  await openForm(app)
  const weight = app.field('体重')
  await app.field('耳号').fill('Y1')
  await app.choose('品种', '大白')
  await app.type('体重', '12.34')
  await app.expectToast('位数过多，请核对')
  await expect(weight).not.toHaveAttribute('aria-invalid')
  // A comma may have parted thousands.
  await app.type('体重', '1,234.5')
  await expect(weight).toHaveAttribute('aria-invalid', 'true')

  await app.type('体重', '1234.5')
  await expect(weight).toHaveValue('123')
  await expect(weight).toHaveAttribute('aria-invalid', 'true')
  await app.tap('保存')
  await expect(weight).toBeFocused()
  expect(sandbox.requests('/lab/rows')).toEqual([])
  // He has seen it now: it may have been a slip.
  await app.page.keyboard.type('.5')
  await app.tap('保存')
  await expect.poll(() => sandbox.requests('/lab/rows')[0]?.body).toMatchObject({ weight: '123.5' })
})

test('typing in the middle of a figure leaves the caret in its place', async ({ app }) => {
  await openForm(app)
  const weight = app.field('体重')
  const press = async (...keys: string[]) => {
    for (const key of keys) await app.page.keyboard.press(key)
  }
  await app.type('体重', '12.5')
  await press('ArrowLeft', 'ArrowLeft', 'Backspace', '3', 'a', '4', '9')
  await expect(weight).toHaveValue('134.5')
  await press('Backspace', 'Backspace')
  await expect(weight).toHaveValue('1.5')
  await press('Backspace', '7')
  await expect(weight).toHaveValue('7.5')
  await app.type('体重', '75')
  await press('ArrowLeft', ',')
  await expect(weight).toHaveValue('7.5')
  // The first digit is corrected; the zeros behind it are still meant.
  await app.type('体重', '105')
  await press('Home', 'Delete', '2')
  await expect(weight).toHaveValue('205')
  await press('Home', 'Delete', 'Tab')
  await expect(weight).toHaveValue('5')

  // An input method composes its digits before it gives them.
  const device = await app.page.context().newCDPSession(app.page)
  await weight.clear()
  await device.send('Input.imeSetComposition', { text: '１', selectionStart: 1, selectionEnd: 1 })
  await device.send('Input.imeSetComposition', { text: '１２', selectionStart: 2, selectionEnd: 2 })
  await device.send('Input.insertText', { text: '１２' })
  await expect(weight).toHaveValue('12')
})

test('on iOS the field that has the focus comes into view above the keyboard', async ({ app }) => {
  await app.phone.set({ osName: 'ios' })
  await openForm(app)
  await app.field('备注').click()
  await app.page.setViewportSize({ width: 390, height: 400 })
  await expect(app.field('备注')).toBeInViewport({ ratio: 1 })
})

test('a pasted card, phone or identity number keeps its last digits', async ({ app }) => {
  await app.open('tower/pages/add-feed-assistance/carplate-add')
  await paste(app, '电话号码', '+86 138 0013 8000')
  // As the phone fills it in once more.
  await app.field('电话号码').selectText()
  await app.page.keyboard.press('ControlOrMeta+V')
  await expect(app.field('电话号码')).not.toHaveAttribute('aria-invalid')
  await paste(app, '身份证号', '410102 1990 0307 123X')
  await expect(app.field('电话号码')).toHaveValue('13800138000')
  await expect(app.field('身份证号')).toHaveValue('41010219900307123X')

  await app.open('mall/pages/users/user_transferOut/index')
  await paste(app, '卡号', '6228 4804 0256 4890 018')
  await expect(app.field('卡号')).toHaveValue('6228480402564890018')
  await app.field('卡号').clear()
  await paste(app, '卡号', '6228 4804 0256 4890 0181')
  await expect(app.field('卡号')).toHaveValue('')
})

test('a text that loses its end to the length of its input is told, composed or pasted', async ({ app }) => {
  await app.open('feed-form/pages/feed-form/add')
  const number = app.field('单据号')
  await number.clear()
  await paste(app, '单据号', 'JSXSCKD202612290000123')
  await app.expectToast('最多20个字，超出部分未填入')
  await expect(number).toHaveValue('JSXSCKD2026122900001')

  await number.fill('JSXSCKD20261229一二')
  await expect(app.toast).toHaveCount(0)
  const device = await app.page.context().newCDPSession(app.page)
  // The pinyin is longer than its word, which fits but for its blank.
  await device.send('Input.imeSetComposition', { text: 'di san che', selectionStart: 10, selectionEnd: 10 })
  await device.send('Input.insertText', { text: '第三车 ' })
  await expect(number).toHaveValue('JSXSCKD20261229一二第三车')
  // A tap into a word makes some keyboards compose it anew, and nothing is lost when that ends.
  const word = { text: 'JSXSCKD', replacementStart: 0, replacementEnd: 7 }
  await device.send('Input.imeSetComposition', { ...word, selectionStart: 3, selectionEnd: 3 })
  await number.blur()
  expect(await app.toast.count()).toBe(0)
  await number.press('End')
  await device.send('Input.imeSetComposition', { text: 'a', selectionStart: 1, selectionEnd: 1 })
  await device.send('Input.insertText', { text: '甲' })
  await app.expectToast('最多20个字，超出部分未填入')
})
