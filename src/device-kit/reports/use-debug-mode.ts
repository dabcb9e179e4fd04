import { computed } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import { useRemote } from '@/page-kit'
import { showNotice, usePage } from '@/runtime'

/** Whether the platform counts this user's measurements as test data. False until it has said so. */
export function useDebugMode() {
  const page = usePage()
  const debug = useRemote(async () => {
    const result = await farmApi.openDebug()
    if (!result.isOk && page.isTop.value) void showNotice('错误', result.msg)
    return result
  })
  return computed(() => !!debug.data)
}
