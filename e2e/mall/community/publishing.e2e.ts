import { byId } from '../../../sandbox/core/helpers'
import { notes } from '../../../sandbox/mall/community/notes'
import { expect, test } from '../../support'

const COMMUNITY = '/mall/pages/discover_index/index'
const EDITOR = '/mall/pages/discover/discover_release/index'
const PERSONAL = '/mall/pages/discover/discover_user/index'
const ADD = 'POST community/note/add'

test('a picture note is published, approved, and found by its topic and its title', async ({
  app,
  sandbox,
}) => {
  const title = '保育舍 100% 全进全出'
  await app.open(COMMUNITY)
  await app.tap('发布')
  await app.expectRoute(EDITOR)
  await app.tap('发布')
  await app.expectToast('请选择内容分类')
  await app.choosePictures(() => app.tap('添加图片').then(() => app.answerDialog('同意')), 3)
  await app.button('更换封面').first().click()
  await app.type('标题', title)

  await app.tap('#话题')
  await app.tap('#配种心得', app.popup)
  await app.tap('关闭', app.popup)
  await expect(app.text('#配种心得')).toBeHidden()
  await app.tap('#话题')
  await app.button('#我的猪场', app.popup).first().click()
  await expect(app.popup.getByRole('button', { pressed: true })).toHaveCount(2)
  await app.type('点击搜索话题', '生物')
  await app.page.keyboard.press('Enter')
  await expect(app.button('#配种心得')).toBeHidden()
  await app.tap('#生物安全', app.popup)
  await app.tap('确定(2/5)')
  expect(sandbox.requests('community/topic/list').at(-1)?.query.keywords).toBe('生物')

  await app.tap(/^添加宝贝\(0\)/)
  const goods = app.popup.getByRole('checkbox')
  await expect(goods.first()).toBeVisible()
  await app.tab('浏览').click()
  for (const place of [0, 1, 2, 3, 4, 5]) await goods.nth(place).click()
  await expect(app.button('确定(5/5)')).toBeVisible()
  await expect(goods.nth(5)).not.toBeChecked()
  await goods.nth(1).click()
  await app.systemBack()
  await expect(app.button(/^添加宝贝\(4\)/)).toBeVisible()
  await app.tap(/^内容分类/)
  await app.popup.getByRole('radio', { name: '仔猪保育' }).click()
  await app.tap('确定', app.popup)

  sandbox.faults.refuse(ADD, '发布太频繁', { times: 1 })
  await app.tap('发布')
  await app.expectToast('发布太频繁')
  await app.doubleTap(app.button('发布'))
  await app.expectRoute(PERSONAL)
  await expect(app.rows).toHaveText([/正在审核/])
  expect(sandbox.requests(ADD)).toHaveLength(2)
  const note = notes(sandbox.world)[0]!
  expect(note).toMatchObject({ title, type: 1, categoryId: 2, topicIds: [6, 3], productIds: [5, 2, 9, 16] })
  expect(note.image?.split(',').map((url) => url === note.cover)).toEqual([false, true, false])

  note.auditStatus = 1
  await app.tap(title)
  await app.tap('#生物安全')
  await expect(app.text('4篇内容')).toBeVisible()
  await expect(app.rows.first()).toContainText('拉猪车')
  await app.tab('最新').click()
  await expect(app.rows.first()).toContainText(title)

  await app.open(COMMUNITY)
  await app.tap('搜索')
  await app.type('请输入标题', '100%')
  await app.page.keyboard.press('Enter')
  await expect(app.rows).toHaveText([new RegExp(title)])
})

test('a note cannot be saved before it has loaded, and goes back whole', async ({ app, sandbox }) => {
  const note = Object.assign(byId(notes(sandbox.world), 1), { authorId: app.account().id })
  const { title, image, cover } = note
  await app.open(PERSONAL)
  await app.tap(title!)
  await app.tap('管理')
  sandbox.faults.refuse('community/note/user/detail/1', '系统繁忙', { times: 1 })
  await app.tap('编辑')
  await app.expectToast('系统繁忙')
  await expect(app.button('发布')).toBeHidden()
  await app.tap(/刷新|重试/)

  await expect(app.button(/^内容分类/)).toContainText('仔猪保育')
  await app.type('标题', '教槽三步')
  await app.systemBack()
  await app.answerDialog('取消')
  await app.field('是否禁止评论').click()
  sandbox.world.lively = true
  await app.tap('发布')
  await app.expectToast('提交成功')
  await app.systemBack()
  await expect(app.screen.getByRole('heading', { name: '教槽三步', exact: true })).toBeVisible()
  expect(sandbox.requests('POST community/note/update').map(({ body }) => body)).toMatchObject([
    {
      id: 1,
      title: '教槽三步',
      replyStatus: 2,
      topicIds: '1,2',
      proIds: '1,27',
      image,
      cover,
      likeNum: 12345,
    },
  ])

  await app.back()
  await expect(app.rows.first()).toContainText('教槽三步')
  await expect.poll(() => note.auditStatus, { message: 'the sandbox approves it', timeout: 15_000 }).toBe(1)
})

test('a video note takes a single picture as its cover, and its author manages it in the feed', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ videoBytes: 0 })
  await app.open(EDITOR)
  await app.tap('添加视频')
  await app.answerDialog('同意')
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), app.tap('添加封面')])
  expect(chooser.isMultiple()).toBe(false)
  await app.choosePictures(() => app.tap('添加封面'))
  await app.tap(/^内容分类/)
  await app.popup.getByRole('radio', { name: '猪场日常' }).click()
  await app.tap('确定', app.popup)
  const cover = await app
    .button(/^查看图片/)
    .locator('img')
    .getAttribute('src')
  await app.tap('发布')
  await app.tap('查看内容')
  expect(notes(sandbox.world)[0]).toMatchObject({ type: 2, cover, image: '' })

  await expect(app.text('发布的内容审核通过后，将在首页展示！')).toBeVisible()
  await expect(app.screen.locator('video')).toHaveJSProperty('paused', false)
  await expect(app.button(/^(分享|关注)$/)).toHaveCount(0)
  await app.tap('管理')
  await app.tap('禁止评论')
  await app.expectToast('禁止成功')
  await app.tap('评论')
  await app.tap('快来说点儿什么吧...')
  await app.expectToast('该内容禁止评论')
  await app.systemBack()
  await app.tap('删除')
  await app.answerDialog()
  await expect(app.text('暂无更多内容~')).toBeVisible()
})

test('a fan is followed back, and reads the new signature', async ({ app, sandbox }) => {
  const signature = '从配种到出栏都自己盯着，欢迎同行来场里坐坐，一起把成本再降一点点。'
  const theirPage = `${PERSONAL}?id=${app.account().id}`
  await app.open(theirPage, { as: 'worker' })
  await app.doubleTap(app.button('关注'))
  await expect(app.button('已关注')).toBeVisible()

  await app.open(PERSONAL)
  await app.tap('4 粉丝')
  await expect(app.button(/用户已注销/)).toBeDisabled()
  await expect(app.row('产房老周')).toContainText('粉丝1.23万')
  const fan = app.row(app.account('worker').nickName)
  await app.tap('回关', fan)
  await expect(fan).toContainText('已关注')
  await app.back()
  await expect(app.button('1 关注')).toBeVisible()

  sandbox.faults.refuse('POST community/user/edit/signature', '系统繁忙', { times: 1 })
  await app.text('点击可编辑个性签名').click()
  await app.field('个性签名').fill(signature)
  await app.tap('保存')
  await app.expectToast('系统繁忙')
  await app.tap('编辑简介')
  await expect(app.field('个性签名')).toHaveValue(signature)
  await app.tap('保存')
  await app.expectToast('修改成功')

  await app.open(theirPage, { as: 'worker' })
  await expect(app.text(`${signature.slice(0, 23)}...`)).toBeVisible()
  await app.tap('展开')
  await expect(app.text(signature)).toBeVisible()
})
