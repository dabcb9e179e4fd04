import { expect, test } from '../../support'
import type { App } from '../../support/app'

const ADD = 'POST community/note/reply/add'
const PROMPT = '快来说点儿什么吧...'

const current = (app: App) => app.screen.locator('[data-cell][aria-hidden=false]')

async function scrollToCell(app: App, index: number) {
  await app.screen.locator(`[data-cell="${index}"]`).evaluate((cell) => cell.scrollIntoView())
  await expect(current(app)).toHaveAttribute('data-cell', String(index))
}

/** The cells whose videos play, a silent one in brackets. */
const expectPlaying = (app: App, cells: string) =>
  expect
    .poll(() =>
      app.page.locator('[data-cell] video').evaluateAll((videos: HTMLVideoElement[]) =>
        videos
          .filter(({ paused }) => !paused)
          .map(({ muted, parentElement }) =>
            muted ? `(${parentElement?.dataset.cell})` : parentElement?.dataset.cell,
          )
          .join(),
      ),
    )
    .toBe(cells)

async function openFeed(app: App) {
  await app.open('/mall/pages/discover_index/index')
  await app.tap('风机皮带一松，风量少三成')
  await expectPlaying(app, '0')
}

test('the feed loads on as it is swiped, and only the video in view plays', async ({ app, sandbox }) => {
  await openFeed(app)
  const first = await current(app).locator('video').elementHandle()
  for (const index of [1, 2, 3, 4, 5, 6]) await scrollToCell(app, index)
  await expectPlaying(app, '6')
  await expect(app.screen.locator('video')).toHaveCount(3)
  // An iPhone would go on counting it among the few that it plays at a time.
  expect(await first?.getAttribute('src')).toBeNull()
  await current(app)
    .locator('video')
    .evaluate(async (video: HTMLVideoElement) => {
      const ended = new Promise((resolve) => video.addEventListener('ended', resolve, { once: true }))
      // Its end, which may not be known yet.
      video.currentTime = Number.MAX_SAFE_INTEGER
      await ended
    })
  await expectPlaying(app, '6')
  expect(sandbox.requests('community/note/discover/list/recommend/6').map(({ query }) => query.page)).toEqual(
    ['1', '2'],
  )

  await scrollToCell(app, 5)
  await scrollToCell(app, 6)
  await expectPlaying(app, '6')
  await app.tap('暂停')
  await expectPlaying(app, '')
  await app.tap('播放')
  await expectPlaying(app, '6')
  await app.tap('作者主页')
  await expect(app.text(/^ID: /)).toBeVisible()
  await expectPlaying(app, '')
  await app.tap('关注')
  await expect(app.button('已关注')).toBeVisible()
  await app.back()
  await expectPlaying(app, '6')
  await expect(app.button('关注')).toBeHidden()
  await app.phone.lock()
  await expectPlaying(app, '')
  await app.phone.unlock()
  await expectPlaying(app, '6')
})

test('a comment whose answer was lost leaves its writer at his video', async ({ app, sandbox }) => {
  await openFeed(app)
  await scrollToCell(app, 1)
  await app.tap('评论')
  await app.tap(PROMPT)
  await app.field('评论内容').fill('多久换一次皮带？')
  // The mall recommends other videos each time it is asked.
  sandbox.faults.succeed(/list\/recommend/, { list: [] })
  sandbox.faults.loseAnswer(ADD)
  await app.tap('发送')
  await expect(app.text('多久换一次皮带？')).toBeVisible()
  await app.answerDialog('知道了')
  await expect(current(app)).toHaveAttribute('data-cell', '1')
  await expect(app.field('评论内容')).toHaveValue('多久换一次皮带？')
})

test('a viewer follows, likes, shares, discusses and shops without losing the video', async ({
  app,
  sandbox,
}) => {
  const entry = (text: string) => app.popup.getByRole('article').filter({ hasText: text })
  async function send(prompt: string, text: string) {
    await app.tap(prompt)
    await app.field('评论内容').fill(text)
    await app.doubleTap(app.button('发送'))
    await expect(entry(text)).toBeVisible()
  }
  async function expectCount(count: number) {
    await expect(app.popup.getByRole('heading')).toHaveText(`评论 ${count}`)
    await expect(app.button('评论')).toHaveText(String(count))
  }

  await openFeed(app)
  await app.tap('关注')
  await expect(app.button('关注')).toBeHidden()
  await app.doubleTap(app.button('点赞'))
  await expect(app.button('点赞')).toHaveText('432')
  await app.tap('分享')
  await app.expectToast('分享成功')
  expect(await app.phone.calls('share')).toMatchObject([
    { href: expect.stringContaining(`/routineVideo/index?&noteId=6&sd=${app.account().id}`) },
  ])

  await app.tap('评论')
  await expectCount(4)
  await send(PROMPT, '<b>皮带</b>多久换？')
  await send(PROMPT, '加个微信')
  await expect(entry('加个微信')).toContainText('审核中-')
  const me = `回复：${app.account().nickName}`
  await entry('多久换').getByText('多久换').click()
  await expect(app.field('评论内容')).toBeHidden()
  await send(me, '半年')
  await app.tap('回复', entry('半年'))
  await send(me, '记下了')
  await expect(app.row('多久换')).toContainText(/半年.*回复 @.*记下了/s)
  await expectCount(7)
  expect(sandbox.requests(ADD)).toHaveLength(4)

  for (const text of ['记下了', '加个微信']) {
    await app.tap('回复', entry(text))
    await expect(app.button(me)).toBeVisible()
    await app.tap('删除', entry(text))
    await app.answerDialog()
    await expect(app.button(PROMPT)).toBeVisible()
    await expectCount(6)
  }

  await app.tap('回复', entry('半年'))
  await app.systemBack()
  await scrollToCell(app, 1)
  await app.tap('评论')
  await send(PROMPT, '学到了，谢谢')
  expect(sandbox.requests(ADD).at(-1)?.body).toMatchObject({ noteId: 2, replyId: 0 })
  await app.systemBack()

  // The same author again: a second "+" would undo the following.
  await scrollToCell(app, 4)
  await expect(current(app)).toContainText('地面干了')
  await expect(app.button('关注')).toBeHidden()

  await scrollToCell(app, 0)
  await app.tap('提到的宝贝')
  await app.button(/作者买过/, app.popup).click()
  await app.expectRoute('/mall/pages/goods/goods_details/index')
  await expectPlaying(app, '')
  await app.systemBack()
  await expectPlaying(app, '0')
})
