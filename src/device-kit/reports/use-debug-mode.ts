import { computed } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import { useRemote } from '@/page-kit'
import { showNotice, usePage } from '@/runtime'

/** Whether the platform counts this user's measurements as test data. False until it has said so. */
export function useDebugMode() {
  const page = usePage()
  /** What is read again by itself opens no dialog. */
  let isOpening = true
  const debug = useRemote(async () => {
    const isAsked = isOpening
    isOpening = false
    const result = await farmApi.openDebug()
    if (!result.isOk && isAsked && page.isTop.value) void showNotice('错误', result.msg)
    return result
  })
  return computed(() => !!debug.data)
}
