import { PASSWORD } from '../../../sandbox/accounts/directory'
import { purseOf } from '../../../sandbox/mall/distribution/purses'
import { expect, test } from '../../support'
import { readCode } from '../../support/read-code'
import { signInByPassword } from '../../support/sign-on'
import { bodies } from '../purchase-steps'

const MY_PROMOTION = '/mall/pages/users/user_spread_user/index'

test('a promoter moves all his commission into the balance', async ({ app, sandbox }) => {
  await app.open('/mall/pages/user/index')
  await app.tap('我的推广')
  await expect(app.text('368.2')).toBeVisible()
  await app.tap('转入')
  await app.tap('全部转入')
  await app.tap('立即转入')
  await app.doubleTap(app.button('确定', app.dialog))
  await app.expectRoute(MY_PROMOTION)
  await expect(app.text('0')).toBeVisible()
  expect(bodies(sandbox, 'retail/store/brokerage/to/yue')).toEqual([{ price: 368.2 }])
  await app.tap('佣金记录')
  await expect(app.rows.first()).toHaveText(/佣金转入余额.*-368\.20/)

  await app.open('/mall/pages/users/user_money/index')
  await expect(app.text('5368.20')).toBeVisible()
  await app.tap('余额记录')
  await expect(app.rows.first()).toHaveText(/\+368\.20.*佣金转入余额/)

  await app.open('/mall/pages/users/user_spread_brokerage_out/index', { query: { brokeragePrice: 9999 } })
  await expect(app.screen).toContainText('当前佣金为￥0,')
})

test('commissions that were released together all stand, on whichever page they come', async ({
  app,
  sandbox,
}) => {
  const { entries } = purseOf(sandbox.world, app.account('demo'), 'promoter')
  entries.fill(entries[0]!)
  await app.open('/mall/pages/users/user_spread_money/index', { query: { type: 2 } })
  await app.rows.last().scrollIntoViewIfNeeded()
  await expect(app.rows).toHaveCount(entries.length)
})

test('a withdrawal to WeChat needs the collection code, and is kept when refused', async ({
  app,
  sandbox,
}) => {
  await app.open(MY_PROMOTION)
  const config = 'retail/store/user/closing/config'
  sandbox.faults.refuse(config, '服务繁忙', { times: 1 })
  await Promise.all([app.page.waitForResponse(/closing\/config/), app.tap('提现')])
  const release = sandbox.faults.hold(config)
  await app.field('银行').click()
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  release()
  await expect(app.waiting).toBeHidden()
  await expect(app.popup).toBeHidden()

  sandbox.faults.refuse(config, '服务繁忙', { times: 1 })
  await Promise.all([app.page.waitForResponse(/closing\/config/), app.tap('提现')])
  await app.type('卡号', '6217')
  await app.choose('银行', '农村信用社')
  await app.tab('微信').click()
  await expect(app.field('账号')).toHaveValue('')
  await app.tab('银行卡').click()
  await expect(app.field('卡号')).toHaveValue('6217')
  await app.tab('微信').click()
  await app.tap('结算申请')
  await app.expectToast('请填写微信号')
  await app.type('账号', 'wjg80')
  await app.type('姓名', '王建国')
  // Too long for WeChat, but not for a bank.
  await app.type('结算', '1000.5')
  await app.tab('银行卡').click()
  await expect(app.field('结算')).not.toHaveAttribute('aria-invalid')
  await app.tab('微信').click()
  await app.type('结算', '400')
  await app.tap('结算申请')
  await app.expectToast('请填写微信收款码')
  await app.choosePictures(() => app.tap('上传图片').then(() => app.answerDialog('同意')))
  await expect(app.button('上传图片')).toBeHidden()
  await app.tap('结算申请')
  await app.expectToast('佣金不足')
  await app.type('结算', '60.5')
  await app.doubleTap(app.button('结算申请'))
  await expect(app.text('307.7')).toBeVisible()
  expect(bodies(sandbox, 'retail/store/user/closing/apply').slice(1)).toEqual([
    {
      type: 'wechat',
      wechatNo: 'wjg80',
      realName: '王建国',
      paymentCode: expect.stringContaining('/files/'),
      closingPrice: '60.5',
    },
  ])
  await app.tap('结算记录')
  await expect(app.rows.first()).toHaveText(/待审核.*60\.50/)
})

test('the poster on show is saved only when finished, with the code of its family', async ({
  app,
  sandbox,
}) => {
  const saved = async (count: number) => {
    await expect.poll(() => app.phone.calls('saveToAlbum')).toHaveLength(count)
    return String((await app.phone.calls('saveToAlbum')).at(-1))
  }
  await app.open(MY_PROMOTION)
  await app.tap('推广名片')
  const poster = app.screen.getByRole('img', { name: '推广海报' })
  await expect(poster).toHaveAttribute('src', /^data:image\/jpeg/)
  const arrive = sandbox.faults.hold('qrcode/url/to/base64')
  await app.swipe(poster, { x: -150 })
  await app.tap('保存海报')
  await expect(app.waiting).toBeVisible()
  arrive()
  const picture = await saved(1)
  expect(bodies(sandbox, 'qrcode/url/to/base64').at(-1)?.url).toMatch(/posters\/1$/)
  await expect(poster).toHaveAttribute('src', picture)
  expect((await readCode(picture))?.text).toBe(`${sandbox.url}/#?spreadId=1&key=spreadId`)

  await app.open('/mall/pages/users/services/user_qrcode')
  await app.tap('保存海报')
  expect((await readCode(await saved(1)))?.text).toBe(`${sandbox.url}/#?serviceUid=1&key=serviceUid`)
})

test("a poster's link names the inviter at the sign-in, and leads on to the home page", async ({
  app,
  sandbox,
  page,
}) => {
  await page.goto(`${sandbox.url}/#?spreadId=2&key=spreadId`)
  await signInByPassword(app, 'demo', PASSWORD)
  await app.expectRoute('/pages/index/index')
  expect(bodies(sandbox, '/sso/user/login')).toMatchObject([{ spreadId: '2' }])
})

test('the team is searched and sorted, and a ranking shows its own period', async ({ app, sandbox }) => {
  const lastQuery = () => sandbox.requests('spread/people/list').at(-1)?.query
  await app.open(MY_PROMOTION)
  await app.tap('推广人统计')
  await app.type('点击搜索会员名称', '老张')
  await app.tap('金额排序')
  await expect(app.rows).toHaveCount(4)
  expect(lastQuery()).toMatchObject({
    keyword: encodeURIComponent('老张'),
    sortKey: 'numberCount',
    isAsc: 'DESC',
  })
  await app.tab('二级(6)').click()
  await expect(app.rows).toHaveCount(6)
  expect(lastQuery()).toMatchObject({ grade: '1', keyword: '', sortKey: 'numberCount', isAsc: '' })

  await app.open('/mall/pages/users/commission_rank/index')
  await expect(app.text('5 名')).toBeVisible()
  sandbox.faults.succeed('retail/store/brokerage/rank', [])
  await app.tab('月排行').click()
  await expect(app.text('您目前暂无排名')).toBeVisible()
})
