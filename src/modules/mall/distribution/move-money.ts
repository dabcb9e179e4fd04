import { computed } from 'vue'
import type { MallAnswer } from '@/network/http/mall-client'
import { submit, titleBeneath, whenFresh, type Remote } from '@/page-kit'
import { useMallStore } from '@/store/mall'

/** Withdrawals or transfers, for a page that shows these `figures`. They can be checked in the page `checkIn`. */
export function useMoveMoney(checkIn: string, ...figures: Remote<unknown>[]) {
  const mall = useMallStore()

  /** `submit`, after which the figures are read again whatever came of it. */
  async function moveMoney(send: () => Promise<MallAnswer>) {
    for (const figure of figures)
      if (figure.status !== 'idle' && !(await whenFresh(figure, () => figure.data))) return false
    const answer = await submit(send, '提交中', {
      what: titleBeneath() ?? '提交',
      to: mall.uid,
      checkIn,
    })
    for (const figure of figures) void figure.reload()
    return !!answer
  }

  /** The page's `source`, which tells when its figures may be from before the money moved. */
  const outdated = computed(() => {
    const old = figures.filter(({ status, outdated }) => outdated && status === 'content')
    return old[0] && { ...old[0], reload: () => Promise.all(old.map((figure) => figure.reload())) }
  })

  return { moveMoney, outdated }
}
