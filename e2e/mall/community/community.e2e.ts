import { byId } from '../../../sandbox/core/helpers'
import { fansOf } from '../../../sandbox/mall/community/members'
import { notes } from '../../../sandbox/mall/community/notes'
import { expect, test } from '../../support'

const PAGE = '/mall/pages/discover_index/index'
const DISCOVER = 'community/note/discover/list'
const FOLLOWED = 'community/note/follow/list'

test('categories are swiped, a note is liked, and a followed author’s notes arrive', async ({
  app,
  sandbox,
}) => {
  const asked = () => sandbox.requests(DISCOVER).map(({ query }) => `${query.categoryId}:${query.page}`)
  const feed = app.screen.locator('.slide:not([inert]) .scroll-area__content')
  const cards = feed.getByRole('listitem')
  const like = (title: string) => app.button('点赞', cards.filter({ hasText: title }))

  await app.open(PAGE)
  await expect(cards).toHaveCount(10)
  await expect(like('教槽做对这三步')).toHaveText('1.23w')
  await expect(app.tab('母猪管理')).toBeVisible()

  await app.swipe(feed, { x: -150 })
  await expect(app.tab('母猪管理')).toHaveAttribute('aria-selected', 'true')
  await expect(cards).toHaveCount(5)
  await expect(feed).toContainText('没有了')
  await app.doubleTap(like('一天两次查情'))
  await expect(like('一天两次查情')).toHaveText('2211')
  expect(sandbox.requests('POST community/note/like/7')).toHaveLength(1)

  sandbox.faults.succeed(DISCOVER, { list: [] }, { times: 1 })
  await app.tap('全部分类')
  await app.tap('行情交流', app.screen.getByRole('dialog'))
  await expect(feed).toContainText('暂无内容~')
  await expect(app.tab('行情交流')).toBeInViewport()
  await app.tab('推荐').click()
  await expect(cards).toHaveCount(20)
  expect(asked()).toEqual([':1', '1:1', '7:1', ':2'])

  // Pulling down starts every category afresh.
  await app.swipe(feed, { y: 160 })
  await expect(cards).toHaveCount(10)
  await app.tab('母猪管理').click()
  await expect(like('一天两次查情')).toHaveAttribute('aria-pressed', 'true')
  expect(asked().slice(4)).toEqual([':1', '1:1'])

  await app.tab('关注').click()
  await expect(app.text('暂无更多内容~')).toBeVisible()
  await expect(app.row('产房老周')).toContainText('粉丝 1.23万')
  await expect(app.row('川南养猪姐')).toContainText('粉丝 9999')
  await app.doubleTap(app.button('关注', app.row('产房老周')))
  await expect(app.button('已关注')).toBeVisible()
  expect(sandbox.requests('POST community/concerned/author/901')).toHaveLength(1)
  await app.pullDown()
  await expect(app.row('产房老周')).toHaveCount(3)
  await expect(app.row('一窝16头')).toBeVisible()
  await expect(app.text('为你推荐')).toBeVisible()
})

test('a like given on a note’s page shows in the lists beneath, and a note deleted there leaves them', async ({
  app,
  sandbox,
}) => {
  byId(notes(sandbox.world), 1).authorId = app.account().id
  const card = app.screen
    .locator('.slide:not([inert])')
    .getByRole('listitem')
    .filter({ hasText: '教槽做对这三步' })
  await app.open(PAGE)
  await app.tap(/教槽做对这三步/, card)
  await app.expectRoute('/mall/pages/discover/discover_details/index')
  const heart = app.button('点赞', app.screen.locator('.note-bar'))
  await heart.click()
  await expect(heart).toHaveAttribute('aria-pressed', 'true')
  await app.back()
  await expect(app.button('点赞', card)).toHaveAttribute('aria-pressed', 'true')
  await app.tap('点赞', card)
  await expect(app.button('点赞', card)).toHaveAttribute('aria-pressed', 'false')

  await app.tap(/教槽做对这三步/, card)
  await app.tap('管理')
  await app.tap('删除', app.popup)
  await app.answerDialog()
  await app.expectRoute('/mall/pages/discover/discover_user/index')
  await app.back()
  await expect(app.text('拉猪车这样洗消才算过关')).toBeVisible()
  await expect(card).toHaveCount(0)
})

test('the follow feed asks for each page once, and recommends authors only at its end', async ({
  app,
  sandbox,
}) => {
  for (const author of [901, 902, 903, 904, 905]) fansOf(sandbox.world, author).add(app.account().id)
  sandbox.faults.refuse('community/category/list', '系统繁忙')
  await app.open(PAGE, { query: { sd: 77 } })
  await expect(app.tab(/./)).toHaveText(['关注', '发现', '推荐'])
  await app.tab('关注').click()
  await expect(app.row('教槽做对这三步')).toBeVisible()

  const release = sandbox.faults.hold(FOLLOWED)
  await app.scrollUntil(app.screen.getByRole('status', { name: '加载中' }))
  await app.row('教槽做对这三步').scrollIntoViewIfNeeded()
  await app.screen.getByRole('status', { name: '加载中' }).scrollIntoViewIfNeeded()
  expect(sandbox.requests('community/recommend/author/list')).toEqual([])
  release()
  await expect(app.text('为你推荐')).toBeVisible()
  await expect(app.rows).toHaveCount(15 + 3)
  expect(sandbox.requests(FOLLOWED).map(({ query }) => query.page)).toEqual(['1', '2'])
  expect(sandbox.requests('POST retail/store/binding/user/77')).not.toEqual([])
})

test('a user whom the mall no longer knows is invited to sign in', async ({ app, sandbox }) => {
  sandbox.faults.succeed('login/token/is/exist', false)
  sandbox.faults.refuse('login/sso-login', '登录已失效', { code: 401 })
  await app.open(PAGE)
  await app.tab('关注').click()
  await expect(app.text('登录后可查看关注用户的内容哦~')).toBeVisible()
  await app.tap('立即登录')
  await expect(app.dialog).toContainText('登录以后可体验商城完整功能')
  await app.answerDialog()
  await app.expectRoute('/pages/login/login')
  expect(sandbox.requests(FOLLOWED)).toEqual([])
})

test('the follow feed shows that it waits for the token check, and can be pulled meanwhile', async ({
  app,
  sandbox,
}) => {
  const release = sandbox.faults.hold(/token\/is\/exist/, { times: Infinity })
  await app.open(PAGE)
  await expect(app.row('教槽做对这三步')).toBeVisible()
  await app.tab('关注').click()
  await expect(app.screen.getByRole('status', { name: '加载中' })).toBeVisible()
  expect(sandbox.requests(FOLLOWED)).toEqual([])
  await app.pullDown()
  await expect(app.text('为你推荐')).toBeVisible()
  release()
})
