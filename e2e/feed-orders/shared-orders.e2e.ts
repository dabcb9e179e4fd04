// Several people work on one order: another's change is made here in the sandbox's own record.
import { expect, test } from '../support'
import { agree, findOrder, openAs, ORDER, sent, storedOrder } from './steps'

const line = (number: number) => ({ feedTypeId: 3, feedTypeName: '保育料', unit: '吨', number })

test("a driver's photo and remark join the clerk's correction, and undo none of it", async ({
  app,
  sandbox,
}) => {
  const order = storedOrder(sandbox, ORDER.submitted)
  order.logisticsFeedFormTypeList = [line(9.5)]
  await openAs(app, 'driver')
  await app.tap('编辑', await findOrder(app, order.number))
  Object.assign(order, { piggeryId: 2, piggeryName: '青禾二号育肥场', logisticsFeedFormTypeList: [line(12)] })

  await app.choosePictures(async () => {
    await app.tap('添加附件')
    await app.popup.getByRole('option', { name: '选择图片' }).click()
    await agree(app)
  })
  await expect(app.button('删除附件')).toBeVisible()
  await app.field('司机备注').fill('北门进场')
  await app.tap('提交')
  await expect(app.dialog).toContainText(/猪场、品名详情/)
  await app.answerDialog()
  expect(sent(sandbox, 'submitForm')).toEqual([])
  await expect(app.screen).toContainText(/青禾二号育肥场.*保育料\s*12/)
  await expect(app.field('司机备注')).toHaveValue('北门进场')

  await app.tap('提交')
  await app.expectToast('提交成功')
  expect(sent(sandbox, 'submitForm')).toMatchObject([
    {
      piggeryId: 2,
      driverRemark: '北门进场',
      beforeFileList: [{ suffix: 'png' }],
      logisticsFeedFormTypeList: [{ number: 12 }],
    },
  ])

  await app.tap('查看')
  await expect(app.button('开关锁')).toBeVisible()
  order.remark = '改走南门'
  await app.back()
  await expect(app.rows).toContainText('改走南门')
})

test('a clerk is told what another has done to his draft, and can only look at what has been submitted', async ({
  app,
  sandbox,
}) => {
  const order = storedOrder(sandbox, ORDER.drafted)
  await openAs(app, 'feedclerk')
  const card = await findOrder(app, order.number)
  order.remark = '改走北门'
  await app.tap('删除', card)
  await app.answerDialog()
  await expect(app.dialog).toContainText('料单内容已更新：饲料厂备注')
  await app.answerDialog()
  await expect(card).toContainText('改走北门')

  await app.tap('编辑', card)
  await app.field('饲料厂备注').fill('上午送达')
  order.remark = '下午送达'
  await app.tap('暂存')
  await expect(app.dialog).toContainText('饲料厂备注（下午送达）')
  await app.answerDialog()
  await expect(app.field('饲料厂备注')).toHaveValue('上午送达')

  order.nodeCode = '20'
  await app.tap('提交')
  await expect(app.dialog).toContainText('料单状态已变为“饲料厂已提交”')
  await app.answerDialog()
  expect(sent(sandbox, /(save|submit)Form|deleteFeedForm/)).toEqual([])
  await app.page.reload()
  await expect(app.text('请从列表进入')).toBeVisible()
  await app.tap('返回')
})

test("a driver's own save, whose answer was lost, does not stand in the way of the next", async ({
  app,
  sandbox,
}) => {
  const order = storedOrder(sandbox, ORDER.submitted)
  await openAs(app, 'driver')
  await app.tap('编辑', await findOrder(app, order.number))
  await app.field('司机备注').fill('北门进场')
  sandbox.faults.loseAnswer('saveForm')
  await app.tap('暂存')
  await app.answerDialog('知道了')
  expect(order.nodeCode).toBe('30')
  await app.tap('暂存')
  await app.answerDialog('再次提交')
  await app.expectToast('提交成功')
})
