import { orDash } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPiggy } from '@/network/http/farm-api/production/suckling.types'
import { useRemote, whenReadAgain } from '@/page-kit'
import { findRow } from '@/page-kit/list/find-row'
import { showToast, writeRefused } from '@/runtime'

/**
 * Returns a form's last step before it takes piglets from a litter: `isIt` knows it among the others, and `renew`
 * gets it as it is by now. Resolves false, and tells the user, if its sow bears another ear number, or if another number
 * of piglets is left: two keepers may both enter what they did together.
 */
export function useLitterAgain(isIt: (litter: PigPiggy) => boolean, renew: (litter: PigPiggy) => void) {
  let known: string | undefined
  const find = (earNumber?: string) =>
    findRow(({ pageNum: page, pageSize: size }) => farmApi.getPiggyList({ page, size, earNumber }), isIt)
  const source = useRemote(
    async () => {
      const found = await find(known)
      // Her ear number may have been corrected since: then she is among all the others.
      return found.isOk && !found.data ? find() : found
    },
    { immediate: false },
  )
  return async (sow: string | undefined, piglets: unknown): Promise<boolean> => {
    known = sow
    if (!(await whenReadAgain(source))) return false
    const litter = source.data!
    renew(litter)
    const news = [
      orDash(litter.earNumber) !== orDash(sow) && `母猪耳号已更新为${litter.earNumber}`,
      orDash(litter.number) !== orDash(piglets) && `活仔数已更新为${orDash(litter.number)}头`,
    ].filter(Boolean)
    if (!news.length) return true
    writeRefused.emit()
    showToast(`${news.join('，')}，请确认后再保存`)
    return false
  }
}
