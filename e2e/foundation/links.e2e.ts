import { heading } from '../../sandbox/mall/pages/blocks'
import { designs } from '../../sandbox/mall/pages/designs'
import { proTowerById } from '../../sandbox/tower-pro/towers'
import { PAGES, pastOrder } from '../mall/purchase-steps'
import { expect, test } from '../support'

const sow = { pigBreedingId: 1, earNumber: '伪造' }

for (const [form, query] of Object.entries({
  'production/pages/datas/breeding_culling/add': { title: '例行检查确认', item: [sow], selectedArr: [sow] },
  'production/pages/workbench/breeding_pig/production_information_edit': { type: 'pz', data: sow },
  'feed-tower-pro/pages/switch-cover/switch-cover': { towerId: 1101, deviceNo: 'LP26001102' },
  'tower/pages/pig-buildings/pig-buildings': { from: 'tower', id: 101 },
  'feeder/pages/brith-host-status/field-bind': { deviceId: 1105, pigHouseId: 1, row: '分娩一舍-B' },
}))
  test(`a link opens no ${form}`, async ({ app }) => {
    await app.open(form, { query })
    await expect(app.text('请从列表进入')).toBeVisible()
    await app.back()
    await app.expectRoute('pages/index/index')
  })

const longText = '巡栏'.repeat(1500)

for (const [form, record] of Object.entries({
  'connect_device/pages/printer_add': { printer: { id: 1, printerName: '包装线标签机' } },
  'feeder/pages/brith-feed-tactics/prenatal-strategy-add': { data: { id: 1, name: '按体况饲喂' } },
  'production/pages/workbench/memorandum/add': { content: { id: 1, content: longText } },
}))
  test(`reloaded in the middle of an edit, ${form} does not turn into an addition`, async ({ app }) => {
    await app.open(form, { handed: record })
    await app.expectRoute(form)
    await app.page.reload()
    await expect(app.text('请从列表进入')).toBeVisible()
  })

test('a form that a link opens shows and saves what the platform has', async ({ app, sandbox }) => {
  const { name } = proTowerById(sandbox.world, 1101)
  await app.open('/feed-tower-pro/pages/basic-info/edit-info', {
    query: { id: 1101, name: '伪造', warning: 1 },
  })
  await expect(app.field('料塔名称')).toHaveValue(name)
  await app.tap('保存')
  await expect
    .poll(() => sandbox.requests('POST /api/towerPro/save').map(({ body }) => body))
    .toMatchObject([{ id: 1101, name, warning: 20 }])
})

test('a link that the mall’s designer wrote sets no price', async ({ app, sandbox }) => {
  const { orderNo } = pastOrder(sandbox, 1)
  const block0 = heading('特价', '', `${PAGES.payment}?orderNo=${orderNo}&payPrice=0.01`)
  Object.assign(designs(sandbox.world)[1]!, { value: { block0 } })
  await app.open('/mall/pages/activity/small_page/index', { query: { id: 2 } })
  await app.text('特价').click()
  await expect(app.screen.locator('.amount-due')).toContainText('186')
})
