import { daysAgo } from '../../../sandbox/core/helpers'
import { expect, test, type App } from '../../support'
import { readCode } from '../../support/read-code'
import { chooseHouse, confirmSuccess, fact, openPig, pigNamed, shownRows, tapChip, WORKBENCH } from '../steps'

const HOME = '/production/pages/productionpage'
const ARCHIVE = `${WORKBENCH}/breeding_pig/record`
const DETAIL = `${WORKBENCH}/breeding_pig/record_detail`

const title = (app: App, name: string) => app.screen.getByRole('heading', { name, exact: true })
const buttons = (app: App) => app.screen.getByRole('button', { name: /^去/ })

async function editNewest(app: App, kind: string) {
  await app.tab('生产信息').click()
  await app.screen
    .getByRole('button', { name: /^第\d+胎/ })
    .first()
    .click()
  await expect(app.button(/^编辑./)).toHaveCount(1)
  await app.tap(`编辑${kind}`)
  await expect(title(app, `${kind}信息编辑`)).toBeVisible()
}

async function save(app: App) {
  await app.tap('保存')
  await confirmSuccess(app)
  await app.expectRoute(DETAIL)
}

test('a sow is found in the archive, and her data and her newest event are corrected', async ({
  app,
  sandbox,
}) => {
  const asked = () => sandbox.requests('/api/pig-breeding/archives').at(-1)?.query
  const sow = pigNamed(sandbox.world, 'Y2020')
  await app.open(HOME)
  await app.tab('工作台').click()
  await app.tap('种猪档案')
  await expect(app.rows.first()).toBeVisible()
  await app.tap('筛选')
  await tapChip(app, '妊娠', app.popup)
  await chooseHouse(app, '所在栋舍', '妊娠舍', '妊娠二舍')
  await expect(app.field('所在栋舍')).toHaveText('妊娠二舍')
  await app.field('所在栋舍').click()
  await expect(app.popup.locator('.van-picker-column__item--selected')).toHaveText(['妊娠舍', '妊娠二舍'])
  await app.tap('取消', app.popup)
  await expect(app.screen.locator('.van-picker')).toHaveCount(0)
  await app.tap('确定', app.popup)
  await expect(app.rows.filter({ hasNotText: /^\s*妊娠.*所在栋舍：妊娠二舍/ })).toHaveCount(0)
  const unset = {
    type: '',
    earNumber: '',
    variety: '',
    pigColumnsCode: '',
    parity: '',
    page: '1',
    size: '20',
  }
  expect(asked()).toEqual({ ...unset, pigStatuses: '6', pigHouseId: String(sow.pigHouseId) })

  await app.tap('筛选')
  await tapChip(app, '空怀', app.popup)
  await app.type('栏位', '3 ')
  await app.systemBack()
  await app.tap('筛选')
  await expect(app.field('栏位')).toHaveValue('')
  await expect(app.popup.getByRole('radio', { checked: true })).toHaveText('妊娠')
  await expect(app.field('所在栋舍')).toHaveText('妊娠二舍')
  await app.systemBack()

  const release = sandbox.faults.hold(`GET /api/pig-breeding/${sow.id}`)
  await app.row('Y2020').click()
  await expect(app.button('编辑')).toBeDisabled()
  await expect(app.button('二维码')).toBeDisabled()
  await release()
  await expect(title(app, '母猪档案')).toBeVisible()

  await test.step('her ear number and remark', async () => {
    await app.tap('编辑')
    await app.field('母猪耳号').fill('')
    await app.tap('保存')
    await app.expectToast('请输入耳号')
    await app.field('母猪耳号').fill('Y2021')
    await app.field('备注').fill('左后肢&%25=旧伤')
    await app.field('重量（kg）').fill('')
    await app.expectToast('必须输入数字')
    await app.field('重量（kg）').fill('99999999.99')
    await app.type('价格（元）', '1234567')
    await app.tap('保存')
    await expect(app.field('价格（元）')).toBeFocused()
    await app.type('价格（元）', '¥123,456.456')
    const price = await app.field('价格（元）').elementHandle()
    await app.tap('保存')
    await expect(app.dialog).toContainText('耳号Y2021已存在')
    await app.answerDialog()
    expect(await price?.isVisible(), 'the refused form is still the same').toBe(true)
    await app.field('母猪耳号').fill('Y&%20')
    await save(app)
    expect(sandbox.requests('PUT /api/pig-breeding').at(-1)?.body).toMatchObject({
      id: String(sow.id),
      pigStatus: '6',
      earNumber: 'Y&%20',
      price: '123456.45',
      weight: '99999999.99',
    })
    await expect(fact(app, '母猪耳号')).toHaveText('Y&%20')
    await expect(fact(app, '备注')).toHaveText('左后肢&%25=旧伤')
  })

  await test.step('her newest check', async () => {
    await editNewest(app, '妊检')
    await expect(app.field('母猪耳号')).toHaveText('Y&%20')
    await app.choose('妊检结果', '流产')
    await app.field('备注').fill('复检&%')
    await save(app)
    expect(sandbox.requests('PUT /api/pig-pregnancy').map(({ body }) => body)).toMatchObject([
      {
        pigBreedingId: sow.id,
        eventType: 2,
        earNumber: 'Y&%20',
        pregnancyResult: 2,
        pregnancyResultStr: '流产',
      },
    ])
    await expect(shownRows(app).first()).toContainText(/妊检结果：流产.*备注：复检&%/)
    await expect(app.screen.getByRole('region', { name: '总览' })).toContainText('1流产/次')
    await app.tab('免疫记录').click()
    await expect(shownRows(app)).toHaveText([/免疫项目：蓝耳病/, /免疫项目：伪狂犬/])
    await app.tab('基本信息').click()
    await expect(fact(app, '当前状态')).toHaveText('流产')
    await expect(buttons(app)).toHaveText(['去配种', '去妊检', '去离场'])
  })

  await app.back()
  await app.expectRoute(ARCHIVE)
  await expect(app.row(/Y2020|Y&%20/)).toHaveCount(0)
  await app.tap('筛选')
  await app.tap('重置', app.popup)
  await expect.poll(asked).toEqual({ ...unset, pigStatuses: '' })
  await app.screen.getByRole('searchbox').fill('&%')
  await expect(app.rows).toHaveText([/流产\s*耳号：Y&%20/])
})

test('the card leads a sow through her cycle, and each new event can be corrected', async ({
  app,
  sandbox,
}) => {
  const sent = (endpoint: string) => sandbox.requests(endpoint).map(({ body }) => body)
  const newest = shownRows(app).first()
  const { id } = pigNamed(sandbox.world, 'Y2045')
  async function take(step: string) {
    await app.tab('基本信息').click()
    await app.tap(step)
    await expect(app.field('母猪耳号')).toHaveText('Y2045')
  }
  await openPig(app, sandbox.world, 'Y2045')

  await take('去配种')
  await expect(app.field('母猪耳号')).toBeDisabled()
  await app.choose('首配方式', '自然交配')
  await app.choose('首配公猪', 'D8001')
  await save(app)
  await expect(buttons(app)).toHaveText(['去妊检', '去离场'])
  await editNewest(app, '配种')
  await expect(app.field('首配公猪')).toHaveText('D8001')
  await app.choose('首配方式', '人工授精')
  await app.choose('二配方式', '自然交配')
  await app.choose('二配公猪', 'D8002')
  await app.choose('仔猪品种', '长白')
  await app.field('配种日期').click()
  await app.pickDay(daysAgo(1))
  await save(app)
  expect(sent('PUT /api/pig-mating')).toMatchObject([
    { pigBreedingId: id, matingDate: daysAgo(1), type: 1, boarId: '', secondBoarIdStr: 'D8002' },
  ])
  await expect(newest).toContainText(/首配猪精：--.*二配公猪：D8002.*三配猪精：--仔猪品种：长白/)

  await take('去妊检')
  await save(app)
  await take('去分娩')
  await app.field('健仔数').fill('11')
  await save(app)
  await editNewest(app, '分娩')
  await app.field('健仔').fill('')
  await app.tap('保存')
  await app.expectToast('请输入健仔数量')
  await app.field('健仔').fill('13')
  // A tap before the 0 that stands there must not make 10 of it.
  await app.field('死胎').click({ position: { x: 20, y: 26 } })
  await app.page.keyboard.type('1')
  await save(app)
  expect(sent('PUT /api/pig-labor')).toMatchObject([
    { healthyNumber: '13', deadNumber: '1', laborResultStr: '顺产' },
  ])
  await expect(app.button(/^第\d+胎/).first()).toContainText('活仔13头')

  await take('去断奶')
  await expect(app.field('断奶仔猪数')).toHaveValue('13')
  await expect(app.screen).toContainText(/所在栋舍：配种一舍.*活仔数（头）：13仔猪日龄（天）：0/)

  await openPig(app, sandbox.world, 'Y2044')
  await editNewest(app, '断奶')
  await expect(app.field('操作人员')).toBeDisabled()
  await app.field('断奶窝重(KG)').fill('71.5')
  await save(app)
  expect(sent('/api/pig-weaned/date-change')).toMatchObject([{ earNumber: 'Y2044', weanedWeight: '71.5' }])
  await expect(newest).toContainText('断奶窝重(kg)：71.5')

  await app.tab('基本信息').click()
  await app.tap('去离场')
  await app.expectRoute(`${WORKBENCH}/pig_leave/add`)
  await expect(app.screen).toContainText('耳号：Y2044')
})

test('the dashboard opens the boars, and a saved label opens its boar again', async ({ app, sandbox }) => {
  const boar = pigNamed(sandbox.world, 'D8002')
  await app.open(HOME)
  await app.tap('公猪 6')
  await expect(app.field('猪只类型')).toHaveText('公猪')
  await expect(app.rows).toHaveText(Array(6).fill(/耳号：D8/))
  await app.field('猪只类型').click()
  await app.systemBack()
  await app.field('猪只类型').click()
  await app.screen.getByRole('option', { name: '母猪' }).click()
  await expect(app.row('D8')).toHaveCount(0)
  await app.screen.getByRole('searchbox').fill('D8002')
  await app.tap('筛选')
  await app.tap('重置', app.popup)
  await expect(app.field('猪只类型')).toHaveText('全部')
  await expect(app.screen.getByRole('searchbox')).toHaveValue('')
  await app.screen.getByRole('searchbox').fill('D8002')
  await app.row('D8002').click()
  await expect(buttons(app)).toHaveText(['去离场'])
  await expect(app.text('胎次')).toHaveCount(0)
  await app.tab('生产信息').click()
  await expect(shownRows(app).first()).toContainText(/采精.*采精量ML：235/)

  await app.tap('二维码')
  await expect(app.screen.getByRole('img', { name: '公猪耳号：D8002' })).toHaveJSProperty(
    'naturalHeight',
    760,
  )
  await app.tap('保存二维码到相册')
  await app.expectToast('保存成功')
  const [picture] = await app.phone.calls('saveToAlbum')
  const code = await readCode(String(picture))
  expect(code).toMatchObject({
    ecLevel: 'H',
    text: `{"url":"${DETAIL}","query":{"id":"${boar.id}","earNumber":"D8002"},"type":"url","qv":"qv"}`,
  })

  await app.phone.set({ scanResult: code?.text })
  await app.open(HOME)
  await app.tap('扫一扫')
  await app.answerDialog('同意')
  await expect(title(app, '公猪档案')).toBeVisible()
  await expect(fact(app, '公猪耳号')).toHaveText('D8002')

  await test.step('a forged label asks the platform nothing', async () => {
    await app.back()
    await app.phone.set({ scanResult: code?.text.replace(String(boar.id), '../forged') })
    await app.tap('扫一扫')
    await expect(app.text('参数错误')).toBeVisible()
    expect(sandbox.requests(/forged/)).toEqual([])
  })
})

test('a "返情" legend opens the checks that it counts, with one request', async ({ app, sandbox }) => {
  await app.open(HOME)
  await tapChip(app, '妊检', app.screen.getByRole('region', { name: '生产汇总' }))
  const legend = app.button(/^返情/, app.screen.getByRole('figure', { name: '今日' }))
  await expect(legend).toHaveText(/返情\s*1/)
  await legend.click()
  await expect(shownRows(app)).toHaveText([/妊检结果：返情/])
  expect(sandbox.requests('/api/pig-pregnancy/event').map(({ query }) => query)).toMatchObject([
    { pregnancyResult: '3', startTime: daysAgo(0), endTime: daysAgo(0) },
  ])
})
