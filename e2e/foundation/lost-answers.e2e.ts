import { tapChip, WORKBENCH } from '../production/steps'
import { expect, test, type App } from '../support'

interface Write {
  /** Opens the form as a user does, and fills it in. */
  fill(app: App): Promise<unknown>
  request: string
  button: string
  /** The page in which the user is asked to check. */
  place: string
}

const WRITES: Record<string, Write> = {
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
    button: '确定',
    place: '历史记录',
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
    button: '保存',
    place: '栋舍管理',
  },
}

for (const [name, { fill, request, button, place }] of Object.entries(WRITES))
  test(`a lost answer is told, and nothing is sent twice unasked: ${name}`, async ({ app, sandbox }) => {
    await fill(app)
    sandbox.faults.loseAnswer(request)
    await app.tap(button)
    await expect(app.dialog).toContainText('未收到处理结果')
    await expect(app.dialog).toContainText(`“${place}”`)
    await app.answerDialog('知道了')

    await app.tap(button)
    await expect(app.dialog).toContainText('确定要再次提交吗')
    await app.answerDialog('取消')
    expect(sandbox.requests(request)).toHaveLength(1)
    await app.tap(button)
    await app.answerDialog('再次提交')
    await expect.poll(() => sandbox.requests(request).length).toBe(2)
  })
