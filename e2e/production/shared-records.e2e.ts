import { cullingRules } from '../../sandbox/production/settings/culling-rules'
import { immunisation } from '../../sandbox/production/settings/immunisation-rules'
import { notes } from '../../sandbox/production/memorandum/notes'
import { eventsOf } from '../../sandbox/production/herd/views'
import { expect, test, type App } from '../support'
import {
  breedingFarm,
  breedingHerd,
  confirmSuccess,
  openPig,
  openSetting,
  pigNamed,
  WORKBENCH,
} from './steps'

async function saveAnyway(app: App, told: string, button = '保存') {
  await app.tap(button)
  await expect(app.dialog).toContainText(told)
  await app.answerDialog()
  await app.tap(button)
}

test('a record opened from an old list keeps what a colleague has changed since', async ({
  app,
  sandbox,
}) => {
  const farm = breedingFarm(sandbox.world)
  await test.step('an immunisation warning stays off, and a culling warning keeps its value', async () => {
    const immunisationRule = immunisation(farm).rules[0]!
    await openSetting(app, '免疫预警')
    const row = app.row(immunisationRule.programName)
    await expect(row).toBeVisible()
    Object.assign(immunisationRule, { status: 2, value: 77 })
    await app.tap('编辑', row)
    await app.field('备注').fill('按新程序')
    await saveAnyway(app, '记录内容已更新：判断条件。')
    await app.expectToast('更新成功')
    expect(immunisationRule).toMatchObject({ status: 2, value: 77, remark: '按新程序' })

    const cullingRule = cullingRules(farm)[0]!
    await openSetting(app, '种猪淘汰预警')
    await expect(app.rows.first()).toBeVisible()
    cullingRule.value = 5
    await app.tap('编辑', app.rows.first())
    await app.field('备注').fill('按新程序')
    await saveAnyway(app, '记录内容已更新：参数值。')
    await app.expectToast('编辑成功')
    expect(cullingRule).toMatchObject({ value: 5, remark: '按新程序' })
  })

  await test.step("a note of the farm's diary loses and gains no sentence or photo of a colleague's unsaid", async () => {
    const note = notes(farm)[1]!
    const text = note.content!
    const photo = { fileName: '检测单.png', longUrl: `${sandbox.url}/icon.svg` }
    await app.open(`${WORKBENCH}/memorandum/index`)
    await expect(app.button(text)).toBeVisible()
    note.content += '结果全部阴性。'
    note.fileList = [photo]
    await app.tap(text)
    await app.field('事件记录').fill(`${text}费用200元。`)
    await saveAnyway(
      app,
      `记录内容已更新：图片。已保留您填写的内容，但记录中已改为：事件记录（${note.content}）`,
      '完成',
    )
    await confirmSuccess(app)
    expect(note).toMatchObject({ content: `${text}费用200元。`, fileList: [photo] })
  })

  await test.step("a pig's remark is not replaced unsaid", async () => {
    const pig = breedingHerd(sandbox.world).pigs.find(({ earNumber }) => earNumber === 'Y2001')!
    await openPig(app, sandbox.world, 'Y2001')
    await app.tap('编辑')
    await app.field('备注').fill('性情温顺')
    Object.assign(pig, { remark: '左后肢跛行', approachType: 1, weight: 131 })
    await app.choose('进场类型', '转入')
    await saveAnyway(
      app,
      '重量（kg）。已保留您填写的内容，但记录中已改为：进场类型（自繁）、备注（左后肢跛行）',
    )
    await confirmSuccess(app)
    expect(pig).toMatchObject({ remark: '性情温顺', weight: 131 })
  })

  await test.step("a sow's weaning keeps the corrected number of piglets", async () => {
    const weaning = eventsOf(breedingHerd(sandbox.world), 'weaning').find(
      ({ pig }) => pig.earNumber === 'Y2044',
    )!
    weaning.remark = '待复核'
    await openPig(app, sandbox.world, 'Y2044')
    await app.tab('生产信息').click()
    await app.tap(/^第4胎/)
    await expect(app.button('编辑断奶')).toBeVisible()
    Object.assign(weaning, { weanedNumber: 5, remark: '' })
    await app.tap('编辑断奶')
    await app.field('断奶窝重(KG)').fill('71.5')
    await saveAnyway(app, '记录内容已更新：断奶仔数(头)、备注。')
    await confirmSuccess(app)
    expect(weaning).toMatchObject({ weanedNumber: 5, weanedWeight: 71.5, remark: '' })
  })
})

test('a sow event without an id of its own can be corrected', async ({ app, sandbox }) => {
  const pigBreedingId = pigNamed(sandbox.world, 'Y2044').id
  const event = { eventType: 4, pigBreedingId, operatorId: 1, weanedDate: '2024-05-01', weanedNumber: 9 }
  sandbox.faults.succeed(/\/api\/pig-breeding\/event\/\d+/, [{ parity: 4, eventDetailVOList: [event] }])
  sandbox.faults.succeed('/api/pig-weaned/date-change', null)
  await openPig(app, sandbox.world, 'Y2044')
  await app.tab('生产信息').click()
  await app.tap(/^第4胎/)
  await app.tap('编辑断奶')
  await app.field('断奶窝重(KG)').fill('71.5')
  await app.tap('保存')
  await confirmSuccess(app)
})
