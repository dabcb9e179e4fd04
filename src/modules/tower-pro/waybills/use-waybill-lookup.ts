import { farmApi } from '@/network/http/farm-api'
import { useAction } from '@/page-kit'
import { scanCode } from '@/platform'
import { navigateTo, readToOpen, showToast } from '@/runtime'
import { isWaybillNumber } from './waybill'

/** Leads from a typed or scanned number to its waybill, or to its record if it has been assigned. */
export function useWaybillLookup() {
  const lookUp = useAction(async (orderNumber: string) => {
    const result = await readToOpen(farmApi.towerWaybillInfo({ orderNumber }))
    if (!result) return
    if (!result.isOk) showToast(result.msg)
    else if (result.data?.orderUsed)
      await navigateTo('/feed-tower-pro/pages/order-detail/order-detail', { orderNumber })
    else await navigateTo('/feed-tower-pro/pages/order-info/order-info', { data: result })
  })

  async function scan() {
    const text = await scanCode()
    if (text === undefined) return
    if (isWaybillNumber(text)) await lookUp(text)
    else showToast('识别失败')
  }

  return { lookUp, scan }
}
