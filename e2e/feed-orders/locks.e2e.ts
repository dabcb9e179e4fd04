import { FARM_GATE_ADDRESS } from '../../sandbox/common/map.handlers'
import { expect, test, type App } from '../support'
import { agree, dropDown, findOrder, openAs, ORDER, sent, storedOrder } from './steps'

const LOG = '/api/logistics_lock_log/add'
const MAC = 'C8:47:8C:10:2A:01'

const expectStarts = (app: App, macs: string[]) =>
  expect.poll(() => app.phone.calls('lockStart')).toEqual(macs)

for (const { osName, mac, opened } of [
  { osName: 'android', mac: MAC, opened: 307 },
  { osName: 'ios', mac: 'C8478C102A01', opened: 306 },
])
  test(`on ${osName} the lock opens once it is authorised, and both are recorded`, async ({
    app,
    sandbox,
  }) => {
    const { number } = storedOrder(sandbox, ORDER.submitted)
    await app.phone.set({ osName, lockCodes: '' })
    const askForLock = async () => {
      await openAs(app, 'driver')
      await app.tap('查看', await findOrder(app, number))
      await app.tap('开关锁')
    }
    await askForLock()
    await expect(app.dialog).toContainText('未获得开关锁授权')

    await openAs(app, 'authoriser')
    await app.tap('授权开关锁', await findOrder(app, number))
    await app.popup.getByRole('radio', { name: '30分钟' }).click()
    await app.doubleTap(app.button('确认', app.popup))
    await app.expectToast('授权开关锁成功')
    expect(sent(sandbox, 'logistics_lock_auth_log/add')).toEqual([
      { authTime: 30, feedFormId: ORDER.submitted, licencePlateId: 1, lockMac: MAC },
    ])

    await askForLock()
    if (osName === 'android') await agree(app)
    await expectStarts(app, [mac])
    await app.phone.emit('lockCode', 1001)
    await app.expectToast('获取电子锁数据成功')
    await app.phone.emit('bluetooth', true)
    await app.phone.emit('lockCode', 302)
    await app.expectToast('连接电子锁成功')
    await app.phone.lock()
    await app.phone.emit('lockCode', opened)
    await app.phone.emit('lockCode', opened)
    await app.phone.unlock()
    await expect(app.text('开锁成功!')).toBeVisible()
    await expect.poll(() => sent(sandbox, LOG)).toHaveLength(1)
    await app.tap('确定')
    await expect.poll(() => app.phone.calls('lockStop')).toHaveLength(1)

    await app.tap('开关锁记录')
    await expect(app.row('授权人')).toHaveText([/杜鹏程.*授权时长:30分钟.*豫R6218挂/])
    await app.tab(/^开关锁$/).click()
    await expect(app.row('操作结果')).toHaveText([new RegExp(`${FARM_GATE_ADDRESS}.*重车.*曹卫东.*开锁成功`)])
  })

test('a temporary request leads to the lock, whose failure is logged with the order', async ({
  app,
  sandbox,
}) => {
  const { number } = Object.assign(storedOrder(sandbox, ORDER.submitted), { remark: '1&2#3%20+4' })
  await app.phone.set({ lockCodes: '210' })
  await openAs(app, 'demo')
  await app.tap('查看', await findOrder(app, number))
  await app.tap('临时开关锁')
  const expectRefusal = async (text: string) => {
    await app.tap('确定', app.popup)
    await app.expectToast(text)
  }
  await expectRefusal('请选择开关锁原因')
  await app.choose('开关锁原因', '其他')
  await expectRefusal('请输入说明')
  await app.field('说明').fill('门卫查验')
  await app.tap('拍摄环境')
  await expect(app.dialog).toContainText('相机拍照、读取相册')
  await app.choosePictures(() => agree(app))
  await expect(app.button('拍摄环境')).toBeHidden()
  await expectRefusal('请拍摄车锁')
  await app.tap('取消', app.popup)
  await app.tap('临时开关锁')
  await app.choosePictures(() => app.tap('拍摄车锁'))
  await expect(app.button('查看图片', app.popup)).toHaveCount(2)
  await app.doubleTap(app.button('确定', app.popup))
  await agree(app)

  await expect(app.text('开关锁失败!')).toBeVisible()
  expect(sent(sandbox, 'logistics_lock_apply_log/add')).toMatchObject([
    {
      because: '其他',
      explain: '门卫查验',
      feedFormId: ORDER.submitted,
      lockMac: MAC,
      fileList: [{ id: 10_002 }, { id: 10_001 }],
    },
  ])
  expect(sandbox.requests(/switchLockCheck/)).toEqual([])
  await expect
    .poll(() => sent(sandbox, LOG))
    .toMatchObject([
      { feedFormId: ORDER.submitted, remark: '1&2#3%20+4', operationResult: '电子锁电量低，无法操作' },
    ])
  expect(sent(sandbox, LOG)[0]).not.toHaveProperty('id')
  expect(sent(sandbox, LOG)[0]).not.toHaveProperty('createTime')

  sandbox.faults.refuse(LOG, '记录保存失败')
  await app.phone.emit('lockCode', 306)
  await app.expectToast('记录保存失败')
  await expect(app.text('关锁成功!')).toBeVisible()
})

test('no lock is worked from a link, without a plugin, or before Bluetooth is on', async ({ app }) => {
  await app.open('/feed-form/pages/feed-form/switch-lock', { query: { lockMac: MAC } })
  await expect(app.text('开关锁失败!')).toBeVisible()

  await app.phone.set({ osName: 'harmonyos' })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await app.expectToast('当前设备不支持此功能')
  await app.tap('确定')

  await app.phone.set({ osName: 'ios', bluetooth: 'off' })
  await app.tap('开关锁', app.row('豫RD30865'))
  await expect(app.dialog).toContainText('请打开系统蓝牙')
  await app.answerDialog()
  await expectStarts(app, [])
  await app.phone.emit('bluetooth', true)
  await expectStarts(app, ['C8478C102A02'])
})

test('the vehicles offer a driver their locks even if his role could not be read before', async ({ app }) => {
  await openAs(app, 'driver', '车辆列表')
  await app.page.reload()
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expectStarts(app, ['C8:47:8C:10:2A:02'])
})

test('a lock that the platform has allowed opens even if reception fails on the way', async ({
  app,
  sandbox,
}) => {
  await openAs(app, 'driver')
  await app.tap('查看', await findOrder(app, storedOrder(sandbox, ORDER.onTheWay).number))
  await app.tap('开关锁')
  await expect(app.dialog).toContainText('位置访问权限')
  sandbox.faults.hold(/regeo/)
  sandbox.faults.disconnect(/api/)
  await agree(app)
  await expectStarts(app, [MAC])
  // The record does not wait for the map either.
  await expect
    .poll(() => sent(sandbox, LOG)[0])
    .toMatchObject({ operationResult: '开锁成功', operationAddress: '' })
})

test('whoever goes to the settings for what a lock needs finds the search going on', async ({ app }) => {
  await app.phone.set({ bluetooth: 'off', position: null })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expect(app.screen).toContainText('请开启手机蓝牙和定位')
  // A position may take its time, under a roof.
  await app.phone.set({ position: { latitude: 33, longitude: 112.5 } })
  await expect(app.dialog).toContainText('请打开系统蓝牙')
  await app.answerDialog()
  await app.phone.lock()
  await app.phone.emit('bluetooth', true)
  await app.phone.unlock()
  await expectStarts(app, ['C8:47:8C:10:2A:02'])
  await expect(app.dialog).toBeHidden()
})

test('whoever refuses the position is asked again when he comes back, not at once', async ({ app }) => {
  await app.phone.set({ locationPermission: 'undecided' })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expect(app.screen).toContainText('请开启手机蓝牙和定位')
  await app.page.waitForTimeout(3500)
  await expect(app.dialog).toBeHidden()
  await app.phone.lock()
  await app.phone.unlock()
  await expect(app.dialog).toContainText('位置访问权限')
})

test('a lock is found once the phone’s position is on', async ({ app }) => {
  await app.phone.set({ locationPermission: 'off' })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await expect(app.dialog).toContainText('手机的定位服务已被关闭')
  await app.answerDialog('取消')
  await app.phone.set({ locationPermission: 'granted' })
  await agree(app)
  await expectStarts(app, ['C8:47:8C:10:2A:02'])
})

test('whoever has refused Bluetooth is told so once, and the search goes on when he allows it', async ({
  app,
}) => {
  await app.phone.set({ bluetoothPermission: 'denied' })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expect(app.dialog).toContainText('允许本应用使用蓝牙')
  await app.answerDialog()
  for (const bluetoothPermission of ['denied', 'granted']) {
    await app.phone.lock()
    await app.phone.set({ bluetoothPermission })
    await app.phone.unlock()
  }
  await expectStarts(app, ['C8:47:8C:10:2A:02'])
  await expect(app.dialog).toBeHidden()
})

test('a lock that was asked for hours ago does not open as its truck comes near', async ({ app }) => {
  await app.phone.set({ bluetooth: 'off' })
  await openAs(app, 'driver', '车辆列表')
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expect(app.dialog).toContainText('请打开系统蓝牙')
  await app.answerDialog()
  await app.phone.lock()
  await app.page.evaluate((later) => (Date.now = () => later), Date.now() + 5 * 3_600_000)
  await app.phone.emit('bluetooth', true)
  await app.phone.unlock()
  await app.expectToast('等待超时，请重新操作')
  await expect(app.text('开关锁失败!')).toBeVisible()
  expect(await app.phone.calls('lockStart')).toEqual([])
})

test('a carrier adds a vehicle, opens its lock while it is empty, clears the lock and deletes it', async ({
  app,
  sandbox,
}) => {
  const lockMac = 'D0:11:22:33:44:55'
  await openAs(app, 'driver', '车辆列表')
  await expect(app.button('开关锁', app.row('豫R6218挂'))).toBeDisabled()
  await app.tap('编辑', app.row('豫RD30865'))
  await app.tap('清除电子锁')
  await app.expectToast('只能操作自己的数据!')
  await expect(app.button('保存')).toBeHidden()
  await app.back()

  await app.tap('新增')
  await app.field('车牌号').fill('豫r1234O')
  await app.tap('保存')
  await app.expectToast('请输入正确的车牌号')
  await app.field('车牌号').fill('豫r12345')
  await app.phone.set({ scanResult: lockMac, scansBarCode: true })
  await app.tap('扫描电子锁')
  await agree(app)
  await expect(app.dialog).toContainText('识别失败!请扫正确的二维码')
  await app.answerDialog()
  await app.phone.set({ scansBarCode: false })
  await app.tap('扫描电子锁')
  await expect(app.text(lockMac)).toBeVisible()
  await app.tap('保存')
  await app.expectToast('保存成功!')
  expect(sent(sandbox, 'logistics_licence_plate')).toEqual([{ licencePlate: '豫r12345', lockMac }])

  await dropDown(app, '搜索类型', '电子锁')
  await app.field('请输入电子锁').fill('D0:11')
  await app.tap('查询')
  await expect(app.rows).toHaveText([/豫r12345.*空车/])
  await app.tap('开关锁')
  await agree(app)
  await expect(app.text('开锁成功!')).toBeVisible({ timeout: 15_000 })
  await expect
    .poll(() => sent(sandbox, LOG))
    .toEqual([
      { lockMac, carStatus: '空车', operationResult: '开锁成功', operationAddress: FARM_GATE_ADDRESS },
    ])
  await app.tap('确定')

  await app.field('请输入电子锁').clear()
  await app.tap('编辑')
  await app.tap('清除电子锁')
  await app.tap('保存')
  const card = app.row('豫r12345')
  await expect(card).toContainText('电子锁：-')
  expect(sent(sandbox, 'logistics_licence_plate/edit')).toMatchObject([{ lockMac: null }])
  await app.tap('删除', card)
  await expect(app.dialog).toContainText(/豫r12345\s*确定要删除吗\?/)
  await app.answerDialog()
  await app.expectToast('删除成功!')
  await expect(card).toBeHidden()
})

test('a temporary request that was accepted while the phone was locked leads to the lock, and is not filed again', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ lockCodes: '' })
  await openAs(app, 'driver')
  await app.tap('查看', await findOrder(app, storedOrder(sandbox, ORDER.submitted).number))
  await app.tap('临时开关锁')
  await app.choose('开关锁原因', '其他')
  await app.field('说明').fill('门卫查验')
  await app.choosePictures(() => app.tap('拍摄车锁').then(() => agree(app)))
  await expect(app.button('拍摄车锁')).toBeHidden()
  await app.choosePictures(() => app.tap('拍摄环境'))
  await expect(app.button('拍摄环境')).toBeHidden()
  const release = sandbox.faults.hold('logistics_lock_apply_log/add')
  await app.tap('确定', app.popup)
  await expect.poll(() => sent(sandbox, 'logistics_lock_apply_log/add')).toHaveLength(1)
  await app.phone.lock()
  release()
  await app.phone.unlock()
  await expect(app.dialog).toContainText('申请已提交成功')
  expect(await app.phone.calls('lockStart')).toEqual([])
  await app.answerDialog()
  await agree(app)
  await expectStarts(app, [MAC])
  expect(sent(sandbox, 'logistics_lock_apply_log/add')).toHaveLength(1)
})

test('a truck that has been loaded since the list was read is not opened as an empty one', async ({
  app,
  sandbox,
}) => {
  await openAs(app, 'driver', '车辆列表')
  Object.assign(storedOrder(sandbox, ORDER.submitted), { licencePlateId: 2 })
  await app.tap('开关锁', app.row('豫RD30865'))
  await agree(app)
  await expect(app.dialog).toContainText('该车已不是空车')
  await app.answerDialog()
  expect(await app.phone.calls('lockStart')).toEqual([])
  await app.tap('确定')
  await expect(app.button('开关锁', app.row('豫RD30865'))).toBeDisabled()
})
