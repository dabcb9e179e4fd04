import type { Locator } from '@playwright/test'
import { byId } from '../../sandbox/core/helpers'
import { notes } from '../../sandbox/mall/community/notes'
import { expect, test, type App, type Sandbox } from '../support'
import { testLostAnswers } from '../support/lost-answers'
import { openComments } from './community/open-comments'
import { checkbox, PAGES, pastOrder } from './purchase-steps'

const DETAILS = '/mall/pages/goods/order_details/index'

const addPicture = (app: App, button: string) =>
  app.choosePictures(() => app.tap(button).then(() => app.answerDialog('同意')))

testLostAnswers({
  'a delivery address': {
    async fill(app) {
      await app.open('/mall/pages/address/user_address_list/index')
      await app.tap('添加新地址')
      await app.field('姓名').fill('周海')
      await app.field('手机号码').fill('13937701234')
      await app.field('所在地区').click()
      for (const name of ['河南省', '南阳市', '宛城区', '瓦店镇'])
        await app.popup.getByRole('option', { name }).click()
      await app.field('详细地址').fill('东庄猪场')
    },
    request: 'address/add',
    send: '立即保存',
    place: '地址管理',
  },
  'goods for the cart': {
    fill: (app) => app.open(PAGES.goods, { query: { id: 1 } }),
    request: 'cart/add',
    async send(app) {
      await app.tap('加入购物车')
      await app.tap('加入购物车', app.popup)
    },
    place: '购物车',
  },
  'the goods of an order, bought again': {
    fill: (app, sandbox) => app.open(DETAILS, { query: { orderNo: pastOrder(sandbox, 8).orderNo } }),
    request: 'cart/batch/add',
    send: '再次购买',
    place: '购物车',
  },
  'a request for a refund': {
    async fill(app, sandbox) {
      await app.open(DETAILS, { query: { orderNo: pastOrder(sandbox, 8).orderNo } })
      await app.tap('申请退款')
      await app.tap(/^仅退款/)
    },
    request: 'refund/apply',
    send: '申请退款',
    place: '售后列表',
  },
  'a note': {
    async fill(app) {
      await app.open('/mall/pages/discover/discover_release/index')
      await addPicture(app, '添加图片')
      await app.type('标题', '保育舍全进全出')
      await app.tap(/^内容分类/)
      await app.popup.getByRole('radio', { name: '仔猪保育' }).click()
      await app.tap('确定', app.popup)
    },
    request: 'community/note/add',
    send: '发布',
    place: '个人主页',
  },
  'a comment': {
    async fill(app) {
      await app.open('/mall/pages/discover/discover_details/index', { query: { noteId: 1 } })
      await openComments(app)
      await app.tap('快来说点儿什么吧...')
      await app.field('评论内容').fill('粥料一天喂几次？')
    },
    request: 'community/note/reply/add',
    send: '发送',
    place: '评论',
  },
  'an application for a shop': {
    async fill(app) {
      await app.open('/mall/pages/users/settled/index')
      for (const label of ['商户名称', '用户姓名', '验证码']) await app.type(label, '周海')
      await app.choose('商户分类', '饲料营养')
      await checkbox(app, '已阅读并同意').click()
      await addPicture(app, '上传凭证')
    },
    request: 'merchant/settled/apply',
    send: '提交申请',
    place: '申请记录',
  },
})

interface Toggle {
  open(app: App, sandbox: Sandbox): Promise<unknown>
  flip(app: App): Promise<unknown>
  expectMark(app: App, isOn: boolean): Promise<unknown>
  request: RegExp
  /** Asks how the mall has it. */
  question: RegExp
}

const NOTE = '/mall/pages/discover/discover_details/index'

const pressing = (button: (app: App) => Locator): Pick<Toggle, 'flip' | 'expectMark'> => ({
  flip: (app) => button(app).click(),
  expectMark: (app, isOn) => expect(button(app)).toHaveAttribute('aria-pressed', String(isOn)),
})
const following: Pick<Toggle, 'flip' | 'expectMark'> = {
  flip: (app) => app.tap(/^(已关注|关注)$/),
  expectMark: (app, isOn) => expect(app.button(/^(已关注|关注)$/)).toHaveText(isOn ? '已关注' : '关注'),
}

const TOGGLES: Record<string, Toggle> = {
  'liking a comment': {
    ...pressing((app) => app.screen.getByRole('article').getByLabel('点赞').first()),
    open: (app) => app.open(NOTE, { query: { noteId: 1 } }),
    request: /reply\/like/,
    question: /reply\/list/,
  },
  'liking a note': {
    ...pressing((app) => app.screen.locator('.note-bar').getByLabel('点赞')),
    open: (app) => app.open(NOTE, { query: { noteId: 1 } }),
    request: /note\/like/,
    question: /note\/user\/detail/,
  },
  'following an author': {
    ...following,
    open: (app) => app.open(NOTE, { query: { noteId: 1 } }),
    request: /concerned\/author/,
    question: /user\/home\/page/,
  },
  'following a shop': {
    ...following,
    open: (app) => app.open('/mall/pages/merchant/detail/index', { query: { merId: 1 } }),
    request: /collect\/\w+\/merchant/,
    question: /merchant\/detail/,
  },
  'collecting goods': {
    ...pressing((app) => app.button('收藏')),
    open: (app) => app.open(PAGES.goods, { query: { id: 1 } }),
    request: /collect\/\w+\/product/,
    question: /product\/detail/,
  },
  'closing a note’s comments': {
    open(app, { world }) {
      byId(notes(world), 1).authorId = app.account().id
      return app.open(NOTE, { query: { noteId: 1 } })
    },
    async flip(app) {
      await app.tap('管理')
      await app.tap(/^(禁止|开启)评论$/, app.popup)
    },
    async expectMark(app, isOn) {
      await app.tap('管理')
      await expect(app.button(isOn ? '开启评论' : '禁止评论', app.popup)).toBeVisible()
      await app.tap('关闭', app.popup)
    },
    request: /reply\/switch/,
    question: /note\/user\/detail/,
  },
}

for (const [name, { open, flip, expectMark, request, question }] of Object.entries(TOGGLES))
  test(`a toggle shows what the mall has after a lost answer: ${name}`, async ({ app, sandbox }) => {
    await open(app, sandbox)
    await expectMark(app, false)
    sandbox.faults.loseAnswer(request)
    await flip(app)
    await expectMark(app, true)

    sandbox.faults.loseAnswer(request)
    const reconnect = sandbox.faults.disconnect(question)
    await flip(app)
    await app.expectToast('请求失败')
    await expectMark(app, true)
    reconnect()
    await flip(app)
    await expectMark(app, false)
    expect(sandbox.requests(request), 'what was done at the second tap is not undone').toHaveLength(2)
  })
