import { defineHandlers } from '../core/handlers'

export default defineHandlers(({ mall }) => {
  mall.open.get('index/global/config/info', ({ world }) => ({
    siteName: '青禾农资商城',
    paidMemberPriceDisplay: 'all',
    userIsPaidMember: false,
    frontDomain: world.origin,
    imageDomain: `${world.origin}/files`,
  }))
  mall.open.get('wechat/get/public/js/config', () => ({
    appId: 'wx-sandbox',
    timestamp: 1,
    nonceStr: 'sandbox',
    signature: 'sandbox',
  }))
  mall.open.get('login/config', () => ({ routinePhoneVerification: '1,2' }))
  mall.open.get('index/color/config', () => ({ value: '2' }))
  mall.post('retail/store/binding/user/:id', () => {})
})
