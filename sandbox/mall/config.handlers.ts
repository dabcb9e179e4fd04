/*
 * Serves the settings that the mall's pages ask for: site details, WeChat and login options, the
 * colour scheme and the bottom navigation. The answers are fixed apart from the caller's
 * membership and the addresses, which come from the world.
 */
import { defineHandlers } from '../core/handlers'
import { iconPicture } from './pictures/addresses'
import { customerOf } from './shop/customers'

/**
 * Each row is a label, a page and an icon. The icon needs an `-outline` twin, which is drawn while
 * the tab is not selected.
 */
const NAVIGATION = [
  ['首页', '/mall/pages/index/index', 'home-variant'],
  ['分类', '/mall/pages/goods_cate/index', 'view-grid'],
  ['逛逛', '/mall/pages/discover_index/index', 'compass'],
  ['购物车', '/mall/pages/order_addcart/order_addcart', 'cart'],
  ['我的', '/mall/pages/user/index', 'account-circle'],
] as const

export default defineHandlers(({ mall }) => {
  // Open to visitors, so the account is checked before its customer record is looked up.
  mall.open.get('index/global/config/info', ({ world, account }) => ({
    siteName: '青禾农资商城',
    paidMemberPriceDisplay: 'all',
    userIsPaidMember: !!account && customerOf(world, account).isPaidMember,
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
  mall.open.get('index/get/bottom/navigation', ({ world }) => ({
    isCustom: 1,
    bottomNavigationList: NAVIGATION.map(([name, link, icon]) => ({
      name,
      link,
      checked: iconPicture(world, icon, '#fe5c2d'),
      unchecked: iconPicture(world, `${icon}-outline`, '#555b66'),
    })),
  }))
  // Accepts the binding and keeps nothing.
  mall.post('retail/store/binding/user/:id', () => {})
})
