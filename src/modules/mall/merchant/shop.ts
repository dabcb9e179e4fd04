// The shop that the workbench works on.
import { sameId } from '@/common/values'
import { activateEmployeeMerchant, staffTokenOf, type StaffPost } from '@/network/http/mall-api/staff'
import { showError, showToast, storage } from '@/runtime'
import { useMallStore } from '@/store/mall'

const WAYBILL_SWITCH = 'electrPrintingSwitch'
let lastTurn = 0

/** Makes this the workbench's shop, or toasts why not. Shop, roles and token change together or not at all. */
export async function activateShop({ merId, role }: StaffPost): Promise<boolean> {
  const mall = useMallStore()
  const [turn, askedBy] = [++lastTurn, mall.uid]
  const answer = await activateEmployeeMerchant(merId).catch(showError)
  if (!answer || turn !== lastTurn || !sameId(askedBy, mall.uid)) return false
  const { data } = answer
  if (!data) {
    showToast('系统错误')
    return false
  }
  mall.managerToken = staffTokenOf(data)
  mall.selectMerId = merId
  mall.selectMerchantRole = role ?? ''
  storage.set(WAYBILL_SWITCH, typeof data === 'string' ? 0 : (data.electrPrintingSwitch ?? 0))
  return true
}

export const hasRole = (code: string) => useMallStore().selectMerchantRole.split(',').includes(code)

export const printsWaybills = () => Number(storage.get(WAYBILL_SWITCH)) === 1
