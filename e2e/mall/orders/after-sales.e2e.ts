/*
 * Drives the after-sales pages from the customer's side and checks both what the screen shows and
 * the exact bodies that reach the sandbox. Each test takes a seeded order or refund, sometimes
 * alters it in the world before the page loads, and then walks through the app. Steps that belong
 * to the shop, such as accepting a refund, are done directly on the world between two taps. Most
 * submissions are double-tapped, so the lists of bodies also prove that a second tap sends no
 * duplicate.
 */
import { acceptRefund, refunds } from '../../../sandbox/mall/after-sales/refunds'
import { linesOf } from '../../../sandbox/mall/orders/order-record'
import { expect, test, type App } from '../../support'
import { bodies, pastOrder, radio } from '../purchase-steps'

const DETAILS = '/mall/pages/goods/order_details/index'
const LIST = '/mall/pages/goods/user_return_list/index'
const REQUEST = '/mall/pages/goods/goods_return/index'

const goodsRow = (app: App) => app.screen.locator('button.goods-row').first()

test('one of three pieces is asked back, sent back by express and withdrawn', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 8)
  // Three pieces at 10 in total make the division uneven: the full return offers ￥10.00, and
  // choosing one piece gives 10 / 3, shown as ￥3.33. `Object.assign` changes the world's own line
  // and returns it, so `line` can be checked again at the end.
  const line = Object.assign(linesOf(order)[0]!, { payNum: 3, payPrice: 10 })
  await app.open(DETAILS, { query: { orderNo: order.orderNo } })
  await app.tap('申请退款')
  await app.tap(/退货退款（已收到货）/)
  await expect(app.text('￥10.00')).toBeVisible()
  await app.choose('退货件数', '1')
  await expect(app.text('￥3.33')).toBeVisible()
  await app.choose('退款原因', '与描述不符')
  await app.type('备注说明', '尺寸不对')
  // The upload fails while the connection is cut, and the retry offered in the dialog must succeed
  // without picking the picture again. Reconnecting therefore has to come before 重新上传.
  const reconnect = sandbox.faults.disconnect('upload/image')
  await app.choosePictures(() => app.tap('上传凭证').then(() => app.answerDialog('同意')))
  await expect(app.dialog).toContainText('请求失败')
  reconnect()
  await app.answerDialog('重新上传')
  await expect(app.button('查看图片1')).toBeVisible()

  // With `times: 1` the first application is refused and the next goes through. The form must keep
  // its entries after the refusal, which is why two identical bodies are expected below: one from
  // the refused tap and one from the double tap.
  sandbox.faults.refuse('refund/apply', '商家休息中', { times: 1 })
  await app.tap('申请退款')
  await app.expectToast('商家休息中')
  await app.doubleTap(app.button('申请退款'))
  await app.expectRoute(LIST)
  const request = {
    ...{ num: 1, text: '与描述不符', explain: '尺寸不对', afterSalesType: 2, returnGoodsType: 1 },
    ...{
      orderNo: order.orderNo,
      orderDetailId: String(line.id),
      reasonImage: expect.stringMatching(/^[^,]+$/),
    },
  }
  expect(bodies(sandbox, 'refund/apply')).toEqual([request, request])

  await expect(app.row(line.productName)).toContainText(order.orderNo)
  await app.tap('有1件商品已申请售后', app.row(line.productName))
  await expect(app.rows).toHaveText([/申请退款：3.33.*待审核/])
  const refund = refunds(sandbox.world)[0]!
  // The shop's consent is given in the world, since the customer's app has no button for it. The
  // request then moves from 待审核 to the 处理中 tab, where 退回商品 is offered.
  acceptRefund(sandbox.world, refund)
  await app.tab('处理中').click()
  await app.tap('退回商品')
  await app.choose('物流公司', '中通快递')
  // Submitting before the tracking number is typed must stop at a toast. The single body expected
  // further down shows that this attempt sent nothing.
  await app.tap('提交信息')
  await app.expectToast('请填写物流单号')
  // The blank is typed on purpose: `ZT 7788` has to arrive as `ZT7788`.
  await app.type('物流单号', 'ZT 7788')
  await app.type('联系电话', '13800000001')
  await app.doubleTap(app.button('提交信息'))
  await app.expectRoute(LIST)
  expect(bodies(sandbox, 'refund/returning/goods')).toEqual([
    {
      refundOrderNo: refund.refundOrderNo,
      telephone: '13800000001',
      trackingNumber: 'ZT7788',
      expressName: '中通快递',
    },
  ])

  await app.tab('处理中').click()
  await expect(app.rows).toHaveCount(2)
  await goodsRow(app).click()
  await expect(app.screen).toContainText(/商家待收货.*商家退回地址：.*中通快递.*ZT7788/)
  await app.tap('撤销售后')
  await app.answerDialog()
  await expect(app.text('已撤销')).toBeVisible()
  await app.back()
  // Withdrawing takes the request out of 处理中, from two rows to one, and the line's count of pieces
  // under application returns to 0.
  await expect(app.rows).toHaveCount(1)
  expect(line.applyRefundNum).toBe(0)
})

test('a return at the shop shows its address and sends only the phone', async ({ app, sandbox }) => {
  // Switching this seeded refund to `returnGoodsType` 2 makes the page show the shop's address.
  // The body then carries neither `trackingNumber` nor `expressName`.
  const refund = Object.assign(refunds(sandbox.world)[1]!, { returnGoodsType: 2 })
  await app.open(LIST)
  await app.tab('处理中').click()
  await app.tap('退回商品')
  await expect(app.screen).toContainText(new RegExp(`到店退货地址：.*${refund.merName}`))
  await app.type('联系电话', '13800000001')
  await app.tap('提交信息')
  await app.expectToast('退回商品成功')
  expect(bodies(sandbox, 'refund/returning/goods')).toEqual([
    { refundOrderNo: refund.refundOrderNo, telephone: '13800000001' },
  ])
})

test('group goods are refunded whole, and an unreadable line sends nothing', async ({ app, sandbox }) => {
  const { orderNo } = pastOrder(sandbox, 19)
  // `orderInfo` is JSON cut off in the middle, so it cannot be parsed. The page must answer with a
  // toast, and the single application expected at the end of the test proves that nothing was sent
  // from here.
  await app.open(REQUEST, { handed: { orderNo, orderInfo: '{"payNum":' } })
  await app.tap('申请退款')
  await app.expectToast('暂无可申请售后的商品')

  await app.open(DETAILS, { query: { orderNo } })
  await app.tap('申请退款')
  await app.tap(/仅退款（无需退货）/)
  // The quantity is locked for group goods, so the request covers the whole line, `num: 8`,
  // without the customer choosing a number.
  await expect(app.field('退货件数')).toBeDisabled()
  await app.tap('申请退款')
  await app.expectRoute(LIST)
  expect(bodies(sandbox, 'refund/apply')).toMatchObject([{ num: 8, afterSalesType: 1, returnGoodsType: 0 }])
})

test('two parcels are followed, received and reviewed', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 7)
  const { id, productId, productName } = linesOf(order)[0]!
  await app.open(DETAILS, { query: { orderNo: order.orderNo } })
  await app.tap('发货记录')
  await expect(app.text('当前订单已发2个包裹')).toBeVisible()
  await app.tap(/快递配送/)
  await expect(app.screen).toContainText(/顺丰速运.*SF1402867735512.*快件已到达.*商家已发货/)
  await app.back()
  await app.tap(/商家送货/)
  await expect(app.screen).toContainText(/配送人员\s*刘师傅/)
  await app.back()
  // Going back from a parcel must land on the parcel list and not on the order, because the second
  // parcel was opened from there.
  await app.expectRoute('/mall/pages/goods/order_logistics/index')
  await app.back()
  await app.tap('确认收货')
  await app.answerDialog()
  await app.expectToast('操作成功')

  await app.open('/mall/pages/user/index')
  await app.tap(/待评价/)
  await app.tap('去评价', app.row(productName))
  await radio(app, '2分', app.field('商品质量')).click()
  await radio(app, '5分', app.field('服务态度')).click()
  await app.type('评价内容', '漏了一瓶')
  await app.doubleTap(app.button('立即评价'))
  await app.expectRoute('/mall/pages/goods/evaluation_list/index')
  // Once reviewed, the product has to be gone from the first row of the list the app returns to.
  await expect(app.rows.first()).not.toContainText(productName)
  expect(bodies(sandbox, 'order/reply/product')).toEqual([
    { comment: '漏了一瓶', star: 2, pics: [], orderDetailId: id, orderNo: order.orderNo },
  ])

  await app.open('/mall/pages/goods/goods_comment_list/index', { query: { productId } })
  // The two-star review written above is what the 差评 tab counts and shows.
  await app.tab('差评(1)').click()
  await expect(app.screen.getByRole('article')).toHaveText([/漏了一瓶/])
})

test('a parcel that is not there is not said to need no shipment', async ({ app, sandbox }) => {
  // Order 7 has two parcels, so index 5 points past the end. The page should report missing
  // logistics and must not claim that no shipment is needed.
  await app.open('/mall/pages/goods/send_record/index', {
    query: { orderNo: pastOrder(sandbox, 7).orderNo, index: 5 },
  })
  await expect(app.text('暂无物流信息~')).toBeVisible()
  // The toast is awaited first, because 无需发货 would also be absent while the answer is still on its
  // way.
  await app.open('/mall/pages/goods/send_record/index', { query: { orderNo: 'PT0', index: 0 } })
  await app.expectToast('订单不存在')
  await expect(app.text('无需发货')).toBeHidden()
})
