import { farmApi } from '@/network/http/farm-api'
import { useRemote } from '@/page-kit'
import { navigateTo, onPageReturn, showToast, whileWatched, withLoading } from '@/runtime'

export const openPrinters = () => navigateTo('/connect_device/pages/printer')

/** Returns a test of whether the user has a default printer. One who has none is led to the printers. */
export function useDefaultPrinter() {
  const printer = useRemote(farmApi.getPrinter, { immediate: false })

  async function read() {
    const result = await printer.reload()
    if (result && !result.isOk) showToast(result.msg)
  }
  let reading = read()
  onPageReturn(() => (reading = read()))

  return async () => {
    if (!printer.fresh && !printer.busy) reading = read()
    // A printer may have been chosen a moment ago.
    const isRead = await whileWatched(() => withLoading('加载中', reading).then(() => true))
    if (!isRead) return false
    if (printer.data) return true
    // That it could not be read has been said.
    if (printer.status === 'network-error') return false
    showToast('去配置打印机!')
    await openPrinters()
    return false
  }
}
