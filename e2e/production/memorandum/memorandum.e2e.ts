import { today } from '@/common/dates'
import { daysAgo, times } from '../../../sandbox/core/helpers'
import { notes } from '../../../sandbox/production/memorandum/notes'
import { expect, test } from '../../support'
import { addFirstPhoto, breedingFarm, confirmSuccess, expectNotice, WORKBENCH } from '../steps'

const LIST = `${WORKBENCH}/memorandum/index`

test('a note with a photo is written, edited, and deleted by a long press', async ({ app, sandbox }) => {
  const text = '料价&运费#涨5%=?'
  await app.open(LIST)
  await app.tap('新增')
  await expect(app.button('完成')).toBeDisabled()
  await app.field('事件记录').fill(text)
  await addFirstPhoto(app)
  await expect(app.button('添加图片')).toHaveText('1/3')
  await app.tap('完成')
  await confirmSuccess(app)

  await expect(app.button('查看图片')).toBeVisible()
  await app.tap(text)
  await expect(app.field('事件记录')).toHaveValue(text)
  await app.tap('删除图片1')
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog()
  await app.tap(text)
  await app.field('事件记录').fill('已谈妥')
  await app.doubleTap(app.button('完成'))
  await confirmSuccess(app)
  expect(sandbox.requests('PUT /memorandum/update').map(({ body }) => body)).toEqual([
    {
      id: expect.any(Number),
      recordDate: today(),
      content: '已谈妥',
      fileList: [expect.objectContaining({ fileName: 'photo0.png' })],
    },
  ])

  await app.button('已谈妥').hover()
  await app.page.mouse.down()
  await expect(app.dialog).toContainText('确定要删除吗？')
  await app.page.mouse.up()
  await app.answerDialog()
  await expectNotice(app, '删除成功')
  await expect(app.button('已谈妥')).toHaveCount(0)
})

test('scrolling reaches every note, however few their dates', async ({ app, sandbox }) => {
  const many = times(25, (id) => ({ id, recordDate: daysAgo(id < 15 ? 2 : 1), content: `巡栏${id}` }))
  notes(breedingFarm(sandbox.world)).splice(0, Infinity, ...many)
  await app.open(LIST)
  await app.scrollUntil(app.button('巡栏0'))
  await expect(app.rows.getByRole('heading')).toHaveText([daysAgo(1), daysAgo(2), daysAgo(2)])
})
