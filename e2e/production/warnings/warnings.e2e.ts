import { today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { daysAgo, times } from '../../../sandbox/core/helpers'
import { cullingRules, flaggedPigs } from '../../../sandbox/production/settings/culling-rules'
import { herdOf } from '../../../sandbox/production/herd/index'
import { STATUS } from '../../../sandbox/production/herd/model'
import { immunisation } from '../../../sandbox/production/settings/immunisation-rules'
import { warehouse } from '../../../sandbox/production/supplies/supplies-store'
import { expect, test, type App } from '../../support'
import { expectNews, openSetting } from '../steps'

const HOME = '/production/pages/productionpage'

const tick = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true })
const badge = (app: App, wording: string) => app.row(wording).locator('b')

test('the pigs that a new rule flags are culled in a batch and singly, and their count drops', async ({
  app,
  sandbox,
}) => {
  const farm = { world: sandbox.world, farmId: FARM.breeding }
  cullingRules(farm).length = 0
  await openSetting(app, '种猪淘汰预警')
  await app.tap('新增')
  await app.choose('判断指标', '母猪胎次')
  await app.field('参数值').fill('2')
  await app.tap('保存')
  await expect(app.rows).toHaveText(['母猪胎次达到2胎'])

  const pigs = flaggedPigs(herdOf(farm), cullingRules(farm)[0]!)
  const [first, second, third] = [pigs[0]!, pigs[1]!, pigs[2]!]
  const leaves = () => sandbox.requests('POST /pig-breeding-leave').map(({ body }) => body)

  await app.open(HOME)
  sandbox.faults.refuse('/pig_elimination_warning/page', '维护中', { times: 1 })
  await app.tap('种猪淘汰预警')
  await app.tap('点击刷新')
  await expect(badge(app, '母猪胎次达到2胎')).toHaveText(String(pigs.length))
  await app.row('母猪胎次达到2胎').click()

  await app.tap('批量淘汰')
  await expect(app.dialog).toContainText('请选择要淘汰的种猪！')
  await app.answerDialog()
  await tick(app, '全选').click()
  await expect(tick(app, first.earNumber)).toBeChecked()
  await tick(app, first.earNumber).click()
  await expect(tick(app, '全选')).not.toBeChecked()
  await tick(app, '全选').click()
  // They fill more than the page that has been scrolled to.
  await app.tap('批量淘汰')
  await expect(app.screen.getByRole('heading', { name: /已选/ })).toHaveText(`已选 ${pigs.length} 头`)
  await app.back()
  await tick(app, '全选').click()

  for (const pig of [third, first, second]) await tick(app, pig.earNumber).click()
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tap('批量淘汰')
  await app.tap(`移除${first.earNumber}`)
  await expect(app.screen.getByRole('heading', { name: /已选\s*2\s*头/ })).toBeVisible()
  await app.back()
  await expect(tick(app, first.earNumber)).not.toBeChecked()

  await app.tap('批量淘汰')
  await app.field('重量（kg）').pressSequentially('215.567')
  sandbox.faults.refuse('POST /pig-breeding-leave', '今日已结账', { times: 1 })
  await app.tap('保存')
  await app.expectToast('今日已结账')
  await app.doubleTap(app.button('保存'))
  await expect(app.row(first.earNumber)).toBeVisible()
  await expect(app.row(second.earNumber)).toBeHidden()
  const list = [second.pigBreedingId, third.pigBreedingId]
  const batch = {
    earNumber: second.earNumber,
    list,
    type: 2,
    operatorId: 1,
    leaveTime: today(),
    weight: '215.56',
  }
  expect(leaves()).toMatchObject([batch, batch])

  await app.tap('去淘汰', app.row(first.earNumber))
  await expect(app.text('母猪胎次达到2胎')).toBeVisible()
  await app.tap('保存')
  await expect(app.button('批量淘汰')).toBeVisible()
  expect(leaves()[2]).toEqual({
    ...first,
    list: [first.pigBreedingId],
    type: 2,
    operatorId: 1,
    leaveTime: today(),
  })

  await app.systemBack()
  await expect(badge(app, '母猪胎次达到2胎')).toHaveText(String(pigs.length - 3))
})

test('pigs that have just been culled are not culled again while their list reloads', async ({
  app,
  sandbox,
}) => {
  await app.open(HOME)
  await app.tap('种猪淘汰预警')
  await app.rows.first().click()
  await app.rows.first().getByRole('checkbox').click()
  await app.tap('批量淘汰')
  const release = sandbox.faults.hold('/pig_elimination_warning/page-secondary')
  await app.tap('保存')
  await app.tap('批量淘汰')
  release()
  await expect(app.dialog).toContainText('请选择要淘汰的种猪！')
})

test('a sow is not culled for waiting too long once a colleague has had her mated', async ({
  app,
  sandbox,
}) => {
  const farm = { world: sandbox.world, farmId: FARM.breeding }
  const rule = cullingRules(farm).find(({ type }) => String(type) === '6')!
  const [late] = flaggedPigs(herdOf(farm), rule)
  await app.open(HOME)
  await app.tap('种猪淘汰预警')
  await app.row('断奶后未配种').click()
  await app.tap('去淘汰', app.row(late!.earNumber))
  herdOf(farm).pigs.find(({ id }) => id === late!.pigBreedingId)!.state.pigStatus = STATUS.mated
  await expectNews(app, `${late!.earNumber}的状态已更新为配种`)
  await app.back()
  await expect(app.rows.first()).toBeVisible()
  await expect(app.row(late!.earNumber)).toHaveCount(0)
  expect(sandbox.requests('POST /pig-breeding-leave')).toEqual([])
})

test('the groups that a new rule makes due are immunised, and the record shows in their history', async ({
  app,
  sandbox,
}) => {
  const farm = { world: sandbox.world, farmId: FARM.breeding }
  const { rules, records } = immunisation(farm)
  const programme = rules.find(({ programName }) => programName === '保育仔猪猪瘟首免')!
  const groups = herdOf(farm).groups.filter(({ stage }) => stage === 'nursery')
  const [first, second, third] = [groups[1]!, groups[2]!, groups[3]!]
  const past = records.find(({ pigGroupId }) => pigGroupId === third.id)!
  records.push(...times(42, (index) => ({ ...past, id: index })))
  const saved = () => sandbox.requests('POST /immune_record/batch/add').map(({ body }) => body)

  await openSetting(app, '免疫预警')
  await app.tap('新增')
  await app.choose('免疫项目', '口蹄疫')
  await app.field('提醒名称').fill('保育普免')
  await app.choose('免疫对象', '保育仔猪')
  await app.choose('判断指标', '固定日期')
  await app.tap('保存')
  await app.expectToast('添加成功')

  await app.open(HOME)
  await app.tap('免疫预警')
  await app.row('保育普免').click()
  await expect(app.row(first.name)).toContainText(`仔猪数量：${first.number}`)

  await test.step('a batch that has been emptied is not saved', async () => {
    await tick(app, first.name).click()
    await app.tap('批量免疫')
    await app.tap(`移除${first.name}`)
    await app.tap('保存')
    await expect(app.dialog).toContainText('请选择要操作的数据！')
    await app.answerDialog()
    await app.back()
  })

  await tick(app, third.name).click()
  await tick(app, second.name).click()
  await app.tap('批量免疫')
  await expect(app.screen.getByRole('heading', { name: /已选\s*3\s*群/ })).toBeVisible()
  await app.tap(`移除${second.name}`)
  await app.field('免疫时间').click()
  await app.pickDay(daysAgo(1))
  await app.field('备注', app.row(third.name)).fill('两头补针')
  await app.tap('保存')
  await expect(app.row(first.name)).toBeHidden()
  await expect(tick(app, second.name)).not.toBeChecked()
  await app.tap('去免疫', app.row(second.name))
  await app.field('备注').fill('颈部肌注')
  await app.tap('保存')
  await expect(app.rows).toHaveText([new RegExp(groups[0]!.name)])

  await test.step('a group that a colleague has immunised meanwhile is not recorded again', async () => {
    await app.tap('去免疫')
    const { id: pigGroupId, name: groupName } = groups[0]!
    records.push({ ...past, pigGroupId, groupName, immuneProgramId: rules[0]!.id, immuneDate: today() })
    await expectNews(app, `${groupName}已不在待免疫名单中`)
    await app.back()
    await expect(app.rows).toHaveCount(0)
  })
  expect(saved()).toMatchObject([
    [
      { pigGroupId: first.id, immuneProgramId: rules[0]!.id, immuneDate: daysAgo(1) },
      { pigGroupId: third.id, immuneDate: daysAgo(1), remark: '两头补针' },
    ],
    [{ pigGroupId: second.id, immuneItemName: '口蹄疫', immuneDate: today(), remark: '颈部肌注' }],
  ])
  await app.back()
  await expect(badge(app, '保育普免')).toHaveText('0')

  await test.step('a history loads page by page, and reopening it loads nothing', async () => {
    await app.row(programme.programName).click()
    const row = app.row(third.name)
    const history = row.getByText('免疫时间：')
    await app.tap('历史免疫记录', row)
    await expect(row).toContainText(`免疫项目：口蹄疫免疫时间：${daysAgo(1)}操作人：王建国`)
    await app.doubleTap(app.button('加载更多'))
    await expect(history).toHaveCount(40)
    await app.tap('历史免疫记录', row)
    await app.tap('历史免疫记录', row)
    await app.tap('加载更多')
    await app.expectToast('已加载全部')
    await expect(history).toHaveCount(45)
    expect(sandbox.requests('/immune_record/page').map(({ query }) => query)).toEqual(
      ['1', '2', '3'].map((pageNum) => ({
        pigGroupId: String(third.id),
        piggyId: '',
        pigBreedingId: '',
        pageNum,
        pageSize: '20',
      })),
    )
  })
})

test('supplies warnings list their goods, and are counted again on the way back', async ({
  app,
  sandbox,
}) => {
  await app.open(HOME)
  await app.tap('物资预警')
  await app.row('口蹄疫灭活疫苗即将失效').click()
  await expect(app.button('领用')).toHaveCount(2)
  await expect(app.rows.first()).toContainText(`失效日期：${daysAgo(-9)}`)
  await app.back()

  await expect(badge(app, '猪瘟活疫苗库存不足')).toHaveText('1')
  await app.row('猪瘟活疫苗库存不足').click()
  await expect(app.rows).toHaveText([/猪瘟活疫苗.*入库.*预警数量：12/])
  warehouse({ world: sandbox.world, farmId: FARM.breeding }).batches[0]!.num += 100
  await app.back()
  await expect(badge(app, '猪瘟活疫苗库存不足')).toHaveText('0')
  await app.row('猪瘟活疫苗库存不足').click()
  await expect(app.text('暂无数据')).toBeVisible()
})
