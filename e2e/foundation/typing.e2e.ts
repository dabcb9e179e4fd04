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

test('a figure stands as it is typed, and as it was read once the input is left', async ({ app }) => {
  await openForm(app)
  const weight = app.field('体重')
  const press = async (...keys: string[]) => {
    for (const key of keys) await app.page.keyboard.press(key)
  }
  await app.type('体重', '8,5')
  await press('ArrowLeft', '2')
  await expect(weight).toHaveValue('8,25')
  await press('Tab')
  await expect(weight).toHaveValue('8.2')
  // A decimal too many is left out at once.
  await weight.press('End')
  await press('7')
  await expect(weight).toHaveValue('8.2')
  // A comma may have parted thousands.
  await app.type('体重', '1,200')
  await expect(weight).toHaveAttribute('aria-invalid', 'true')
  // The first digit is corrected; the zeros behind it are still meant.
  await app.type('体重', '105')
  await press('Home', 'Delete', '2')
  await expect(weight).toHaveValue('205')

  // A tap falls before the figure. What is being typed goes on at its end, and a zero that stood there gives way.
  await app.type('体重', '0.')
  await weight.click()
  await press('5', 'Tab')
  await expect(weight).toHaveValue('0.5')
  await app.type('体重', '0')
  await press('Tab')
  await weight.click()
  await press('7')
  await expect(weight).toHaveValue('7')

  // An input method composes its digits before it gives them.
  const device = await app.page.context().newCDPSession(app.page)
  await weight.clear()
  for (const text of ['１', '１２.5', '１２.56', '１２.567'])
    await device.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    })
  await device.send('Input.insertText', { text: '１２.567' })
  await press('Tab')
  await expect(weight).toHaveValue('12.5')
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

test('nothing is sent before a refused figure has been corrected', async ({ app, sandbox }) => {
  await openForm(app)
  const weight = app.field('体重')
  await app.field('耳号').fill('Y1')
  await app.choose('品种', '大白')
  await app.type('体重', '1234.5')
  await app.expectToast('输入的数字不能大于 999')
  await expect(weight).toHaveAttribute('aria-invalid', 'true')
  await app.tap('保存')
  await expect(weight).toBeFocused()
  expect(sandbox.requests('/lab/rows')).toEqual([])
  await app.page.keyboard.press('Home')
  await app.page.keyboard.press('Delete')
  await expect(weight).not.toHaveAttribute('aria-invalid')
  await app.tap('保存')
  await expect.poll(() => sandbox.requests('/lab/rows')[0]?.body).toMatchObject({ weight: '234.5' })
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
  await paste(app, '身份证号', '410102 1990 0307 123X')
  await app.field('身份证号').blur()
  await expect(app.field('电话号码')).toHaveValue('13800138000')
  await expect(app.field('身份证号')).toHaveValue('41010219900307123X')
})

test('a pasted text that loses its end to the length of its input is told', async ({ app }) => {
  await app.open('feed-form/pages/feed-form/add')
  const number = app.field('单据号')
  await number.clear()
  await paste(app, '单据号', 'JSXSCKD202612290000123')
  await app.expectToast('最多20个字，超出部分未填入')
  await expect(number).toHaveValue('JSXSCKD2026122900001')
})
