import { sessions } from '../../sandbox/accounts/sessions'
import { endRun, sendRefresh, startRun } from '../../sandbox/tower/radar'
import { towerById } from '../../sandbox/tower/towers'
import { expect, test, type App, type Sandbox } from '../support'
import { sent } from './steps'

const REFRESH = '/tower/LT26000101/REFRESH'

/** The measurement page of a tower whose run stands still at 40%. */
async function openRunning(app: App, { world, broker }: Sandbox) {
  world.speed = 20
  const tower = Object.assign(towerById(world, 101), { stallsAt: 40 })
  startRun(world, tower, 'Manual', '手动')
  await expect.poll(() => tower.runs.Manual.schedule).toBe(40)
  await app.open('/tower/pages/feed-residue-measure/feed-residue-measure', {
    handed: { towerId: tower.id, deviceNo: tower.deviceNo, network: '强' },
  })
  await expect.poll(broker.topics).toContain(REFRESH)
  await expect(app.screen.getByRole('progressbar')).toHaveText('40%')
  return tower
}

test('a run that ends while the phone is locked is read on return', async ({ app, sandbox }) => {
  const tower = await openRunning(app, sandbox)
  await app.phone.lock()
  sandbox.broker.mute()
  endRun(sandbox.world, tower, 'Manual', 'completed', '测量成功')
  await app.phone.unlock()
  await expect(app.button('测量')).toBeEnabled()
})

test('a run that ends while the broker refuses is read once it is back', async ({ app, sandbox }) => {
  const tower = await openRunning(app, sandbox)
  const outage = sandbox.broker.goDown()
  await expect.poll(() => outage.refused).toBeGreaterThan(0)
  endRun(sandbox.world, tower, 'Manual', 'completed', '测量成功')
  outage.end()
  await expect(app.button('测量')).toBeEnabled()
})

test('a burst of pushes makes two reads, and the older answer undoes none of them', async ({
  app,
  sandbox,
}) => {
  const tower = await openRunning(app, sandbox)
  const reads = () => sent(sandbox, '/api/tower/measure/info').length
  const releaseFirst = sandbox.faults.hold('/api/tower/measure/info')
  const before = reads()
  sendRefresh(sandbox.world, tower, 'Manual')
  await expect.poll(reads).toBe(before + 1)

  for (let push = 0; push < 300; push++) sendRefresh(sandbox.world, tower, 'Manual')
  await app.tap('停止')
  await expect(app.text('主动取消')).toBeVisible()
  expect(reads()).toBe(before + 1)

  sandbox.faults.hold('/api/tower/measure/info')
  releaseFirst()
  await expect.poll(reads).toBe(before + 2)
  await expect(app.button('测量')).toBeEnabled()
})

test('the list asks for pushes when it can hear them, and whenever it may have missed some', async ({
  app,
  sandbox,
}) => {
  const posts = () => sent(sandbox, '/api/tower/refreshTowerData').length
  let outage = sandbox.broker.goDown()
  await app.open('/tower/pages/tower/tower')
  await expect(app.row('妊娠1号塔')).toContainText('在线')
  await expect.poll(() => outage.refused).toBeGreaterThan(1)
  expect(posts()).toBe(0)
  outage.end()
  await expect.poll(posts).toBeGreaterThan(0)

  outage = sandbox.broker.goDown()
  towerById(sandbox.world, 101).online = false
  outage.end()
  await expect(app.row('妊娠1号塔')).toContainText('离线')

  await app.phone.lock()
  towerById(sandbox.world, 101).online = true
  sessions(sandbox.world).farmTokens.clear()
  await app.phone.unlock()
  await expect(app.row('妊娠1号塔')).toContainText('在线')
})
