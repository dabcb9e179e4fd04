import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigPiggy } from '@/network/http/farm-api/production/suckling.types'
import { useRemote, whenReadAgain } from '@/page-kit'
import { findRow } from '@/page-kit/list/find-row'
import { showToast } from '@/runtime'

/**
 * Returns a form's last step before it takes piglets from a litter: `renew` gets the litter as it is by now. Resolves
 * false, and tells the user, if another number of piglets is left: two keepers may both enter what they did together.
 */
export function useLitterAgain(renew: (litter: PigPiggy) => void) {
  let earNumber: string | undefined
  const source = useRemote(
    () =>
      findRow(
        ({ pageNum: page, pageSize: size }) => farmApi.getPiggyList({ page, size, earNumber }),
        (litter) => litter.earNumber === earNumber,
      ),
    { immediate: false },
  )
  return async (sow: string | undefined, piglets: unknown): Promise<boolean> => {
    earNumber = sow
    if (!(await whenReadAgain(source))) return false
    const litter = source.data!
    renew(litter)
    if (sameId(litter.number, piglets)) return true
    showToast(`活仔数已更新为${litter.number}头，请确认后再保存`)
    return false
  }
}
