/*
 * Serves fixed agreement texts and logs an account off. Each entry of the table becomes its own
 * route, with the heading and numbered clauses joined into HTML when the handlers are set up.
 * Logging off only removes the account's mall tokens.
 */
import { sessions } from '../accounts/sessions'
import { defineHandlers } from '../core/handlers'

// prettier-ignore
const AGREEMENTS: Record<string, [heading: string, ...clauses: string[]]> = {
  aboutusinfo: ['关于青禾农资商城', '青禾农资商城为养殖场提供饲料、动保、设备与技术服务。', '平台商品由厂家或其授权经销商直接供货。'],
  intelligentinfo: ['平台资质', '平台已依法办理营业执照及兽药经营许可证。', '入驻商户的经营资质可在其店铺信息页查看。'],
  merincomminginfo: ['商户入驻须知', '商户应提交真实有效的经营资质。', '商户对所售商品的质量和售后服务负责。'],
  userinfo: ['用户注册须知', '请使用本人手机号注册，并妥善保管账号。', '账号不得转让、出借或用于违法活动。'],
  userprivacyinfo: ['我们如何保护您的信息', '我们仅为下单、配送和售后收集必要的信息。', '未经您同意，我们不会向无关第三方提供您的信息。'],
  platfromruleinfo: ['交易规则', '订单提交后请在限定时间内付款，逾期自动取消。', '处方药须凭执业兽医处方购买。'],
  useraccountcancelinfo: ['重要提醒', '账号注销后无法恢复，请提前备份需要的订单信息。', '注销不影响注销前已产生的权利和义务。'],
  useraccountcancelnoticeinfo: ['注销前请确认', '账号内没有未完成的订单和售后申请。', '账号内的余额、积分、优惠券和会员权益将全部清空。', '收货地址、收藏和历史订单将无法找回。'],
  'coupon/agreement/info': ['优惠券使用说明', '每笔订单可使用一张平台券，每个店铺可使用一张店铺券。', '优惠券过期作废，不可兑现。'],
  'paid/member/agreement/info': ['会员服务说明', '会员在有效期内按会员价购买带有SVIP标识的商品。', '会员服务开通后不支持退款。'],
}

export default defineHandlers(({ mall }) => {
  for (const [key, [heading, ...clauses]] of Object.entries(AGREEMENTS)) {
    const paragraphs = clauses.map((clause, index) => `<p>${index + 1}. ${clause}</p>`)
    // The answer is JSON text rather than an object. The key goes into the path as it stands, so
    // its spelling must match what the app requests.
    mall.open.get(`agreement/${key}`, () =>
      JSON.stringify({ agreement: `<h3>${heading}</h3>${paragraphs.join('<br/>')}` }),
    )
  }

  mall.post('user/logoff', ({ world, account }) => {
    const { mallTokens } = sessions(world)
    // Every token held by this very account object goes, not just the one in use; a Map allows
    // deleting while it is looped over.
    for (const [token, holder] of mallTokens) if (holder === account) mallTokens.delete(token)
  })
})
