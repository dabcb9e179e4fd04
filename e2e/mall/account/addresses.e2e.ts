import { expect, test, type App } from '../../support'
import { openConfirmation } from '../purchase-steps'

const LIST = '/mall/pages/address/user_address_list/index'

async function pickRegions(app: App, ...names: string[]) {
  for (const name of names) await app.popup.getByRole('option', { name, exact: true }).click()
}

test('an address is added, changed, made the default and deleted', async ({ app, sandbox }) => {
  const refusedWith = async (message: string) => {
    await app.tap('立即保存')
    await app.expectToast(message)
  }
  await app.open(LIST)
  await expect(app.row('王建国')).toContainText('收货地址：河南省南阳市卧龙区蒲山镇')

  await app.tap('添加新地址')
  await refusedWith('请填写收货人姓名')
  await app.field('姓名').fill('周海')
  await refusedWith('请填写手机号码')
  await app.field('手机号码').fill('12937701234')
  await refusedWith('请输入正确的手机号码')
  await app.field('手机号码').fill('13937701234')
  await refusedWith('请选择所在地区')

  await app.field('所在地区').click()
  await pickRegions(app, '河南省')
  await expect(app.popup.getByRole('tab')).toHaveText(['河南省', '请选择'])
  sandbox.faults.refuse('city/list', '地区服务繁忙', { times: 1 })
  await pickRegions(app, '南阳市')
  await app.expectToast('地区服务繁忙')
  await expect(app.popup.getByRole('tab')).toHaveText(['河南省', '请选择'])
  await pickRegions(app, '南阳市', '宛城区', '瓦店镇')
  await expect(app.field('所在地区')).toHaveText('河南省/南阳市/宛城区/瓦店镇')
  await refusedWith('请填写详细地址')

  await app.tap('地图选点')
  await app.popup.getByRole('radio', { name: '青禾一号种猪场' }).click()
  await app.tap('确定', app.popup)
  await expect(app.field('详细地址')).toHaveValue('青禾一号种猪场')
  sandbox.faults.refuse('address/add', '地址数量已达上限', { times: 1 })
  await refusedWith('地址数量已达上限')
  await app.doubleTap(app.button('立即保存'))
  await app.expectToast('添加成功')
  await expect(app.row('周海')).toContainText('河南省南阳市宛城区瓦店镇青禾一号种猪场')
  const [, added, again] = sandbox.requests('address/add')
  expect(again).toBeUndefined()
  expect(added?.body).toEqual({
    ...{ id: 0, realName: '周海', phone: '13937701234', detail: '青禾一号种猪场', isDefault: false },
    ...{ province: '河南省', provinceId: 410000, city: '南阳市', cityId: 411300 },
    ...{ district: '宛城区', districtId: 411302, street: '瓦店镇' },
  })

  // Levels that were seen once are not asked for again.
  const levelsAsked = sandbox.requests('city/list').length
  await app.tap('编辑', app.row('周海'))
  await expect(app.text('编辑地址')).toBeVisible()
  await app.field('所在地区').click()
  await app.tab('宛城区').click()
  await expect(app.popup.getByRole('option', { selected: true })).toHaveText('宛城区')
  await pickRegions(app, '新野县')
  await app.tap('立即保存')
  await expect(app.row('周海')).toContainText('河南省南阳市新野县青禾一号种猪场')
  expect(sandbox.requests('address/edit')[0]?.body).toMatchObject({ districtId: 411329, street: '' })
  expect(sandbox.requests('city/list')).toHaveLength(levelsAsked)

  await app.row('王建国').getByRole('radio').click()
  await app.row('周海').getByRole('radio').click()
  await app.expectToast('设置成功')
  await expect(app.row('王建国').getByRole('radio')).not.toBeChecked()
  expect(sandbox.requests(/address\/set\/default/)).toHaveLength(1)

  await app.tap('删除', app.row('周海'))
  await app.answerDialog()
  await app.expectToast('删除成功')
  await expect(app.rows).toHaveCount(2)
  await expect(app.screen.getByRole('radio', { checked: true })).toHaveCount(0)
})

test('the map pick says why it wants the position, and a refusal changes nothing', async ({ app }) => {
  await app.phone.set({ locationPermission: 'denied' })
  await app.open('/mall/pages/address/user_address/index', { query: { id: 1 } })
  await expect(app.field('所在地区')).toHaveText('河南省/南阳市/卧龙区')
  await app.tap('地图选点')
  await expect(app.popup).toContainText('授权位置信息，提供完整服务')
  await app.tap('确定', app.popup)
  await app.expectToast('用户拒绝了位置权限请求')
  await expect(app.field('详细地址')).toHaveValue('蒲山镇黄山村繁育场门卫室')
  await expect(app.popup).toBeHidden()
})

test('the map names what lies under its pin, and nothing from before a move can be confirmed', async ({
  app,
  sandbox,
}) => {
  const asked = () => sandbox.requests(/regeo/).map(({ query }) => query.location)
  await app.open('/mall/pages/address/user_address/index', { query: { id: 1 } })
  await app.doubleTap(app.button('地图选点'))
  await expect(app.popup.getByRole('radio')).toHaveCount(4)
  await expect(app.popup.locator('.map-own')).toBeInViewport()
  await expect(app.popup.locator('.leaflet-tile-loaded').first()).toBeVisible()

  expect(new Set(asked()).size).toBe(1)

  const reconnect = sandbox.faults.disconnect(/regeo/)
  await app.field('地图').click({ position: { x: 60, y: 60 } })
  await expect(app.button('点击刷新', app.popup)).toBeVisible()
  await expect(app.button('确定', app.popup)).toBeDisabled()
  expect(asked().at(-1)).not.toBe(asked()[0])
  reconnect()
  await app.tap('回到我的位置')
  await expect(app.button('确定', app.popup)).toBeEnabled()
  await expect(app.popup.locator('.map-own')).toBeInViewport()

  await app.systemBack()
  await expect(app.popup).toBeHidden()
  await expect(app.field('详细地址')).toHaveValue('蒲山镇黄山村繁育场门卫室')
})

test('an address that is chosen after the app was loaded anew still reaches its order', async ({
  app,
  sandbox,
}) => {
  await openConfirmation(app, sandbox, 1)
  await app.tap(/^王建国/)
  await app.expectRoute(LIST)
  await app.page.reload()
  await app.tap(/收货人：李秀兰/)
  await expect(app.button(/^李秀兰/)).toBeVisible()
  await expect(app.button('立即下单')).toBeVisible()
})
