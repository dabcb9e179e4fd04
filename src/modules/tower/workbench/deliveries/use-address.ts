import { ref } from 'vue'
import { errorText } from '@/common/values'
import { reverseGeocode } from '@/network/http/map-client'
import { useLatest } from '@/page-kit'
import { applyPower, LocationFailure, requestLocation } from '@/platform'
import { onPageShow, showConfirm, showNotice } from '@/runtime'

/** The platform is sent this, too, when the address could not be had. */
export const UNKNOWN_ADDRESS = '--'

export const explainLocation = () =>
  showConfirm('提示', '我们会手机你的位置用于检测你的到场时间，提前开启设备扫描功能。')

/** Where the phone is, read each time the page shows. */
export function useAddress() {
  const address = ref(UNKNOWN_ADDRESS)
  const nextTurn = useLatest()

  async function readAddress() {
    const isCurrent = nextTurn()
    if (!(await applyPower('location'))) return
    try {
      const found = await reverseGeocode(await requestLocation())
      if (isCurrent()) address.value = found
    } catch (error) {
      if (!isCurrent()) return
      await (error instanceof LocationFailure ? explainLocation() : showNotice('提示', errorText(error)))
    }
  }

  onPageShow(readAddress)
  return { address, readAddress }
}
