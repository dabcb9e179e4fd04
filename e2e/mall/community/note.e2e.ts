import { byId } from '../../../sandbox/core/helpers'
import { notes } from '../../../sandbox/mall/community/notes'
import { expect, test } from '../../support'
import { openComments } from './open-comments'

const PAGE = '/mall/pages/discover/discover_details/index'
const ADD = 'POST community/note/reply/add'
const PROMPT = '快来说点儿什么吧...'

test('a note is read, shared and discussed, and its comment count follows the server', async ({
  app,
  sandbox,
}) => {
  const rows = app.popup.getByRole('listitem')
  const input = app.field('评论内容')
  const entry = (text: string) => app.popup.getByRole('article').filter({ hasText: text })
  const expectCount = (count: number) => expect(app.button('评论')).toHaveText(String(count))
  const device = await app.page.context().newCDPSession(app.page)
  /** The keyboard is still composing the end of what is sent. */
  async function send(text: string) {
    await expect(input).toBeFocused()
    await input.fill(text.slice(0, -1))
    await device.send('Input.imeSetComposition', { text: text.slice(-1), selectionStart: 1, selectionEnd: 1 })
    await app.doubleTap(app.button('发送'))
  }

  await app.open(`${PAGE}?noteId=1`)
  await expect(app.text(/一头没掉队/)).toBeHidden()
  await expect(app.button(/青禾乳猪教槽料/)).toContainText(/￥168\s*作者买过\s*立即购买/)
  await app.tap('展开')
  await expect(app.text(/一头没掉队/)).toBeVisible()
  await app.tap('关注')
  await expect(app.button('已关注')).toBeVisible()
  await app.tap('分享')
  await app.expectToast('分享成功')
  expect(await app.phone.calls('share')).toMatchObject([
    {
      title: '教槽做对这三步，断奶一周不掉膘',
      href: expect.stringContaining(`noteId=1&sd=${app.account().id}&id=1`),
    },
  ])

  await expectCount(15)
  await app.tap('评论')
  await expect(rows).toHaveCount(10)
  await app.tap(PROMPT)
  await send(' ')
  sandbox.faults.refuse(ADD, '评论太频繁', { times: 1 })
  await send('粥料一天喂几次？')
  await app.expectToast('评论太频繁')
  await expect(input).toHaveValue('粥料一天喂几次？')
  await app.tap('发送')
  await expect(rows.first()).toContainText(/粥料一天喂几次？\s*刚刚/)
  await expectCount(16)

  await app.tap('回复', entry('先拿一两栏试'))
  await input.fill('明天')
  await app.systemBack()
  await app.tap('回复', entry('先拿一两栏试'))
  await expect(input).toHaveValue('明天')
  await expect(input).toHaveAttribute('placeholder', '回复：产房老周')
  await send('明天就试')
  await expect(rows.filter({ hasText: '小场子人手少' })).toContainText(/回复 @产房老周\s*明天就试/)
  await app.tap('点赞', entry('明天就试'))
  await expect(app.button('点赞', entry('明天就试'))).toHaveText('1')
  await expect(app.button('删除', entry('先拿一两栏试'))).toBeHidden()

  await app.tap(PROMPT)
  await send('加个微信细聊')
  await expect(entry('加个微信')).toContainText('审核中')
  await expect(app.button('点赞', entry('加个微信'))).toBeHidden()
  await app.tap('回复', entry('加个微信'))
  await app.expectToast('审核中的评论不能进行回复')
  await expectCount(17)
  expect(sandbox.requests(ADD).map(({ body }) => body)).toEqual([
    { content: '粥料一天喂几次？', noteId: 1, replyId: 0 },
    { content: '粥料一天喂几次？', noteId: 1, replyId: 0 },
    { content: '明天就试', noteId: 1, replyId: 101 },
    { content: '加个微信细聊', noteId: 1, replyId: 0 },
  ])

  // The two new comments have pushed two known ones onto the second page.
  await rows.last().scrollIntoViewIfNeeded()
  await expect(app.popup).toContainText('到底了')
  await expect(rows).toHaveCount(14)

  for (const [text, left] of [
    ['明天就试', 16],
    ['粥料一天喂几次', 15],
  ] as const) {
    await app.tap('删除', entry(text))
    await app.answerDialog()
    await expect(entry(text)).toBeHidden()
    await expectCount(left)
  }
  await expect(rows).toHaveCount(13)
})

test('an author sees why a note is hidden, switches its comments and deletes it', async ({
  app,
  sandbox,
}) => {
  const note = byId(notes(sandbox.world), 4)
  Object.assign(note, {
    authorId: app.account().id,
    auditStatus: 2,
    refusal: '图片含有联系方式',
    otherLikes: 0,
  })
  async function manage(entry: string) {
    await app.tap('管理')
    await app.tap(entry, app.popup)
  }

  await app.open(`${PAGE}?noteId=4`)
  await expect(app.text('图片含有联系方式')).toBeVisible()
  await app.text('暂无评论，快去抢沙发吧~').scrollIntoViewIfNeeded()
  await expect(app.button(/^(分享|关注)$/)).toHaveCount(0)
  await expect(app.button('点赞')).toHaveText('点赞')
  await app.tap('评论')
  await expect(app.field('评论内容')).toHaveAttribute('placeholder', PROMPT)
  await app.systemBack()

  await manage('禁止评论')
  await app.expectToast('禁止成功')
  await app.tap('管理')
  await expect(app.button('开启评论')).toBeVisible()
  await app.tap('关闭', app.popup)
  await app.tap('评论')
  await app.expectToast('该内容禁止评论')

  await manage('删除')
  await expect(app.dialog).toContainText('确定要删除该内容么？')
  await app.answerDialog()
  await app.expectToast('删除成功')
  expect(notes(sandbox.world)).not.toContain(note)
  await app.expectRoute('/mall/pages/discover/discover_user/index')
  await expect(app.text('暂无更多内容~')).toBeVisible()
})

test('a comment sent while the first page loads stays in the list', async ({ app, sandbox }) => {
  const rows = app.popup.getByRole('listitem')
  const release = sandbox.faults.hold('community/note/reply/list/1')
  await app.open(`${PAGE}?noteId=1`)
  await openComments(app)
  await app.tap(PROMPT)
  await app.field('评论内容').fill('粥料一天喂几次？')
  await app.tap('发送')
  await expect(app.button('评论')).toHaveText('16')
  release()
  await expect(rows).toHaveCount(10)
  await expect(rows.first()).toContainText('粥料一天喂几次？')
})

test('the first copy of a note knows what its author has tapped on a second one', async ({
  app,
  sandbox,
}) => {
  byId(notes(sandbox.world), 1).authorId = app.account().id
  const likeOfComment = app.button('点赞', app.screen.getByRole('region', { name: '评论列表' })).first()

  await app.open(`${PAGE}?noteId=1`)
  await likeOfComment.scrollIntoViewIfNeeded()
  const likes = Number(await likeOfComment.textContent())
  await app.tap('王建国')
  await app.expectRoute('/mall/pages/discover/discover_user/index')
  await app.text(/^教槽做对这三步/).click()
  await app.expectRoute(PAGE)
  await likeOfComment.click()
  await expect(likeOfComment).toHaveText(String(likes + 1))
  await app.tap('管理')
  await app.tap('禁止评论', app.popup)
  await app.expectToast('禁止成功')
  await app.systemBack()
  await app.systemBack()

  await expect(likeOfComment).toHaveText(String(likes + 1))
  await app.tap('管理')
  await expect(app.button('开启评论')).toBeVisible()
})
