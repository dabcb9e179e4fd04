import { computed, ref, watch } from 'vue'
import { orDash } from '@/common/values'
import { getUserIntegral } from '@/network/http/mall-api/account'
import {
  getHotPointsProductPage,
  getPointsIntervals,
  getPointsProductPage,
} from '@/network/http/mall-api/promotions'
import { onPageReturn, onPageShow, showToast } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { onceRead, onSignedInShow, useMallRemote, usePager, usePromoter } from '../../kit'

export function usePointsMall() {
  const mall = useMallStore()
  const intervals = useMallRemote(getPointsIntervals, { immediate: false })
  const points = useMallRemote(getUserIntegral, { immediate: false })
  const hot = useMallRemote(() => getHotPointsProductPage({ page: 1, limit: 20 }), { immediate: false })

  const current = ref(0)
  const tabs = computed(() => [
    { id: 0, title: '全部' },
    ...(intervals.data ?? []).map(({ id, value }) => ({ id, title: `${orDash(value)}积分` })),
  ])
  const pager = usePager((paging, intervalId) => getPointsProductPage({ intervalId, ...paging }), {
    filter: () => tabs.value[current.value]?.id ?? 0,
  })
  watch(current, pager.restart)

  const loadOwn = () => Promise.all([hot.reload(), points.reload()])
  usePromoter()
  onPageShow(async () => {
    const result = await intervals.reload()
    if (result && !result.isOk) showToast(result.msg)
  })
  onPageReturn(pager.loadMore)
  onSignedInShow(loadOwn)
  watch(
    () => mall.isLogin,
    (isLogin) => isLogin && loadOwn(),
  )

  return {
    tabs,
    current,
    pager,
    hot,
    points,
    /** A guest has none. Those of a customer may not be known. */
    integral: computed(() => (mall.isLogin ? onceRead(points, points.data?.integral ?? 0) : 0)),
    goodList: computed(() => hot.data?.list ?? []),
  }
}
