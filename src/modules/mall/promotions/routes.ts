import { defineRoutes } from '@/runtime'

const flashSale = () => import('./flash-sale/FlashSalePage.vue')

export default defineRoutes([
  { path: 'mall/pages/activity/goods_seckill/index', title: '秒杀列表', page: flashSale },
  {
    path: 'mall/pages/activity/mer-good-seckill/index',
    title: '秒杀列表',
    page: flashSale,
    props: { ofShop: true },
  },
  {
    path: 'mall/pages/activity/goods_group/index',
    title: '拼团活动',
    page: () => import('./groups/GroupList.vue'),
  },
  {
    path: 'mall/pages/activity/status/index',
    title: '拼团活动',
    page: () => import('./groups/GroupStatusPage.vue'),
  },
  {
    path: 'mall/pages/activity/liveBroadcast/index',
    title: '列表',
    page: () => import('./live/LiveRooms.vue'),
  },
  {
    path: 'mall/pages/activity/couponList/index',
    title: '领券中心',
    page: () => import('./coupons/CouponCentre.vue'),
  },
  {
    path: 'mall/pages/activity/points_mall/index',
    title: '积分商城',
    page: () => import('./points/PointsMall.vue'),
  },
  {
    path: 'mall/pages/activity/goods_points/index',
    title: '热门推荐',
    page: () => import('./points/HotPointsGoods.vue'),
  },
  { path: 'mall/pages/activity/small_page/index', page: () => import('./MicroPage.vue') },
])
