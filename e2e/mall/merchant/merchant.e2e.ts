import QRCode from 'qrcode'
import { OrderStatus, RefundStatus, ShippingType } from '@/common/mall-codes'
import { sessions } from '../../../sandbox/accounts/sessions'
import { byId } from '../../../sandbox/core/helpers'
import { acceptRefund, refunds, requestRefund, sendBack } from '../../../sandbox/mall/after-sales/refunds'
import { linesOf } from '../../../sandbox/mall/orders/order-record'
import { products } from '../../../sandbox/mall/shop/products'
import { expect, test, type App, type Sandbox } from '../../support'
import { drawBarCode } from '../../support/bar-code'
import { simulateCameras } from '../../support/camera'
import { bodies, checkbox, PAGES, pastOrder, radio } from '../purchase-steps'
import { staffSession } from './staff-session'

const admin = (page: string) => `/mall/pages/admin/${page}`
const openAsStaff = (app: App, { world }: Sandbox, page: string, query = {}, merId = 1) =>
  app.open(admin(page), { query, stored: staffSession(world, merId) })
const tabBar = (app: App) => app.screen.getByRole('navigation').getByRole('button')
const lastQuery = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).at(-1)?.query
const WISH = {
  num: 1,
  text: '与描述不符',
  explain: '',
  reasonImage: '',
  afterSalesType: 2,
  returnGoodsType: 1,
}

test('staff of several shops switch between them, and work under the token of the one they see', async ({
  app,
  sandbox,
  page,
}) => {
  await app.open('/mall/pages/user/index')
  await app.tap('商家管理')
  await app.tap(/青禾农资自营店/, app.popup)
  await expect(app.screen).toContainText(/商品统计.*28640\s*累计关注量/)
  await expect(tabBar(app)).toHaveText(['工作台', '订单', '售后', '商品'])

  await app.tap('青禾农资自营店')
  sandbox.faults.refuse(/merchant\/active/, '店铺已停业', { times: 1 })
  await app.tap(/金穗饲料旗舰店/, app.popup)
  await app.expectToast('店铺已停业')
  expect(await app.stored('selectMerId')).toBe(1)
  await app.tap(/金穗饲料旗舰店/, app.popup)
  await expect(app.screen).toContainText(/12345\s*累计关注量/)
  await expect(app.screen).not.toContainText(/商品统计|审核中/)
  await expect(app.button('订单核销')).toHaveCount(0)
  await expect(tabBar(app)).toHaveText(['工作台', '订单'])

  // After a night the mall knows neither the customer nor the staff any more.
  sessions(sandbox.world).mallTokens.clear()
  await app.tap('订单')
  await app.expectRoute(admin('order/index'))
  await expect(app.row('拼团中')).toBeVisible()
  await page.reload()
  await app.row('拼团中').getByRole('button').click()
  await app.expectToast('拼团中无法查看详情')
  expect(sandbox.requests('employee/order/list').at(-1)?.headers['x-mall-token']).toBe(
    await app.stored('MANAGER_STATUS_TOKEN'),
  )
  await app.tap('工作台')
  await app.expectRoute(admin('work/index'))
  await app.back()
  await app.expectRoute('/mall/pages/user/index')
})

test('orders are paged with the filter last applied, and a remark counts only once saved', async ({
  app,
  sandbox,
}) => {
  await openAsStaff(app, sandbox, 'order/index')
  await app.tap('筛选')
  await radio(app, '秒杀订单').click()
  await app.systemBack()
  await app.field('请输入订单号').press('Enter')
  await app.scrollUntil(app.text('我也是有底线的'))
  expect(lastQuery(sandbox, 'employee/order/list')).toMatchObject({ page: '2', type: '' })
  await app.tap('筛选')
  await radio(app, '普通订单').click()
  await radio(app, '近1个月').click()
  await app.tap('确定')
  await app.tab('待核销(2)').click()
  await expect(app.rows).toHaveCount(2)
  expect(lastQuery(sandbox, 'employee/order/list')).toMatchObject({
    status: 'awaitVerification',
    type: '0',
    dateLimit: 'lately30',
  })
  await expect(app.button('筛选')).toHaveAccessibleDescription('已筛选')
  await app.tap('筛选')
  await expect(radio(app, '近1个月')).toBeChecked()
  await app.tap('重置')
  await app.systemBack()
  for (const tab of [/全部/, /待核销/]) await app.tab(tab).click()
  await expect(app.rows).toHaveCount(2)
  expect(lastQuery(sandbox, 'employee/order/list')).toMatchObject({ type: '', dateLimit: '' })
  await expect(app.button('筛选')).not.toHaveAccessibleDescription('已筛选')

  await app.tap('订单备注', app.rows.first())
  await app.tap('确定', app.popup)
  await app.expectToast('请输入备注')
  await app.type('备注', '下午来取')
  sandbox.faults.refuse('order/mark', '系统繁忙', { times: 1 })
  await app.tap('确定', app.popup)
  await app.expectToast('系统繁忙')
  await expect(app.field('备注')).toHaveValue('下午来取')
  await app.tap('取消', app.popup)
  await app.tap('订单备注', app.rows.first())
  await expect(app.field('备注', app.popup)).toHaveValue('')
  await app.type('备注', '明早来取', app.popup)
  await app.tap('确定', app.popup)
  await app.expectToast('备注成功')
  await app.tap(/待核销/, app.rows.first())
  await expect(app.button('明早来取')).toBeVisible()
  await app.tap('小票打印')
  await app.doubleTap(app.button('确认', app.popup))
  await app.expectToast('操作成功')
  expect(sandbox.requests(/printreceipt/)).toHaveLength(1)
})

test('an order goes out in two parcels, whose driver is changed, and the customer sees both', async ({
  app,
  sandbox,
}) => {
  const order = pastOrder(sandbox, 4)
  const [feed, milk] = linesOf(order)
  await openAsStaff(app, sandbox, 'work/index')
  await app.tap(/待发货/)
  const release = sandbox.faults.hold('express/search/page')
  await app.tap('立即发货', app.row(order.orderNo))
  await app.field('分单发货').click()
  await app.tap('确认发货')
  await app.expectToast('请输入快递单号')
  await app.type('快递单号：', 'SF 1001')
  await app.tap('确认发货')
  await app.expectToast('请先选择商品')
  await checkbox(app, feed!.productName).click()
  await app.tap('减少', app.row(feed!.productName))
  await app.field('分单发货').click()
  await app.field('分单发货').click()
  await expect(app.text('共4件')).toBeVisible()
  await app.tap('确认发货')
  await app.expectToast('内容已更新，请再点一次')
  await expect(app.field('快递公司：')).toHaveText('顺丰速运')
  release()
  await app.doubleTap(app.button('确认发货'))

  await app.tap(/部分发货/, app.row(order.orderNo))
  await expect(app.button('更多')).toBeVisible()
  await app.tap('立即发货')
  await app.choose('配送方式：', '商家送货')
  await app.tap('确认发货')
  await app.tap('发货记录')
  expect(bodies(sandbox, 'order/send')).toMatchObject([
    {
      deliveryType: 'express',
      isSplit: true,
      expressCode: 'shunfeng',
      expressNumber: 'SF1001',
      detailList: [{ orderDetailId: feed!.id, num: 4 }],
    },
    {
      deliveryType: 'merchant',
      isSplit: false,
      detailList: [feed, milk].map((line) => ({ orderDetailId: line!.attrValueId, num: 1 })),
    },
  ])

  await app.tap(/顺丰速运：SF1001/)
  await app.tap('收起')
  await expect(app.button('查看更多物流信息')).toBeVisible()
  await app.back()
  await app.tap(/商家送货/)
  await app.tap('编辑')
  await expect(app.field('配送人员：')).toHaveText('刘师傅')
  Object.assign(order.parcels.at(-1)!, { deliveryCarrier: '陈师傅', carrierPhone: '13500000001' })
  await app.tap('确认修改')
  await expect(app.dialog).toContainText('内容已更新：配送人员')
  await app.answerDialog()
  await expect(app.field('配送人员：')).toHaveText('陈师傅')
  await app.choose('配送人员：', '赵师傅')
  const reconnect = sandbox.faults.disconnect('invoice/update')
  await app.tap('确认修改')
  await app.expectToast('请求失败')
  await expect(app.waiting).toBeHidden()
  reconnect()
  await app.tap('确认修改')
  await app.expectRoute(admin('logistics/record'))
  await expect(app.screen).toContainText(/商家送货.*赵师傅.*15937712208/)

  await app.open('/mall/pages/goods/order_logistics/index', { query: { orderNo: order.orderNo } })
  await expect(app.rows).toHaveText([/SF1001.*共4件/, /商家送货\s*赵师傅.*共2件/])
})

test('the scanner takes a label’s bar code for the tracking number, and not its QR code', async ({
  app,
  sandbox,
}) => {
  await app.phone.set({ realCamera: true })
  await openAsStaff(app, sandbox, 'order/send', { orderNo: pastOrder(sandbox, 4).orderNo })
  const { show } = await simulateCameras(app)
  await app.tap('扫描快递单号')
  await app.answerDialog('同意')
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), app.tap('相册')])
  const buffer = await QRCode.toBuffer('https://courier.test/SF1234567890123')
  await chooser.setFiles({ name: 'label.png', mimeType: 'image/png', buffer })
  await app.expectToast('未识别到条码')
  await show(await drawBarCode('SF1234567890123'))
  await expect(app.field('快递单号：')).toHaveValue('SF1234567890123')
})

test('a waybill takes the template of the chosen firm, and virtual goods need nothing', async ({
  app,
  sandbox,
}) => {
  await openAsStaff(app, sandbox, 'order/send', { orderNo: pastOrder(sandbox, 28).orderNo })
  await app.choose('发货类型：', '电子面单')
  await app.choose('快递公司：', '中通快递')
  await expect(app.field('电子面单：')).toHaveText('中通快递一联单')
  await app.tap('确认发货')
  await app.expectToast('操作成功')

  await openAsStaff(app, sandbox, 'order/detail', { orderNo: pastOrder(sandbox, 33).orderNo }, 6)
  await app.tap('立即发货')
  await app.type('发货备注：', '课程已开通')
  await app.tap('确认发货')
  await app.tap('发货记录')
  await expect(app.screen).toContainText(/虚拟发货.*发货备注\s*课程已开通/)
  expect(bodies(sandbox, 'order/send')).toMatchObject([
    { expressRecordType: 2, expressTempId: 'zhongtong-1', toName: '青禾仓库' },
    { expressRecordType: 1, deliveryType: 'noNeed' },
  ])
})

test('a return holds up shipping until it is audited, sent back and received', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 4)
  const refund = requestRefund(sandbox.world, order, linesOf(order)[0]!, WISH)
  const { refundOrderNo } = refund
  await openAsStaff(app, sandbox, 'order/index', { type: 'notShipped' })
  await app.tap('立即发货', app.row(order.orderNo))
  await app.expectToast('请处理售后，再操作')

  await app.tap('售后')
  await app.tap('退款审核', app.row(refundOrderNo))
  await app.tap('确定', app.popup)
  await app.expectToast('请选择退货地址')
  await radio(app, '青禾郑州仓').click()
  const answer = sandbox.faults.hold('order/audit')
  await app.doubleTap(app.button('确定', app.popup))
  await app.systemBack()
  answer()
  await expect(app.row(refundOrderNo)).toContainText('用户退货')
  expect(bodies(sandbox, 'order/audit')).toEqual([{ refundOrderNo, auditType: 'success', merAddressId: 2 }])

  sendBack(refund, {
    refundOrderNo,
    telephone: '13800000001',
    trackingNumber: 'ZT1',
    expressName: '中通快递',
  })
  await app.tap(/售后单号/, app.row(refundOrderNo))
  await app.expectRoute(admin('refundOrderDetail/index'))
  await expect(app.screen).toContainText(refund.createTime)
  await app.tap('确认收货')
  await app.tap('确定', app.popup)
  await expect(app.row(refundOrderNo)).toContainText('已退款')

  const withdrawn = byId(refunds(sandbox.world), 7)
  await app.tap('退款审核', app.row(withdrawn.refundOrderNo))
  withdrawn.refundStatus = RefundStatus.Revoked
  await radio(app, '青禾郑州仓').click()
  await app.tap('确定', app.popup)
  await app.expectToast('售后状态已变更，请刷新后重试')
  await app.tap('取消', app.popup)
  await expect(app.row(withdrawn.refundOrderNo)).toContainText('已撤销')

  const other = byId(refunds(sandbox.world), 6)
  await app.tap('退款审核', app.row(other.refundOrderNo))
  await radio(app, '拒绝退款').click()
  await app.tap('确定', app.popup)
  await app.expectToast('请输入拒绝理由')
  await app.type('拒绝原因', '已拆封')
  await app.tap('确定', app.popup)
  await app.tap(/商家拒绝/, app.row(other.refundOrderNo))
  await expect(app.text('已拆封')).toBeVisible()

  await app.open('/mall/pages/goods/refund_details/index', { query: { refundOrderNo } })
  await expect(app.screen).toContainText(/已退款 156元.*青禾郑州仓/)
})

test('a pick-up code is looked up and written off once', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 29)
  const verifyCode = order.merchantOrderList[0]!.verifyCode!
  await openAsStaff(app, sandbox, 'work/index')
  await app.tap('订单核销')
  await app.tab('手动输入').click()
  await app.type('请输入核销码', '123')
  const reconnect = sandbox.faults.disconnect('get/verification')
  await app.tap('搜索')
  await app.expectToast('请求失败')
  reconnect()
  sessions(sandbox.world).mallTokens.clear()
  const reopen = sandbox.faults.refuse('login/sso-login', '商城维护中')
  await app.tap('搜索')
  await app.expectToast('商城维护中')
  reopen()
  await app.tap('搜索')
  await expect(app.text('暂无待核销订单')).toBeVisible()

  await openAsStaff(app, sandbox, 'cancel/list', { verifyCode, info: { orderNo: 'FORGED', totalNum: 1 } })
  await expect(app.text(`订单号：${order.orderNo}`)).toBeVisible()

  await openAsStaff(app, sandbox, 'order/detail', { orderNo: order.orderNo })
  await app.drum(app.button('立即核销'), 600, 250)
  await app.expectRoute(admin('cancel/list'))

  await openAsStaff(app, sandbox, 'cancel/index', { auth: 3, code: verifyCode })
  await app.expectRoute(admin('cancel/list'))
  await app.back()
  await app.tab('手动输入').click()
  await app.tap('搜索')
  await app.doubleTap(app.button('确认核销'))
  await expect(app.text('订单已全部核销')).toBeVisible()
  expect(bodies(sandbox, 'order/verification')).toEqual([{ verifyCode }])
  await app.tap('订单详情')
  await expect(app.text('已收货')).toBeVisible()
})

test('a shop sends its part of an order whose other part is picked up', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 6)
  order.merchantOrderList[0]!.shippingType = ShippingType.Delivery
  await openAsStaff(app, sandbox, 'order/send', { orderNo: order.orderNo })
  await app.type('快递单号：', 'SF2901')
  await app.tap('确认发货')
  await app.expectToast('操作成功')
  expect(order).toMatchObject({ status: OrderStatus.AwaitingPickUp, parcels: [{ totalNum: 6 }] })
})

test('one piece is refunded directly, and the form does not stay behind', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 4)
  const milk = linesOf(order)[1]!
  await openAsStaff(app, sandbox, 'order/detail', { orderNo: order.orderNo })
  await app.drum(app.button('直接退款'), 250, 250, 250, 250)
  await radio(app, '分单退款').click()
  await checkbox(app, milk.productName).click()
  await expect(app.field('预计退款')).toHaveText(`￥${Number(milk.payPrice).toFixed(2)}`)
  await app.doubleTap(app.button('确认(1)'))
  await expect(app.tab('已完成')).toHaveAttribute('aria-selected', 'true')
  await app.back()
  await expect(app.text('1件已退款')).toBeVisible()
  expect(bodies(sandbox, 'direct/refund')).toEqual([
    { orderNo: order.orderNo, returnType: 2, detailList: [{ orderDetailId: milk.id, num: 1 }] },
  ])
})

test('what a colleague has refunded is not paid back again, sent or handed over', async ({
  app,
  sandbox,
}) => {
  const { world } = sandbox
  const CHANGED = '内容已更新，请再点一次'
  const refundOne = (order: ReturnType<typeof pastOrder>) => {
    const wish = { ...WISH, afterSalesType: 1, returnGoodsType: 0 }
    acceptRefund(world, requestRefund(world, order, linesOf(order)[0]!, wish))
  }
  const order = pastOrder(sandbox, 4)
  const [feed] = linesOf(order)
  await openAsStaff(app, sandbox, 'refund/index', { orderNo: order.orderNo })
  await radio(app, '分单退款').click()
  await checkbox(app, feed!.productName).click()
  refundOne(order)
  await app.tap('确认(5)')
  await app.expectToast(CHANGED)
  await expect(app.row(feed!.productName)).toContainText('1件已退 4件可退')
  await radio(app, '整单退款').click()
  sandbox.faults.refuse('detail/list', '系统繁忙', { times: 1 })
  await app.tap('确认')
  await app.expectToast('操作未提交：系统繁忙')

  await openAsStaff(app, sandbox, 'order/send', { orderNo: order.orderNo })
  await app.choose('配送方式：', '无需发货')
  await expect(app.text('共5件')).toBeVisible()
  refundOne(order)
  await app.tap('确认发货')
  await app.expectToast(CHANGED)
  await expect(app.text('共4件')).toBeVisible()

  const pickUp = pastOrder(sandbox, 29)
  Object.assign(linesOf(pickUp)[0]!, { payNum: 3 })
  await openAsStaff(app, sandbox, 'order/detail', { orderNo: pickUp.orderNo })
  await app.tap('立即核销')
  await expect(app.text('核销：3')).toBeVisible()
  refundOne(pickUp)
  await app.tap('确认核销')
  await app.expectToast(CHANGED)
  await expect(app.text('核销：2')).toBeVisible()
  refundOne(pickUp)
  await app.phone.lock()
  await app.phone.unlock()
  await expect(app.text('核销：1')).toBeVisible()

  await openAsStaff(app, sandbox, 'refund/index', { orderNo: order.orderNo })
  await expect(app.button('确认')).toBeVisible()
  for (const line of linesOf(order)) line.refundNum = line.payNum
  await app.tap('确认')
  await app.expectToast(CHANGED)
  await app.tap('确认')
  await app.expectToast('该订单已全部退款')

  await openAsStaff(app, sandbox, 'order/send', { orderNo: order.orderNo })
  await app.choose('配送方式：', '无需发货')
  await app.tap('确认发货')
  await app.expectToast('没有待发货的商品')
  expect(sandbox.requests(/direct\/refund|order\/send|order\/verification/)).toEqual([])
})

test('a refund or a parcel whose answer is lost cannot be sent again unawares', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 4)
  const feed = linesOf(order)[0]!
  async function sendUnanswered(path: string, button: string) {
    await checkbox(app, feed.productName).click()
    await app.tap('减少', app.row(feed.productName))
    sandbox.faults.loseAnswer(path)
    await app.tap(button)
    await expect(app.dialog).toContainText('本次操作可能已经成功')
    await app.answerDialog('知道了')
    await expect(checkbox(app, feed.productName)).not.toBeChecked()
  }
  await openAsStaff(app, sandbox, 'refund/index', { orderNo: order.orderNo })
  await radio(app, '分单退款').click()
  await sendUnanswered('direct/refund', '确认(4)')
  await expect(app.row(feed.productName)).toContainText('4件已退 1件可退')
  // The mall may still be carrying it out, so a page that is opened anew asks as well.
  await openAsStaff(app, sandbox, 'refund/index', { orderNo: order.orderNo })
  await app.tap('确认')
  await expect(app.dialog).toContainText('上次“立即退款”未收到处理结果')
  await app.answerDialog('取消')
  expect(sandbox.requests('direct/refund')).toHaveLength(1)

  feed.payNum += 2
  await openAsStaff(app, sandbox, 'order/send', { orderNo: order.orderNo })
  await app.choose('配送方式：', '无需发货')
  await app.field('分单发货').click()
  await sendUnanswered('order/send', '确认发货')
  await expect(app.row(feed.productName)).toContainText('2件已发 4件已退')
})

test('a piece that is refunded at the counter is not handed over', async ({ app, sandbox }) => {
  const order = pastOrder(sandbox, 29)
  const line = Object.assign(linesOf(order)[0]!, { payNum: 3 })
  requestRefund(sandbox.world, order, line, { ...WISH, afterSalesType: 1, returnGoodsType: 0 })
  await openAsStaff(app, sandbox, 'order/detail', { orderNo: order.orderNo })
  await app.tap('立即核销')
  await expect(app.text('核销：3')).toBeVisible()
  await app.tap(/该订单存在处理中售后/)
  await app.tap('退款审核')
  await app.tap('确定', app.popup)
  await app.expectToast('审核成功')
  await app.back()
  await expect(app.screen).toContainText(/核销：2.*1件已退款/)
  await expect(app.button(/该订单存在处理中售后/)).toBeHidden()
})

test('a second tap on 下架 does not take the next goods off sale', async ({ app, sandbox }) => {
  await openAsStaff(app, sandbox, 'goods/index')
  const button = app.button('下架', app.rows.first())
  await expect(button).not.toHaveAttribute('aria-disabled')
  await app.drum(button, 600)
  await expect(app.tab('仓库中(3)')).toBeVisible()
  expect(sandbox.requests(/product\/down/)).toHaveLength(1)
})

test('goods are taken off sale, repriced in a batch and put back for customers to see', async ({
  app,
  sandbox,
}) => {
  const boots = byId(products(sandbox.world), 18)
  await openAsStaff(app, sandbox, 'goods/index')
  await app.tap('批量操作')
  await app.tap('批量下架')
  await app.expectToast('请选择商品')
  await checkbox(app, boots.name).click()
  await app.tap('批量下架')
  await app.tab('仓库中(3)').click()
  await app.tap('取消')
  await app.tap('价格库存', app.row(boots.name))

  await app.field('售价').first().fill('50')
  await app.tap('批量操作')
  await checkbox(app, '全选').click()
  await app.tap('批量修改')
  await app.tap('确定', app.popup)
  await app.expectToast('修改类容至少填写一项')
  await app.type('售价', '43.5', app.popup)
  await app.tap('确定', app.popup)
  await app.tap('批量操作')
  await checkbox(app, '43').click()
  await app.tap('批量修改')
  await app.type('售价', '48', app.popup)
  await app.tap('确定', app.popup)
  const reconnect = sandbox.faults.disconnect('anytime/edit')
  await app.tap('保存')
  await app.expectToast(/请求失败/)
  await expect(app.field('售价').first()).toHaveValue('43.5')
  reconnect()
  await app.tap('保存')
  await app.tapDeliberate('上架', app.row(boots.name))
  await app.expectToast('上架成功')
  expect(bodies(sandbox, 'anytime/edit')[1]).toMatchObject({
    attrValue: [43.5, 43.5, 48].map((price, index) => ({ id: boots.skus[index]!.id, price, vipPrice: 0 })),
  })

  await app.tab('回收站(1)').click()
  await app.tap('恢复商品')
  sandbox.faults.refuse(/product\/restore/, '商品已锁定', { times: 1 })
  await app.tap('确认', app.popup)
  await app.expectToast('商品已锁定')
  await app.tap('确认', app.popup)
  await expect(app.text('暂无商品～')).toBeVisible()
  await app.tab('待提审(2)').click()
  await app.tap('筛选')
  await radio(app, '配合饲料').click()
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveText([/仔猪代乳粉/])

  await app.open(PAGES.goods, { query: { id: boots.id } })
  await expect(app.screen).toContainText('43.5')
})

test('new prices leave the stock that customers have left, and a typed stock is checked against theirs', async ({
  app,
  sandbox,
}) => {
  const goods = products(sandbox.world).find(({ merId, isPaidMember }) => merId === 1 && isPaidMember)!
  const sku = Object.assign(goods.skus[0]!, { price: 50, vipPrice: 47, stock: 20 })
  const open = () => openAsStaff(app, sandbox, 'goods/specs', { id: goods.id })
  const sent = () => bodies(sandbox, 'anytime/edit').map(({ attrValue }) => (attrValue as unknown[])[0])

  await open()
  // A call in the middle of the price changes nothing yet.
  await app.field('售价').first().fill('4')
  await app.phone.lock()
  await app.phone.unlock()
  // Nor does a slip that is put right, even if the members' discount was ended meanwhile.
  for (const [name, price, memberPrice] of [
    ['售价', '0', '0.01'],
    ['售价', '50', '47'],
    ['售价', '5', '4.99'],
    ['会员价', '', '5'],
    ['售价', '50', '50'],
  ] as const) {
    await app.field(name).first().fill(price)
    await app.field(name).first().blur()
    await expect(app.field('会员价').first()).toHaveValue(memberPrice)
  }
  await app.tap('批量操作')
  await checkbox(app, '全选').click()
  await app.tap('批量修改')
  await app.type('售价', '4.5', app.popup)
  await app.type('会员价', '45', app.popup)
  await app.tap('确定', app.popup)
  await app.field('售价').first().fill('50')
  await app.field('售价').first().blur()
  await expect(app.field('会员价').first()).toHaveValue('45')
  await app.field('售价').first().fill('40')
  sku.stock = 15
  // Safari leaves the focus in the field.
  await app
    .button('保存')
    .evaluate((button) => button.addEventListener('mousedown', (event) => event.preventDefault()))
  await app.tap('保存')
  await app.expectToast('操作成功，会员价已随售价降低')
  expect(sent()).toMatchObject([{ price: 40, vipPrice: 39.99, stock: 15 }])

  await open()
  await app.type('库存', '15', app.screen.locator('.card').first())
  sku.stock = 12
  const recover = sandbox.faults.refuse(/product\/info/, '服务繁忙')
  await app.tap('保存')
  await app.expectToast('操作未提交：服务繁忙')
  recover()
  await app.tap('保存')
  await expect(app.dialog).toContainText('库存（12）')
  expect(sent()).toHaveLength(1)
  await app.answerDialog()
  await app.tap('保存')
  await expect.poll(() => sent()[1]).toMatchObject({ price: 40, stock: 15 })
})
