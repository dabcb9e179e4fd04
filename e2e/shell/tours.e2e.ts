import { expect, test, type App, type Sandbox } from '../support'

const HOME = 'pages/index/index'
const bubbleOf = (app: App) => app.page.locator('.tour-bubble')
const dialogOf = (app: App, name: string) => app.page.getByRole('dialog', { name })
const savesOf = (sandbox: Sandbox) => sandbox.requests('POST /api/userGuide').map(({ body }) => body)

async function expectStep(app: App, target: string, text: string) {
  await expect(bubbleOf(app)).toContainText(text)
  await expect(app.screen.locator(`#${target}`)).toHaveClass(/driver-active-element/)
}

/** Checks each step, by its target and a part of its text, and moves on from it. */
async function walk(app: App, steps: Record<string, string>) {
  for (const [target, text] of Object.entries(steps)) {
    await expectStep(app, target, text)
    await app.tap(/下一步|完成/, bubbleOf(app))
  }
}

test('a new administrator is shown, once, how to choose modules', async ({ app, sandbox }) => {
  await app.open(HOME, { as: 'newadmin' })
  await walk(app, { 'tour-step-m-1-1': '添加功能模块', 'tour-step-m-1-2': '1、智慧猪场' })
  await expectStep(app, 'tour-step-m-1-3', '2、IOT智能设备')
  await expect(app.screen.locator('.scroll-area')).toHaveCSS('overflow-y', 'hidden')
  await app.screen.getByRole('checkbox', { name: '饲喂器' }).click()
  await app.tap('下一步', bubbleOf(app))
  await expectStep(app, 'tour-step-m-1-4', '3、模块选择完成后')

  sandbox.faults.refuse('/api/menu/change-sub-menu', '请稍后再试', { times: 1 })
  await app.tap('确定')
  await app.expectToast('请稍后再试')
  await expect(bubbleOf(app)).toBeVisible()
  await app.tap('确定')
  await expect(app.button(/饲喂器/)).toBeVisible()
  await expect(bubbleOf(app)).toBeHidden()
  await expect.poll(() => savesOf(sandbox)).toEqual([{ isNewUserAppMod: false }])

  await app.open(HOME, { as: 'newadmin' })
  await app.tap(/添加模块/)
  await app.back()
  await app.expectRoute(HOME)
})

const CHAPTER_DIALOG = '欢迎使用生产管理模块'
const RESUME_DIALOG = '欢迎使用Halvessa'

test('a new administrator walks the four chapters, leaves in the middle and resumes', async ({
  app,
  sandbox,
}) => {
  const chapters = dialogOf(app, CHAPTER_DIALOG)
  await app.open('production/pages/productionpage', { as: 'newadmin' })
  await expect(chapters).toBeVisible()
  await app.tap('开始指引', chapters)
  await walk(app, { vTabs0: '待办任务', vTabs1: '种猪、哺乳仔猪', vTabs2: '生产日报' })
  await expectStep(app, 'tour-step-1-4', '组织管理')
  await app.tap('上一步', bubbleOf(app))
  await walk(app, { vTabs2: '生产日报', 'tour-step-1-4': '组织管理', 'tour-step-1-5': '场地管理' })

  await expectStep(app, 'tour-step-1-6', '栋舍管理')
  await app.tap('关闭', bubbleOf(app))
  await app.expectRoute(HOME)
  const step = { id: 'tour-step-1-6', currentChapter: 1, url: '/production/pages/productionpage' }
  await expect
    .poll(() => savesOf(sandbox).slice(-2))
    .toEqual([
      { isNewUserApp: false, appCompleteCurStep: JSON.stringify(JSON.stringify(step)) },
      { isNewUserApp: false },
    ])

  // Another day: only the platform remembers the step. The module tour is still due, and comes first.
  await app.open(HOME, { as: 'newadmin' })
  await walk(app, { 'tour-step-m-1-1': '', 'tour-step-m-1-2': '', 'tour-step-m-1-3': '' })
  await expectStep(app, 'tour-step-m-1-4', '')
  await app.tap('确定')
  await app.tab('首页').click()
  await app.tap('新手指引')
  await expect(dialogOf(app, RESUME_DIALOG)).toBeVisible()
  await app.tap('继续上个步骤', dialogOf(app, RESUME_DIALOG))
  await walk(app, { 'tour-step-1-6': '栋舍管理', 'tour-step-1-7': '新增栋舍' })

  await expect(chapters.getByRole('radio', { name: /章节1.*已完成/ })).toBeVisible()
  await app.tap('开始指引', chapters)
  await walk(app, {
    'tour-step-2-1': '角色权限',
    'tour-step-2-2': '新增角色',
    'tour-step-2-3': '公司员工菜单',
    'tour-step-2-4': '填写公司员工信息',
  })
  await app.tap('开始指引', chapters)
  await walk(app, { 'tour-step-3-1': '种猪进场', 'tour-step-3-2': '单只进场', 'tour-step-3-3': '批量进场' })
  await app.tap('开始指引', chapters)
  await walk(app, { 'tour-step-4-1': '参数配置', 'tour-step-4-2': '生产预警', 'tour-step-4-3': '免疫预警' })

  await app.tap('完成', dialogOf(app, '恭喜您完成新手指引'))
  await app.expectRoute(HOME)
  expect(savesOf(sandbox)).toContainEqual({
    isNewUserApp: false,
    appCompleteChapter: [1, 2, 3, 4],
    appCompleteCurStep: '',
  })
})

test('system back ends the tour; starting again forgets the step, and any chapter can be chosen', async ({
  app,
  sandbox,
}) => {
  const chapters = dialogOf(app, CHAPTER_DIALOG)
  await app.open(HOME)
  await app.tap('新手指引')
  await app.tap('开始指引', chapters)
  await expectStep(app, 'vTabs0', '待办任务')
  await app.systemBack()
  await app.tap('新手指引')
  await app.tap('重新开始', dialogOf(app, RESUME_DIALOG))
  await expect.poll(() => savesOf(sandbox).at(-1)).toEqual({ appCompleteCurStep: '' })

  await chapters.getByRole('radio', { name: /章节2/ }).click()
  await app.tap('开始指引', chapters)
  await walk(app, {
    'tour-step-2-1': '角色权限',
    'tour-step-2-2': '新增角色',
    'tour-step-2-3': '公司员工菜单',
    'tour-step-2-4': '员工信息',
  })
  await expect(chapters.getByRole('radio', { name: /章节3/ })).toBeChecked()
  await chapters.getByRole('radio', { name: /章节2.*已完成/ }).click()
  await expect(app.button('重新指引', chapters)).toBeVisible()
})
