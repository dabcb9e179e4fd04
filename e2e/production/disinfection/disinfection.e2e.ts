import { today } from '@/common/dates'
import { FARM } from '../../../sandbox/accounts/directory'
import { disinfections } from '../../../sandbox/production/disinfection/register'
import { expect, test } from '../../support'
import { confirmSuccess, expectRefusal, fact, WORKBENCH } from '../steps'

test('a vehicle is recorded without what was typed for a person, then found, opened and deleted', async ({
  app,
  sandbox,
}) => {
  await app.open(`${WORKBENCH}/disinfection/index`)
  await app.tap('新增')
  await expectRefusal(app, '请选择洗消类型')
  await app.choose('洗消类型', '人员')
  await app.type('姓名', '张三')
  await app.type('身份证', '11010119900101001X')
  await app.choose('洗消类型', '车辆')
  await app.type('车牌号', '豫A12345')
  await expectRefusal(app, '请输入司机名')
  await app.type('司机名', '李师傅')
  await app.tap('保存')
  await confirmSuccess(app)
  expect(sandbox.requests('POST /disinfection/add').map(({ body }) => body)).toEqual([
    {
      registrationTime: today(),
      operatorId: 1,
      disinfectionType: 1,
      disinfectionContent: '车辆',
      carNumber: '豫A12345',
      driverName: '李师傅',
      fileList: [],
    },
  ])

  // The same user records another on his second phone, and deletes it there below.
  const records = disinfections({ world: sandbox.world, farmId: FARM.breeding })
  records.push({ ...records.at(-1)!, id: 99, carNumber: '豫A54321' })
  await app.tap('筛选')
  await app.choose('洗消类型', '车辆')
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(3)
  expect(sandbox.requests('GET /disinfection/page').at(-1)?.query).toMatchObject({
    disinfectionType: '1',
    disinfectionTypeStr: '车辆',
  })
  await app.row('豫A12345').click()
  await expect(fact(app, '手机号')).toHaveText('--')
  await app.back()

  records.pop()
  await app.tap('删除', app.row('豫A54321'))
  await app.answerDialog()
  await app.expectToast(/不存在/)
  await expect(app.row('豫A54321')).toBeHidden()

  sandbox.faults.refuse(/disinfection\/del\//, '维护中', { times: 1 })
  for (const answer of ['维护中', '操作成功']) {
    await app.tap('删除')
    await app.answerDialog()
    await app.expectToast(answer)
  }
  await expect(app.rows).toHaveText([/豫R6K218/])
})
