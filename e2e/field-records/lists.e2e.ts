import { today } from '@/common/dates'
import { daysAgo } from '../../sandbox/core/helpers'
import { bodies, shownRows } from '../production/steps'
import { expect, test, type App } from '../support'

const LIST = 'GET /api/pig-piggy/transfer-new'
const UNFILTERED = {
  pageNum: '1',
  pageSize: '20',
  startTime: '',
  endTime: '',
  earNumberIn: '',
  earNumberOut: '',
}

const expectTitle = (app: App, title: string) =>
  expect(app.screen.getByRole('heading').first()).toHaveText(title)

const VEHICLES = '车辆信息维护'
/** Each home's entries in order, by the title of the page that they open; the home's own where they open none. */
const ENTRIES = {
  materials: ['采购入库'],
  'pig-feed': [
    ...['养户管理', '猪只死亡记录', '免疫项目', '免疫计划(代养)', '免疫记录(代养)', '免疫记录审核'],
    ...['养户猪只统计', '养户领用统计', '养户猪只死亡明细', '猪只销售汇总', '称重单', '称重单审核'],
  ],
  biosecurity: [VEHICLES, '清洗合格证开具单', ...Array<string>(10).fill(VEHICLES), null, null, null],
  'self-managed': ['称重单', '称重单审核'],
}

for (const [root, titles] of Object.entries(ENTRIES))
  test(`the entries of the ${root} home open their pages`, async ({ app, sandbox }) => {
    const home = `/${root}/pages/home`
    const entries = app.screen.getByRole('navigation').getByRole('button')
    await app.open(home)
    await expect(entries).toHaveCount(titles.length)
    for (const [index, title] of titles.entries()) {
      await entries.nth(index).click()
      if (title) {
        await expectTitle(app, title)
        await app.back()
      }
      await app.expectRoute(home)
    }
    await expect(app.toast).toHaveCount(0)
    expect(bodies(sandbox, 'getDormIdk')).toEqual(root === 'pig-feed' ? [{}] : [])
  })

test('weighing sheets are paged, and searched by a whole period and the receiving sow', async ({
  app,
  sandbox,
}) => {
  const lastQuery = () => sandbox.requests(LIST).at(-1)?.query
  await app.open('/self-managed/pages/home')
  await app.tap('称重单')
  const [, sow = ''] = /转入母猪：\s*(\w+)/.exec(await app.rows.first().innerText()) ?? []
  await app.scrollUntil(app.text('没有更多数据了'))
  expect(lastQuery()).toEqual({ ...UNFILTERED, pageNum: '2' })

  await app.tap('筛选')
  await app.tap('开始时间')
  await app.pickDay(daysAgo(3))
  await app.tap('确定', app.popup)
  await app.expectToast('请选择结束时间')
  await app.tap('结束时间')
  await app.pickDay(today())
  await app.type('车牌号', sow)
  await expect(app.field('称重单号')).toHaveValue(sow)
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(1)
  expect(lastQuery()).toEqual({ ...UNFILTERED, startTime: daysAgo(3), endTime: today(), earNumberIn: sow })

  await app.tap('筛选')
  await app.tap('清除', app.popup)
  await app.tap('确定', app.popup)
  await expect.poll(lastQuery).toEqual({ ...UNFILTERED, earNumberIn: sow })

  await app.tap('筛选')
  await app.tap('结束时间')
  await app.pickDay(daysAgo(9))
  await app.systemBack()
  await app.tap('筛选')
  await app.tap('清除', app.popup)
  await app.tap('开始时间')
  await app.pickDay(today())
  await expect(app.field('开始时间')).toHaveText(today())
})

test('a selector outlasts "取消" but is never sent, and the immunisation items ask for nothing', async ({
  app,
  sandbox,
}) => {
  await app.open('/pig-feed/pages/immune/index')
  await expect(app.text('暂无数据')).toBeVisible()
  expect(sandbox.requests(LIST)).toEqual([])

  await app.open('/pig-feed/pages/immune-review/index')
  await app.tap('筛选')
  await expect(app.field('执行人')).toBeDisabled()
  await app.choose('审核状态', '已审核')
  await app.tap('取消', app.popup)
  await app.tap('筛选')
  await expect(app.field(/审核状态|是否合格/)).toHaveText(['已审核', '全部'])
  await app.type('代养场', 'Y9')
  await app.tap('确定', app.popup)
  await expect(app.text('暂无数据')).toBeVisible()
  expect(sandbox.requests(LIST).map(({ query }) => query)).toEqual([
    UNFILTERED,
    { ...UNFILTERED, earNumberOut: 'Y9' },
  ])
})

test("farmers are searched, the search is cleared, and only one's own row is deleted", async ({
  app,
  sandbox,
}) => {
  const rows = shownRows(app)
  const mine = app.account().realName
  const firstPage = { pageNum: 1, pageSize: 10, manageType: 1 }
  async function search(name: string) {
    await app.tap('筛选')
    await app.type('养户名称', name)
    await app.tap('确定', app.popup)
  }

  await app.open('/pig-feed/pages/home')
  await app.tap('养户管理')
  await expect(rows.first()).toContainText('免疫对象：')
  await search(mine)
  await expect(rows.filter({ hasNotText: mine })).toHaveCount(0)
  await search('')
  await expect(rows.filter({ hasNotText: mine }).first()).not.toContainText('删除')
  expect(bodies(sandbox, 'getmyDormInfo')).toEqual([
    firstPage,
    { ...firstPage, immuneNumber: mine },
    firstPage,
  ])
  expect(bodies(sandbox, 'getDormInfo')).toEqual([{ ...firstPage, manageType: 2 }])

  await app.tab('所有养户').click()
  await expect(rows.first()).toContainText('防治对象：')
  const newest = /登记时间：\s*(\S+)/.exec(await rows.first().innerText())?.[1] ?? ''
  await app.doubleTap(app.button('删除', rows.first()))
  await app.answerDialog()
  await app.expectToast('操作成功')
  await expect(rows.first()).not.toContainText(newest)
  expect(sandbox.requests(/DELETE .*pig-prevention-cure\/del/)).toHaveLength(1)
})
