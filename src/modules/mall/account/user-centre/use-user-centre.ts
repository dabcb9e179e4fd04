import { computed, shallowRef } from 'vue'
import { sameId } from '@/common/values'
import { getOrderCounts, getUserCenterInfo, type UserCentre } from '@/network/http/mall-api/account'
import { getCityList } from '@/network/http/mall-api/addresses'
import { getStaffPosts } from '@/network/http/mall-api/staff'
import { navigateTo, onPageShow, storage, type PagePath, type QueryInput } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'
import { MALL_PAGES, openLink, useMallRemote } from '../../kit'

const silently = () => {}

/** The centre's figures, loaded anew at every show. A failure is silent and leaves the earlier ones. */
export function useUserCentre() {
  const mall = useMallStore()
  const banners = shallowRef<NonNullable<UserCentre['centerBanner']>>([])

  const centre = useMallRemote(getUserCenterInfo, {
    immediate: false,
    onData({ id, isEmployee, centerBanner, ...user }) {
      if (!mall.isLogin) return
      mall.uid = id ?? mall.uid
      mall.isEmployee = !!isEmployee
      mall.keepCentreUser(user)
      // A membership may have begun on another phone, or ended, since the app was started.
      mall.globalData.userIsPaidMember = !!user.isPaidMember
      banners.value = centerBanner ?? banners.value
    },
  })
  const orders = useMallRemote(getOrderCounts, { immediate: false })
  const posts = useMallRemote(getStaffPosts, {
    immediate: false,
    onData(list) {
      if (!mall.isLogin) return
      if (!list.some(({ merId }) => sameId(merId, mall.selectMerId))) mall.selectMerId = ''
      mall.merchantEmployeeList = list
    },
  })

  mall.GetTokenIsExist().catch(silently)
  onPageShow(() => {
    if (mall.isLogin) for (const remote of [centre, orders, posts]) void remote.reload()
    if (!storage.get('cityList')) getCityList().then(({ data }) => storage.set('cityList', data), silently)
  })

  const user = computed((): UserCentre => (mall.isLogin ? (centre.data ?? mall.userInfo) : {}))
  const counts = computed(() => (mall.isLogin && orders.data) || {})
  const offersMembership = computed(() => Number(user.value.paidMemberPaidEntrance) === 1)

  /** Opens a page that needs an account. */
  async function open(url: PagePath, query?: QueryInput) {
    if (!mall.isLogin) await toLogin()
    else if (url !== MALL_PAGES.membership || offersMembership.value) await navigateTo(url, query)
  }

  /** As `open`, for an entry of the service menu, whose links the server gives. */
  const openService = (link: string) =>
    link === MALL_PAGES.membership ? open(link) : mall.isLogin ? openLink(link) : toLogin()

  return {
    centre,
    user,
    counts,
    banners,
    offersMembership,
    open,
    openService,
    openMembership: () => open(MALL_PAGES.membership),
  }
}
