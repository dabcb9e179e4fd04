import { expect, test } from '../support'
import type { App } from '../support/app'
import { addFromMenu, chooseHouse, confirmSuccess, fact, shownRows, WORKBENCH } from './steps'

const HOME = '/production/pages/productionpage'
// It is handed from page to page in their addresses, where these signs have a meaning.
const EAR_NUMBER = 'S7&0#1%?'

/** The first entry of that name: the breeding pigs' card stands above the others. */
async function openFromWorkbench(app: App, entry: string) {
  await app.expectRoute(HOME)
  await app.tab('工作台').click()
  await app.button(entry).first().click()
}

async function findHer(app: App) {
  await app.screen.getByRole('searchbox').fill(EAR_NUMBER)
  await app.tap('搜索')
  await expect(shownRows(app)).toHaveCount(1)
}

async function openHerCard(app: App) {
  await openFromWorkbench(app, '种猪档案')
  await findHer(app)
  await app.row(EAR_NUMBER).click()
}

async function expectCard(app: App, facts: Record<string, string>) {
  await app.expectRoute(`${WORKBENCH}/breeding_pig/record_detail`)
  for (const [label, value] of Object.entries(facts)) await expect(fact(app, label)).toHaveText(value)
}

async function backTo(app: App, ...routes: string[]) {
  for (const route of routes) {
    await app.back()
    await app.expectRoute(route)
  }
}

async function saveAndConfirm(app: App) {
  await app.tap('保存')
  await confirmSuccess(app)
}

async function enterHer(app: App, status: string, houseType: string, house: string) {
  await app.open(HOME)
  await openFromWorkbench(app, '进场')
  await addFromMenu(app, '新增')
  await app.choose('猪只类型', '母猪')
  await app.field('母猪耳号').fill(EAR_NUMBER)
  await app.choose('猪只品种', '大白')
  await app.choose('进场类型', '购入')
  await chooseHouse(app, '所在栋舍', houseType, house)
  await app.choose('猪只状态', status)
  await app.field('日龄').fill('230')
  await app.tap('保存')
  await expect(app.row(EAR_NUMBER)).toContainText(`猪只状态：${status}`)
  await backTo(app, HOME)
}

async function moveHerToFarrow(app: App) {
  await app.tab('数据汇总').click()
  await app.tap(/转分娩/)
  await findHer(app)
  await app.tap('转分娩')
  await chooseHouse(app, '转入栋舍', '分娩舍', '分娩二舍')
  await app.field('转入栏位').click()
  await app.tap('B-4')
  await saveAndConfirm(app)
  await app.expectRoute(`${WORKBENCH}/delivery/transfer_page`)
  await backTo(app, HOME)
}

test('a sow goes from entry through a whole breeding cycle to leave, and her card shows each step', async ({
  app,
}) => {
  const ARCHIVE = `${WORKBENCH}/breeding_pig/record`
  await enterHer(app, '后备', '配种舍', '配种一舍')
  await openHerCard(app)
  await expectCard(app, { 当前状态: '后备', 所在栋舍: '配种一舍', 日龄: '230', 胎次: '0' })

  await app.tap('去配种')
  await app.choose('首配方式', '自然交配')
  await app.choose('首配公猪', 'D8002')
  await saveAndConfirm(app)
  await expectCard(app, { 当前状态: '配种' })

  await app.tap('去妊检')
  await saveAndConfirm(app)
  await expectCard(app, { 当前状态: '妊娠' })

  await backTo(app, ARCHIVE, HOME)
  await moveHerToFarrow(app)
  await openHerCard(app)
  await expectCard(app, { 当前状态: '妊娠', 所在栋舍: '分娩二舍', 栏位: 'B-4' })

  await app.tap('去分娩')
  await app.field('健仔数').fill('11')
  await saveAndConfirm(app)
  await expectCard(app, { 当前状态: '哺乳', 胎次: '1' })

  await app.tap('去断奶')
  await expect(app.field('断奶仔猪数')).toHaveValue('11')
  await app.field('断奶窝重（kg）').fill('70')
  await app.choose('猪群', '系统自编')
  await chooseHouse(app, '断奶仔猪转入栋舍', '保育舍', '保育二舍')
  await chooseHouse(app, '断奶母猪转入栋舍', '配种舍', '配种二舍')
  await app.tap('保存')
  await expectCard(app, { 当前状态: '断奶', 所在栋舍: '配种二舍' })

  await app.tab('生产信息').click()
  await app.tap(/第1胎/)
  await expect(shownRows(app)).toHaveText([/断奶仔猪数：11/, /健仔：11/, /妊检结果：妊娠/, /配种.*D8002/])

  await app.tab('基本信息').click()
  const card = app.page.url()
  await app.tap('去离场')
  await app.choose('离场类型', '出栏')
  await expect(app.button('保存并新增')).toBeHidden()
  await saveAndConfirm(app)
  await app.expectRoute(ARCHIVE)
  await expect(app.row(EAR_NUMBER)).toHaveCount(0)
  await backTo(app, HOME)
  await openFromWorkbench(app, '离场')
  await expect(app.row(EAR_NUMBER)).toContainText('离场类型：出栏')

  // Her tag still leads there.
  await app.page.goto(card)
  await expectCard(app, { 当前状态: '已离场' })
  await expect(app.button(/^去/)).toHaveCount(0)
})

test('a sow that arrives pregnant is at once due for the farrowing house, and farrows there', async ({
  app,
}) => {
  await enterHer(app, '妊娠', '妊娠舍', '妊娠一舍')
  await moveHerToFarrow(app)
  await app.tap(/待分娩/)
  await expect(app.tab('待分娩')).toContainText('21')
  await findHer(app)
  await app.tap('去分娩')
  await app.field('健仔数').fill('10')
  await saveAndConfirm(app)
  await app.expectRoute(`${WORKBENCH}/delivery/index`)
  await expect(shownRows(app)).toHaveCount(0)
  await app.tab('记录').click()
  await expect(app.row(EAR_NUMBER)).toContainText(/所在栋舍：分娩二舍栏位：B-4.*健仔数：10/)
})
