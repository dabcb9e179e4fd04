import { expect, test } from '../support'
import { answer, lastSent, longPress, tick, WORKBENCH } from './steps'

test('a delivery is recorded with its car, photo and towers, and found in the history', async ({
  app,
  sandbox,
}) => {
  await app.open(WORKBENCH)
  const mendMap = sandbox.faults.answer('geocode/regeo', { status: '0', info: 'INVALID_USER_KEY' })
  await app.tap('加料助手')
  await app.answerDialog('同意')
  await answer(app, 'INVALID_USER_KEY')
  mendMap()
  await app.tap('--')
  await expect(app.screen).toContainText('青禾路1号')
  expect(lastSent(sandbox, 'geocode/regeo')?.query.location).toBe('112.3368,32.9012')
  await app.tap('保存')
  await app.expectToast('请选择车牌！')

  await app.field('加料车牌号').click()
  await app.row('豫RA2018').click()
  await app.tap('是', app.popup)
  await app.field('加料车牌号').click()
  await longPress(app, app.row('豫RA2018'))
  await answer(app, '确定要删除吗？')
  await expect(app.row('豫RA2018')).toBeHidden()
  await expect(app.popup).toBeHidden()
  await app.back()
  await expect(app.field('加料车牌号')).toHaveText('请选择车牌')
  await app.field('加料车牌号').click()
  await app.tap('新增')
  await expect(app.button('确定')).toBeDisabled()
  const car = {
    车牌号: '豫R88888',
    司机姓名: '田保国',
    电话号码: '13900008888',
    身份证号: '41130019800101123',
  }
  for (const [label, text] of Object.entries(car)) await app.field(label).fill(text)
  await app.tap('确定')
  await answer(app, '请输入正确的身份证号')
  await app.field('身份证号').fill('41130019800101123X')
  await app.tap('确定')
  // A number copied from the phone's contacts has blanks.
  await app.screen.getByPlaceholder('车牌号、姓名、电话号码').fill('139 0000 8888')
  await app.tap('搜 索')
  await expect(app.row('豫RB2335')).toBeHidden()
  await app.row('豫R88888').click()
  await expect(app.popup).toContainText('确定选择车牌号为【豫R88888】的料车？')
  await app.tap('是', app.popup)

  await app.tap('保存')
  await answer(app, '请选择拍照上传过磅单')
  await app.choosePictures(async () => {
    await app.tap('拍照上传过磅单')
    await app.answerDialog('同意')
  })
  const preview = app.screen.getByAltText('过磅单')
  await expect(preview).toBeVisible()
  await expect(app.waiting).toBeHidden()
  // A second photo that fails to upload is kept until it is given up, and then the first is there again.
  sandbox.faults.disconnect('common/upload')
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), app.tap('拍照上传过磅单')])
  await chooser.setFiles('public/icon.svg')
  await expect(app.dialog).toContainText('网络异常')
  await app.systemBack()
  await app.answerDialog('重新上传')
  await expect(app.waiting).toBeHidden()
  await expect(preview).not.toHaveJSProperty('naturalWidth', 1)
  await app.answerDialog('放弃')
  await expect(preview).toHaveJSProperty('naturalWidth', 1)

  await app.field('磅单重（T)').fill('12.345')
  await app.field('料塔').click()
  for (const name of ['保育1号塔', '妊娠1号塔', '分娩1号塔']) await tick(app, name).click()
  await app.back()
  await answer(app, '您有未保存的数据')
  for (const names of [['保育1号塔', '妊娠1号塔'], ['分娩1号塔']]) {
    await app.field('料塔').click()
    for (const name of names) await tick(app, name).click()
    await app.tap('确定')
  }
  await expect(app.field('料塔')).toHaveText('保育1号塔,妊娠1号塔,分娩1号塔')
  await app.doubleTap(app.button('保存并新增'))
  await app.expectToast('操作成功！')
  expect(sandbox.requests('POST add-feed-new').map(({ body }) => body)).toMatchObject([
    {
      location: '河南省南阳市卧龙区青华镇青禾路1号',
      fileList: [{ fileName: 'photo0.png' }],
      poundWeightTon: '12.34',
      towerIds: '105,101,103',
    },
  ])
  await expect(preview).toBeHidden()
  await expect(app.field('料塔')).toHaveText('请选择料塔')

  await app.tap('历史记录')
  await expect(app.rows.first()).toContainText(
    /磅单重：12.34T测量重：--车牌号：豫R88888.*保育1号塔,妊娠1号塔,分娩1号塔/,
  )
  await app.tap('查看过磅单', app.rows.first())
  await expect(app.popup.locator('img')).toBeVisible()
})

test('feed is reported, and picked up against the report', async ({ app, sandbox }) => {
  async function report(kind: string, feed: string) {
    await app.tap('更多')
    await app.screen.getByRole('menuitem', { name: kind }).click()
    await app.field('饲料名称').click()
    await app.screen.getByRole('radio', { name: feed }).click()
    await app.tap('确定')
    await expect(app.field('饲料名称')).toHaveText(feed)
  }

  await app.open('/feed-form/pages/home')
  await app.tap('报料助手')
  await report('卖猪报料', '育肥大猪料')
  const figures = {
    '总存栏（头）': '800',
    '预计卖猪天数（天）': '10',
    '采食量/头（kg）': '2.8',
    '报料重量（T）': '11',
  }
  for (const [label, text] of Object.entries(figures)) await app.field(label).fill(text)
  await app.tap('提交报料单')
  await expect(app.row('总存栏：800头')).toBeVisible()
  await report('日常报料', '保育前期料')
  await app.field('报料重量（T）').fill('7.5')
  await app.tap('复制')
  await app.field('报料重量（T）').last().fill('')
  await app.tap('提交报料单')
  await app.expectToast('请输入报料重量！')
  await app.field('报料重量（T）').last().fill('3')
  await app.tap('提交报料单')
  await app.expectToast('操作成功！')
  expect(sandbox.requests('POST feedBase').map(({ body }) => body)).toMatchObject([
    { reportType: 1, weight: 11, fat: { feedId: 5, handTotal: 800, predictSellDay: 10, appetite: 2.8 } },
    {
      reportType: 0,
      breedingList: [
        { feedId: 3, name: '保育前期料', weight: 7.5 },
        { feedId: 3, weight: 3 },
      ],
    },
  ])
  await app.tap('更多')
  await app.screen.getByRole('menuitem', { name: '筛选' }).click()
  await app.field('单据号').fill('BL')
  await app.tap('确定', app.popup)
  await app.tab('卖猪报料').click()
  const sale = app.row('预计卖猪头数/天：80头').filter({ hasText: '11T' })
  await app.tap('删除', sale)
  await app.answerDialog()
  await expect(sale).toBeHidden()

  await app.open('/feed-form/pages/home')
  await app.tap('提货单')
  await app.tap('新增')
  await app.tap('提交提货单')
  await app.expectToast('请选择报料单据！')
  await app.field('报料单据').click()
  await app.row('报料量（T）：7.5T').click()
  const amounts = app.field('提货重量（T)')
  await amounts.first().fill('9')
  await app.tap('提交提货单')
  await app.expectToast('请输入提货重量！')
  await amounts.last().fill('0')
  await app.tap('提交提货单')
  await app.expectToast('提货重量不能大于可提量')
  await amounts.first().fill('1.25')
  // Another report is tapped by mistake.
  for (const tapped of [app.rows.nth(1), app.row('报料量（T）：7.5T')]) {
    await app.field('报料单据').click()
    await tapped.click()
  }
  await app.tap('提交提货单')

  await app.tap('筛选')
  await app.field('单据号').fill('TH')
  await app.tap('确定', app.popup)
  await expect(app.rows.first()).toContainText(/提货重量：1.25T.*提货重量：0T/)
  await app.scrollUntil(app.text('没有更多数据了'))
  expect(
    sandbox
      .requests('pickBase/list')
      .slice(-2)
      .map(({ query }) => query),
  ).toEqual(['1', '2'].map((pageNumber) => ({ pageNumber, pageSize: '10', number: 'TH' })))
})

test('the Android shell asks whether the ticket’s photo is taken or chosen', async ({ app, page }) => {
  await page.addInitScript('window.CapacitorCustomPlatform = { name: "web" }')
  await app.open(WORKBENCH)
  await app.tap('加料助手')
  await app.answerDialog('同意')
  await expect(app.screen).toContainText('青禾路1号')
  await page.evaluate('CapacitorCustomPlatform.name = "android"')

  await app.tap('拍照上传过磅单')
  await app.answerDialog('同意')
  await expect(app.button('从相册选择')).toBeVisible()
  await app.systemBack()
  await expect(app.button('从相册选择')).toBeHidden()

  await app.tap('拍照上传过磅单')
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), app.tap('拍摄')])
  expect(await chooser.element().getAttribute('capture')).toBe('environment')
  await app.phone.set({ cameraPermission: 'denied' })
  await chooser.setFiles([])
  await app.expectToast('无法打开相机，请检查相机权限')
})

test('a camera’s large photo of the ticket is sent smaller, and upright', async ({ app, page }) => {
  await app.open(WORKBENCH)
  await app.tap('加料助手')
  await app.answerDialog('同意')
  const photo = await page.evaluate(() =>
    Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 }).toDataURL('image/jpeg'),
  )
  const jpeg = Buffer.from(photo.split(',')[1] ?? '', 'base64')
  // Says that the phone was held upright.
  const exif = 'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000'
  const buffer = Buffer.concat([jpeg.subarray(0, 2), Buffer.from(exif, 'hex'), jpeg.subarray(2)])
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    app.tap('拍照上传过磅单').then(() => app.answerDialog('同意')),
  ])
  await chooser.setFiles({ name: 'ticket.jpg', mimeType: 'image/jpeg', buffer })
  const sent = app.screen.getByAltText('过磅单')
  await expect(sent).toHaveJSProperty('naturalWidth', 1920)
  await expect(sent).toHaveJSProperty('naturalHeight', 2560)
})
