import { orDash } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPiggy } from '@/network/http/farm-api/production/suckling.types'
import { useRemote, whenReadAgain } from '@/page-kit'
import { findRow } from '@/page-kit/list/find-row'
import { showToast } from '@/runtime'

/**
 * Returns a form's last step before it takes piglets from a litter: `isIt` knows it among those found by the sow's ear
 * number, and `renew` gets it as it is by now. Resolves false, and tells the user, if another number of piglets is left:
 * two keepers may both enter what they did together.
 */
export function useLitterAgain(isIt: (litter: PigPiggy) => boolean, renew: (litter: PigPiggy) => void) {
  let earNumber: string | undefined
  const source = useRemote(
    () =>
      findRow(({ pageNum: page, pageSize: size }) => farmApi.getPiggyList({ page, size, earNumber }), isIt),
    { immediate: false },
  )
  return async (sow: string | undefined, piglets: unknown): Promise<boolean> => {
    earNumber = sow
    if (!(await whenReadAgain(source))) return false
    const litter = source.data!
    renew(litter)
    if (orDash(litter.number) === orDash(piglets)) return true
    showToast(`活仔数已更新为${orDash(litter.number)}头，请确认后再保存`)
    return false
  }
}
