import { expect, test, type App } from '../support'
import { agree, dropDown, findOrder, openAs, ORDER, select, sent, storedOrder } from './steps'

const LIST = 'feed-form/pages/feed-form/index'

async function finish(app: App, button: string, within = app.screen) {
  await app.tap(button, within)
  await app.expectRoute(LIST)
}

async function addAttachment(app: App, kind: string) {
  await app.tap('添加附件')
  await app.popup.getByRole('option', { name: kind }).click()
}

test('a clerk writes an order, saves, submits, withdraws and deletes it', async ({ app, sandbox }) => {
  await openAs(app, 'feedclerk')
  await app.tap('新增')
  await expect(app.field('单据号')).toHaveValue('JS')
  await app.field('单据号').fill('JS202400000000000099')
  await app.tap('提交')
  await app.expectToast('请选择猪场')
  await app.field('司机').click()
  await app.expectToast('请先选择承运商')

  await select(app, '猪场', '青禾二号育肥场', '青禾牧业有限公司')
  await select(app, '承运商', '宛通散装料车队', '宛通物流有限公司')
  await select(app, '司机', '曹卫东')
  await expect(app.field('车牌号')).toHaveText('豫R6218挂')
  await select(app, '品名1', '保育料')
  await app.type('数量1', '12.3456')
  await app.doubleTap(app.button('添加品名'))
  await app.tap('提交')
  await app.expectToast('品名不可为空')
  await select(app, '品名2', '教槽料')
  await app.tap('提交')
  await app.expectToast('数量需大于0')
  await app.field('数量2').fill('40袋')
  expect(sent(sandbox, 'submitForm')).toEqual([])

  const release = sandbox.faults.hold('saveForm')
  await app.doubleTap(app.button('暂存'))
  await app.systemBack()
  await expect(app.waiting).toBeVisible()
  release()
  await app.expectToast('提交成功')
  expect(sent(sandbox, 'saveForm')).toMatchObject([
    {
      feedFactoryName: '金穗饲料南阳厂',
      piggeryId: 2,
      piggeryCompanyId: 1,
      carrierId: 12,
      carrierCompanyId: 12,
      feedFactoryCompanyId: 12,
      driverId: 32,
      licencePlateId: 1,
      logisticsFeedFormTypeList: [
        { feedTypeId: 3, number: '12.345', unit: '吨' },
        { feedTypeId: 5, number: '40', unit: '袋' },
      ],
    },
  ])

  const card = app.row('JS202400000000000099')
  await expect(card).toContainText(/C8:47:8C:10:2A:01.*饲料厂暂存/)
  await app.tap('编辑', card)
  await app.field('饲料厂备注').fill('下午送达')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog()
  await app.tap('编辑', card)
  await app.field('饲料厂备注').fill('上午送达')
  await app.field('单据号').fill('JS')
  await app.tap('提交')
  await expect(app.dialog).toContainText('单据号只有“JS”')
  await app.answerDialog('取消')
  await app.field('单据号').fill('JS202400000000000099')
  sandbox.faults.refuse('submitForm', '库存不足', { times: 1 })
  await app.tap('提交')
  await expect(app.dialog).toContainText('库存不足')
  await app.answerDialog()
  await finish(app, '提交')
  await expect(card).toContainText(/饲料厂已提交.*上午送达/)

  await app.tapDeliberate('撤回', card)
  await app.answerDialog()
  await app.tap('删除', card)
  await app.answerDialog()
  await expect(card).toBeHidden()
})

test("an order never keeps one driver's plate under another, and a search keeps the new choice", async ({
  app,
  sandbox,
}) => {
  await openAs(app, 'feedclerk')
  await app.tap('编辑')
  await app.field('司机').click()
  await expect(app.screen.getByRole('radio', { name: '曹卫东' })).toBeChecked()
  await app.screen.getByRole('radio', { name: '邓宝山' }).click()
  await app.field('司机').fill('曹')
  await expect(app.rows).toHaveText(['曹卫东'])
  await app.tap('确定')
  await expect(app.field('司机')).toHaveText('邓宝山')
  await expect(app.field('车牌号')).toHaveText('请选择')

  await select(app, '司机', '曹卫东')
  await select(app, '承运商', '宛通袋装料车队')
  await expect(app.field('司机')).toHaveText('请选择')
  await expect(app.field('车牌号')).toHaveText('请选择')
  await finish(app, '暂存')
  expect(sent(sandbox, 'saveForm')).toMatchObject([{ carrierId: 13, driverId: '', licencePlateId: '' }])
  await app.tap('编辑')
  await select(app, '承运商', '宛通散装料车队')

  const release = sandbox.faults.hold(/getDriverIdByLicencePlateId\/32/)
  await select(app, '司机', '曹卫东')
  await select(app, '车牌号', '豫RD30865')
  const lookup = app.page.waitForResponse(/licence_plate\/list/)
  release()
  await lookup
  await select(app, '承运商', '宛通袋装料车队')
  await select(app, '承运商', '宛通散装料车队')
  await expect(app.field('车牌号')).toHaveText('豫RD30865')
  await finish(app, '暂存')
  expect(storedOrder(sandbox, ORDER.drafted)).toMatchObject({
    carNum: '豫RD30865',
    lockMac: 'C8:47:8C:10:2A:02',
  })
})

test('a driver departs, delivers and reports a fault, which the clerk corrects', async ({ app, sandbox }) => {
  const { number } = Object.assign(storedOrder(sandbox, ORDER.submitted), { operatorStr: '韩雪' })
  await openAs(app, 'driver')
  const card = await findOrder(app, number)
  await app.tap('编辑', card)
  await app.tap('提交')
  await app.expectToast('请上传发车前附件')

  await app.phone.set({ videoBytes: 10_485_761 })
  await addAttachment(app, '选择视频')
  await agree(app)
  await app.expectToast('上传的文件过大，请选择小于10MB的视频')
  await app.phone.set({ videoBytes: 0 })
  await addAttachment(app, '选择视频')
  await app.tap('查看视频')
  await app.tap('播放', app.popup)
  await app.systemBack()

  const release = sandbox.faults.hold('uploadOBS')
  await app.choosePictures(() => addAttachment(app, '选择图片'))
  await expect(app.button('添加附件').locator('.spinner')).toBeVisible()
  await app.tap('提交')
  await app.expectToast('附件上传中，请稍候')
  release()
  await expect(app.button('添加附件')).toBeHidden()
  await finish(app, '提交')
  await expect(card).toContainText('送货前已提交')
  expect(sent(sandbox, 'submitForm')).toMatchObject([
    { operatorStr: '韩雪', beforeFileList: [{ suffix: 'mp4' }, { suffix: 'png' }] },
  ])

  await app.tap('编辑', card)
  sandbox.faults.refuse('uploadOBS', '存储不可用', { times: 1 })
  await app.choosePictures(() => addAttachment(app, '选择图片'), 2)
  await expect(app.dialog).toContainText('存储不可用')
  await expect(app.button('添加附件')).toHaveText('1/6')
  await app.answerDialog('重新上传')
  await expect(app.button('添加附件')).toHaveText('2/6')
  await app.button('删除附件').first().click()
  await app.answerDialog()
  await expect(app.button('添加附件')).toHaveText('1/6')
  await app.tap('提交')
  await app.tap('上报修正', app.popup)
  await app.expectToast('返回修正需要填写司机备注')
  await app.field('司机备注').fill('少了两袋')
  await app.tap('提交')
  await finish(app, '上报修正', app.popup)
  await expect(card).toContainText(/送达后驳回修正.*少了两袋/)

  await openAs(app, 'feedclerk')
  await app.tap('审核', await findOrder(app, number))
  await app.type('数量1', '007')
  await app.type('数量2', '.5')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await finish(app, '提交')
  await expect(card).toContainText('料单结束')
  expect(sent(sandbox, 'submitForm').at(-1)).toMatchObject({
    logisticsFeedFormTypeList: [{ number: 7 }, { number: '0.5' }],
  })
})

test('a driver confirms a delivery', async ({ app, sandbox }) => {
  await openAs(app, 'driver')
  const card = await findOrder(app, storedOrder(sandbox, ORDER.onTheWay).number)
  await app.tap('编辑', card)
  await app.tap('提交')
  await app.expectToast('请上传到达后附件')
  await app.choosePictures(() => addAttachment(app, '选择图片').then(() => agree(app)))
  await expect(app.button('添加附件')).toHaveText('1/6')
  await app.tap('提交')
  await app.doubleTap(app.button('确认无误', app.popup))
  await app.expectRoute(LIST)
  await expect(card).toContainText('料单结束')
  expect(sent(sandbox, 'submitForm')).toHaveLength(1)
})

test('the list is filtered by state or by the sheet, which shows what is in force', async ({
  app,
  sandbox,
}) => {
  await openAs(app, 'demo')
  await dropDown(app, '单据状态', '送达后驳回修正')
  await expect(app.rows).toHaveText([/过磅少了0.3吨/])
  await app.tap('筛选')
  await expect(app.field('猪场', app.popup)).toBeHidden()
  await app.type('车牌号', '59K', app.popup)
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/豫R59K27.*电子锁：--/])
  await expect(app.button('筛选')).toHaveAccessibleDescription('已筛选')
  expect(sent(sandbox, 'listPage').at(-1)).toEqual({
    nodeCode: '',
    number: '',
    startTime: '',
    endTime: '',
    feedFactoryName: '',
    carrierName: '',
    piggeryName: '',
    driverName: '',
    carNum: '59K',
    pageNum: 1,
    pageSize: 20,
  })

  const { number } = storedOrder(sandbox, ORDER.onTheWay)
  await app.type('请输入单据号', number ?? '')
  await app.tap('查询')
  await expect(app.rows).toHaveCount(0)
  await app.tap('筛选')
  await expect(app.field('车牌号', app.popup)).toHaveValue('59K')
  await app.field('车牌号', app.popup).fill('')
  await app.tap('确定', app.popup)
  await findOrder(app, number)
})

test('a driver stays one while his role cannot be read, and only until the farm is switched', async ({
  app,
  sandbox,
}) => {
  await openAs(app, 'driver')
  await expect(app.button('编辑').first()).toBeVisible()
  await app.back()
  const failures = [/feed_form\/place/, /logistics_employee/].map((path) => sandbox.faults.disconnect(path))
  await app.back()
  await app.screen.getByText('料单管理').click()
  await app.tap('料单列表')
  await app.tap('编辑', await findOrder(app, storedOrder(sandbox, ORDER.onTheWay).number))
  await app.tap('提交')
  await app.expectToast('请上传到达后附件')

  // A cold start knows nothing yet.
  await openAs(app, 'driver')
  await expect(app.rows.first().locator('footer')).toHaveText('查看')
  for (const end of failures) end()
  await app.pullDown()
  await expect(app.button('编辑').first()).toBeVisible()
  expect(sent(sandbox, 'submitForm')).toEqual([])
})

test('a search that is called off leaves the list and its box alike', async ({ app, sandbox }) => {
  await openAs(app, 'demo')
  const { number } = storedOrder(sandbox, ORDER.onTheWay)
  await findOrder(app, number)
  await app.tap('筛选')
  await app.type('车牌号', '59K', app.popup)
  await app.tap('取消', app.popup)
  await expect(app.field('请输入单据号')).toHaveValue(number ?? '')
  await app.pullDown()
  await expect(app.rows).toHaveText([new RegExp(number ?? '')])
})
