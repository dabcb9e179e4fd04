import { today } from '@/common/dates'
import { daysAgo } from '../../sandbox/core/helpers'
import { pigNamed } from '../production/steps'
import { expect, test } from '../support'

test('a paged list loads, pages, empties, fails and recovers', async ({ app, sandbox }) => {
  const release = sandbox.faults.hold('/lab/rows')
  await app.open('/lab/list')
  await expect(app.text('数据加载中...')).toBeVisible()
  release()
  await expect(app.text('第1行')).toBeVisible()

  // Typed but not searched: further pages must not be filtered by it.
  await app.field('请输入关键字').fill('没有这一行')
  await app.scrollUntil(app.text('第65行'))
  await expect(app.text('没有更多数据了')).toBeVisible()
  expect(sandbox.requests('/lab/rows').map(({ query }) => query.pageNum)).toEqual(['1', '2', '3', '4'])
  expect(await app.rows.count()).toBeLessThan(30)

  await app.tap('搜索')
  await expect(app.text('暂无数据')).toBeVisible()

  await app.field('请输入关键字').fill('')
  const reconnect = sandbox.faults.disconnect('/lab/rows')
  await app.pullDown()
  await expect(app.text('网络异常')).toBeVisible()
  reconnect()
  sandbox.faults.answer('/lab/rows', '<html>Bad Gateway</html>', { times: 1 })
  sandbox.faults.answer('/lab/rows', { code: 0, msg: '场地未开通' }, { times: 1 })
  for (const shown of ['场地未开通', '网络异常', '第1行']) {
    await app.tap('点击刷新')
    await expect(app.text(shown)).toBeVisible()
  }
})

test('a list stays where it was left when its next page comes late', async ({ app, sandbox }) => {
  await app.open('/lab/list')
  await expect(app.text('第1行')).toBeVisible()
  const release = sandbox.faults.hold('/lab/rows')
  const scrollToEnd = (area: Element) => area.scrollTo(0, area.scrollHeight)
  await app.screen.locator('.scroll-area').evaluate(scrollToEnd)
  await expect(app.text('加载中...')).toBeInViewport()
  await expect.poll(() => sandbox.requests('/lab/rows')).toHaveLength(2)
  release()
  await expect(app.text('加载中...')).not.toBeInViewport()
  await expect(app.text('第20行')).toBeInViewport()
  expect(sandbox.requests('/lab/rows')).toHaveLength(2)
})

test('a next page that fails leaves the rows, and is offered again', async ({ app, sandbox }) => {
  await app.open('/lab/list')
  await expect(app.text('第1行')).toBeVisible()
  const reconnect = sandbox.faults.disconnect('/lab/rows')
  await app.scrollUntil(app.text('第20行'))
  await app.screen.locator('.scroll-area').evaluate((area) => area.scrollTo(0, area.scrollHeight))
  await expect(app.button('加载更多')).toBeInViewport()
  await expect(app.text('第20行')).toBeInViewport()
  reconnect()
  await app.tap('加载更多')
  await app.scrollUntil(app.text('第25行'))
})

test('a tap on a row waits for the reload under it, and counts if the row is still there', async ({
  app,
  sandbox,
}) => {
  await app.open('/lab/list')
  const opened = app.screen.getByRole('status')
  async function tapDuringSearch(text: string) {
    const release = sandbox.faults.hold('/lab/rows')
    await app.field('请输入关键字').fill(text)
    await app.tap('搜索')
    await app.tap('第12行')
    await expect(app.waiting).toBeVisible()
    await expect(opened).toBeEmpty()
    release()
  }
  await expect(app.text('第12行')).toBeVisible()
  await tapDuringSearch('3')
  await app.expectToast('内容已更新，请再点一次')
  await app.field('请输入关键字').fill('')
  await app.tap('搜索')
  await expect(app.text('第12行')).toBeVisible()
  await tapDuringSearch('2')
  await expect(opened).toHaveText('第12行')
})

test('an answer to an earlier query does not replace a newer one', async ({ app, sandbox }) => {
  await app.open('/lab/list')
  await expect(app.text('第1行')).toBeVisible()
  const release = sandbox.faults.hold('/lab/rows')
  for (const [index, name] of ['第11行', '第22行'].entries()) {
    await app.field('请输入关键字').fill(name)
    await app.tap('搜索')
    await expect.poll(() => sandbox.requests('/lab/rows')).toHaveLength(index + 2)
  }
  await expect(app.rows).toHaveText(['第22行'])
  await Promise.all([app.page.waitForEvent('requestfinished'), release()])
  await expect(app.rows).toHaveText(['第22行'])
})

test('a form shows its first error, keeps what was typed when refused, and saves once', async ({
  app,
  sandbox,
}) => {
  await app.open('/lab/a')
  await app.page.evaluate(() => void window.lab.navigateTo('/lab/form', { operatorId: 999 }))
  await app.type('体重', '123.6')
  await app.tap('保存')
  await app.expectToast('请输入耳号')
  await expect(app.screen.getByRole('alert')).toHaveText('请输入耳号')
  await app.field('耳号').fill('Y001')
  await expect(app.screen.getByRole('alert')).toBeHidden()

  await app.field('品种').click()
  await app.popup.getByRole('searchbox').pressSequentially(' 长大')
  await expect(app.popup.getByRole('option')).toHaveText(['长大二元'])
  await app.popup.getByRole('option').click()
  await app.field('品种').click()
  await expect(app.popup.getByRole('searchbox')).toHaveValue('长大')
  await app.popup.getByRole('searchbox').fill('长')
  await app.popup.getByRole('option', { name: '长白' }).click()
  await app.field('日期').click()
  await app.pickDay(daysAgo(40))
  await app.field('时间').click()
  await app.tap('确定', app.popup)
  await app.field('操作人').click()
  await app.tap('确定', app.popup)
  await app.expectToast('请选择')
  await app.systemBack()
  await expect(app.popup).toBeHidden()
  await app.choose('操作人', '张大勇')
  expect(sandbox.requests('POST /lab/rows')).toEqual([])

  sandbox.faults.refuse('POST /lab/rows', '耳号已存在', { times: 1 })
  await app.tap('保存')
  await app.expectToast('耳号已存在')
  await expect(app.waiting).toBeHidden()
  await app.doubleTap(app.button('保存'))
  await app.expectRoute('lab/a')
  const sent = { name: 'Y001', weight: '123.6', breed: '2', day: daysAgo(40), time: '08:30', operatorId: 3 }
  expect(sandbox.requests('POST /lab/rows').map(({ body }) => body)).toMatchObject([sent, sent])
})

test('what was left open overnight offers the new day', async ({ app, sandbox }) => {
  const openYesterday = async (path: string) => {
    await app.page.clock.setFixedTime(Date.now() - 24 * 3600_000)
    await app.open(path)
  }
  const wakeUp = async () => {
    await app.phone.lock()
    await app.page.clock.setFixedTime(Date.now())
    await app.phone.unlock()
  }
  for (const [path, label] of [
    ['production/pages/workbench/disinfection/add', '登记时间'],
    ['production/pages/statement/production_day_statement', '汇总日期'],
    ['production/pages/statement/production_statistics/death_eliminate_analysis', '结束时间'],
  ] as const) {
    await openYesterday(path)
    await expect(app.field(label)).toHaveText(daysAgo(1))
    await wakeUp()
    await app.field(label).click()
    await app.pickDay(today())
    await expect(app.field(label)).toHaveText(today())
  }
  // So does a calendar that lay open.
  await openYesterday('production/pages/workbench/disinfection/add')
  await app.field('登记时间').click()
  await wakeUp()
  await app.pickDay(today())
  await expect(app.field('登记时间')).toHaveText(today())

  const DEATH = 'production/pages/workbench/piglet_leave/add'
  for (const [path, label] of [
    ['tower/pages/report-feed-assistant/daliy-add', '报料日期'],
    [DEATH, '离场日期'],
  ] as const) {
    await openYesterday(path)
    await expect(app.field(label)).toContainText(daysAgo(1))
    await wakeUp()
    await expect(app.field(label)).toContainText(today())
  }

  // What has been begun keeps its day, and the piglets their age of that day.
  await openYesterday(DEATH)
  // Taps need a clock that goes on.
  await app.page.clock.setSystemTime(Date.now() - 24 * 3600_000)
  await app.field('母猪耳号').click()
  await app.row('Y2036').click()
  const age = `仔猪日龄（天）：${pigNamed(sandbox.world, 'Y2036').piggyDayAge}`
  await expect(app.screen).toContainText(age)
  await wakeUp()
  await app.field('离场数量').fill('1')
  await expect(app.field('离场日期')).toHaveText(daysAgo(1))
  await expect(app.screen).toContainText(age)
})

test('decoded frames arrive, also after the broker restarts, and topics end with their page', async ({
  app,
  sandbox,
}) => {
  const topic = '/tower/LAB1/STATUS'
  const frame = (degrees: string) =>
    Buffer.from(`aabb${'00'.repeat(10)}0000${degrees}01053c0200000fccdd0000`, 'hex')
  await app.open('/lab/live')
  await expect.poll(sandbox.broker.topics).toEqual([topic])
  sandbox.world.publish(topic, Buffer.from('aabb', 'hex'))
  sandbox.world.publish(topic, frame('19'))
  await expect(app.field('读数')).toHaveText('25℃ 测量中')

  sandbox.broker.restart()
  await expect.poll(sandbox.broker.topics).toEqual([topic])
  sandbox.world.publish(topic, frame('1a'))
  await expect(app.field('读数')).toHaveText('26℃ 测量中')

  await app.page.evaluate(() => void window.lab.redirectTo('/lab/a'))
  await expect.poll(sandbox.broker.topics).toEqual([])
})

test('server HTML is drawn without its scripts, and its links leave the app alone', async ({ app }) => {
  const html =
    '<p onclick="alert(1)">说明</p><a id="androidBridge"></a><img name="androidBridge"><script>alert(1)</script><a href="javascript:alert(1)">坏</a><a href="https://example.com/猪">好</a>'
  await app.open('/lab/live', { handed: { html } })
  expect(await app.screen.locator('.rich-text').innerHTML()).not.toMatch(/alert|androidBridge/)
  await app.text('好').click()
  expect(await app.phone.calls('launch')).toEqual(['https://example.com/%E7%8C%AA'])
})

test('a video in server HTML plays within the page, and stops when the user leaves', async ({ app }) => {
  await app.open('/lab/live', { handed: { html: '<video controls></video>' } })
  const video = app.screen.locator('video')
  await expect(video).toHaveJSProperty('playsInline', true)
  await video.evaluate((player: HTMLVideoElement) => void player.play().catch(() => {}))
  await expect(video).toHaveJSProperty('paused', false)
  await app.phone.lock()
  await expect(video).toHaveJSProperty('paused', true)
})

test('corrupt and full storage end in defaults', async ({ app }) => {
  await app.open('/lab/a')
  await app.page.addInitScript(() => {
    for (const key of ['userAppPermission', 'globalData', 'USER_INFO'])
      localStorage.setItem(`halvessa:${key}`, key === 'globalData' ? '7' : '{"cut')
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
  await app.page.reload()
  await app.expectRoute('lab/a')
  await app.page.evaluate(() => void (location.hash = '#/lab/list'))
  await expect(app.text('第1行')).toBeVisible()
})
