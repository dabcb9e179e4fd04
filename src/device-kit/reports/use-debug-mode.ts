import { ref } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import { showNotice, usePage } from '@/runtime'

/** Whether the platform counts this user's measurements as test data. False until it has said so. */
export function useDebugMode() {
  const page = usePage()
  const isOpenDebug = ref(false)
  void farmApi.openDebug().then(({ isOk, msg, data }) => {
    isOpenDebug.value = !!data
    if (!isOk && page.isTop.value) void showNotice('错误', msg)
  })
  return isOpenDebug
}
