import { siloById } from '../../sandbox/silo/silos'
import { proTowerById } from '../../sandbox/tower-pro/towers'
import { towerById } from '../../sandbox/tower/towers'
import { expect, test } from '../support'
import { sent } from './steps'

for (const [info, saved, find, id, feedTypeId] of [
  ['/tower/pages/tower-detail/basic-info', '/api/tower/save', towerById, 101, 3],
  ['/feed-silo/pages/basic-info/basic-info', '/api/granary/save', siloById, 2101, 52],
  ['/feed-tower-pro/pages/basic-info/basic-info', 'POST /api/towerPro/save', proTowerById, 1101, 3],
] as const)
  test(`an old edit page undoes no colleague's change: ${saved}`, async ({ app, sandbox }) => {
    await app.open(info, { query: { id, towerId: id } })
    await app.tap('编辑')
    await app.screen.locator('.van-slider').click()
    Object.assign(find(sandbox.world, id), { name: '新名称', feedTypeId })

    const reconnect = sandbox.faults.refuse(/detail/, '网关超时')
    await app.tap('保存')
    await app.expectToast('操作未提交：网关超时')
    reconnect()
    await app.tap('保存')
    await expect(app.dialog).toContainText(/已更新：(筒仓|料塔)名称、初始(原料|饲料)。/)
    await app.answerDialog()
    expect(sent(sandbox, saved)).toEqual([])
    await app.tap('保存')
    await expect.poll(() => sent(sandbox, saved)).toMatchObject([{ name: '新名称', feedTypeId, warning: 50 }])
  })
