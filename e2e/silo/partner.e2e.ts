import { today } from '@/common/dates'
import { partnerSilos, reportLevel } from '../../sandbox/silo/partner'
import { expect, test } from '../support'
import { lastSent, sent, swapFirstTwo } from './steps'

test("the partner's silos are followed, read and sorted", async ({ app, sandbox }) => {
  const { world } = sandbox
  await app.open('/feed-newSilo/pages/feed-newSilo/index')
  await expect.poll(sandbox.broker.topics).toContain('/velmar/granary/1_TK801/refresh')
  reportLevel(world, partnerSilos(world)[0]!, 55.5)
  await expect(app.row('原粮1号仓')).toContainText('55.50%')
  await expect(app.row('原粮1号仓').getByRole('img', { name: '料位55.5%' })).toBeVisible()
  await expect(app.text('889.63 T')).toBeVisible()

  await app.tap('原粮1号仓')
  await app.tap('查看点云')
  await expect(app.screen.locator('iframe')).toBeVisible()
  expect(app.query().url).toContain('tankId=TK801')
  await app.back()

  await app.tap('基础信息')
  await app.tap('选择设备')
  await app.screen.getByRole('option', { name: '2号设备' }).click()
  await expect(app.text('DS-102')).toBeVisible()
  await expect(app.text('异常')).toBeVisible()
  await app.back()

  await app.tap('测量明细')
  await expect(app.rows.first()).toContainText('377.40')
  await app.tap(today())
  await expect
    .poll(() => lastSent(sandbox, '/api/velmar_granary_log')?.query)
    .toMatchObject({ tankId: 'TK801', time: today(), type: 'month' })
  await app.back()
  await app.back()

  await app.tap('排序')
  await swapFirstTwo(app)
  await app.tap('保存')
  await expect(app.rows.first()).toContainText(/原粮2号仓.*已用库存/)
  expect(sent(sandbox, '/api/velmar_granary/saveOrderNum')).toEqual([[2, 1, 3, 4]])
})

test('a silo that an address makes up is not shown', async ({ app }) => {
  const info = { id: 1, tankName: '仓', h5Address: 'https://elsewhere.example/' }
  await app.open('/feed-newSilo/pages/newSilo-detail/newSilo-detail', { query: { info } })
  await expect(app.text('请从列表进入')).toBeVisible()
})
