import { setTime, setShare, setWindow, timeRow } from '../feeder/steps'
import { addFromMenu, chooseSubject, tapChip, WORKBENCH } from '../production/steps'
import { expect, test } from '../support'
import { testLostAnswers } from '../support/lost-answers'

const GESTATION = '/feeder/pages/home/feeder-breed-page'

testLostAnswers({
  'sows fed by hand': {
    async fill(app) {
      await app.open('/feeder/pages/home/feeder-brith-page')
      await app.tap('手动下料')
      await app.type('饲喂量（g）', '1500')
      await app.tap('栏位选择')
      await app.text('26001101').click()
      await app.tap('确定')
    },
    request: 'manual_blank',
    send: '确定',
    place: '历史记录',
  },
  'a row of the gestation house fed': {
    async fill(app) {
      await app.open(GESTATION, { as: 'partner' })
      await app.tap('手动下料')
      await app.tap('栏位选择')
      await app.tap('妊娠一舍-A')
      await app.tap('全选')
      await app.tap('确定')
      await app.back()
      await app.type('饲喂量（g）', '500')
    },
    request: 'feed/manualFeeding',
    send: '确定',
    place: '历史记录',
  },
  'a feeding time of the gestation house': {
    async fill(app) {
      await app.open(GESTATION, { as: 'partner' })
      await app.tap('定时下料')
      await app.tap('新增')
      await app.choose('栋舍名称', '妊娠一舍')
      await app.choose('料线名称', '1号线')
      await setTime(app, app.field('开启时间'), '11:20')
    },
    request: 'task/feeder/add',
    send: '确定',
    place: '定时下料',
  },
  'a feeding strategy by age': {
    async fill(app) {
      await app.open('/feeder/pages/brith-feed-tactics/age-eat', { as: 'partner' })
      await app.tap('新增')
      for (const label of ['开始胎次', '结束胎次', '开始天数', '日饲喂量', '水料比'])
        await app.type(label, '3')
      await setWindow(app, timeRow(app.screen, 1), '08:00', '09:00')
      await setShare(app, timeRow(app.screen, 1), '100')
    },
    request: 'qz_days_add',
    send: '确定',
    place: '日龄采食',
  },
  'a batch of houses': {
    async fill(app) {
      await app.open(`${WORKBENCH}/house_manage/index`)
      await app.tap('新增')
      await tapChip(app, '批量创建')
      await app.type('栋舍数：', '2')
      await app.choose('栋舍类型：', '混合舍')
      await tapChip(app, '栏号模式(1、2、3...)')
      await app.type('总栏数：', '12')
    },
    request: 'POST /api/house/batch',
    send: '保存',
    place: '栋舍管理',
  },
  'a pregnancy check': {
    async fill(app) {
      await app.open(`${WORKBENCH}/pregnancy_check/index`)
      await addFromMenu(app, '新增')
      await app.field('母猪耳号').click()
      await app.row('Y2003').click()
    },
    request: 'POST /api/pig-pregnancy',
    send: '保存',
    place: '妊检',
    news: /状态已更新为.*，可能是您上次保存的结果/,
  },
  'pigs sold from a list of another kind': {
    async fill(app) {
      await app.open(`${WORKBENCH}/pig_pork_leave/pig_pork_stock_wantgoout`)
      await app.tap('去出栏')
      await app.type('离场数量', '10')
    },
    request: 'POST /api/pig-pork-leave',
    send: '保存',
    place: '肥猪离场',
    news: /猪群头数已更新.*，可能是您上次保存的结果/,
  },
  'a finance entry': {
    async fill(app) {
      await app.open(`${WORKBENCH}/general_financial_data/index`)
      await app.tap('新增')
      await app.choose('收支类型', '支出')
      await app.choose('收支状态', '未结算')
      await chooseSubject(app, '运营费用', '水电费')
      await app.type('总金额（元）', '400')
      await app.type('本次交易金额（元）', '400')
    },
    request: 'general_financial_data/add',
    send: '保存',
    place: '财务数据',
  },
  'a measuring time': {
    async fill(app) {
      await app.open('/tower/pages/timed-measurement/timed-measurement')
      await app.tap('新增')
      await app.field('时间点4').click()
      await app.tap('确定', app.popup)
      await expect(app.screen.getByRole('dialog')).toHaveCount(0)
    },
    request: 'POST /api/device_timers/tower',
    send: '确定',
    place: '定时测量',
  },
  'a feed report': {
    async fill(app) {
      await app.open('/feed-form/pages/home')
      await app.tap('报料助手')
      await app.tap('更多')
      await app.screen.getByRole('menuitem', { name: '日常报料' }).click()
      await app.field('饲料名称').click()
      await app.screen.getByRole('radio', { name: '保育前期料' }).click()
      await app.tap('确定')
      await app.field('报料重量（T）').fill('7.5')
    },
    request: 'POST feedBase',
    send: '提交报料单',
    place: '报料助手',
  },
  'an after-sales request': {
    async fill(app) {
      await app.open('/tower/pages/after-sales-service/after-sales-service')
      await app.choose('退换设备', '妊娠2号塔')
      await app.choose('退换原因', '更换电控箱')
      await app.type('备注', '电控箱进水')
    },
    request: 'sale/after/add',
    send: '保存',
    place: '客服中心',
  },
})

test('who goes back after a lost answer finds the record in the list', async ({ app, sandbox }) => {
  await app.open(`${WORKBENCH}/memorandum/index`)
  await app.tap('新增')
  await app.field('事件记录').fill('三号塔换绞龙')
  sandbox.faults.loseAnswer('memorandum/add')
  await app.tap('完成')
  await app.answerDialog('知道了')
  await app.back()
  await app.answerDialog()
  await expect(app.button('三号塔换绞龙')).toBeVisible()
})
