import { reactive, ref } from 'vue'
import { errorText } from '@/common/values'
import { getIndexInfo } from '@/network/http/mall-api/pages'
import type { LoadState } from '@/page-kit'
import { system } from '@/platform'
import { showToast, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useDesign } from '../../blocks'
import { imageHostOf, readHomeQuery } from './home-rules'

export function useMallHome() {
  const { query } = usePage()
  const mall = useMallStore()
  const design = useDesign()
  const errorNetwork = ref(false)
  /** The page waits for the mall's settings once. After that a failure is only toasted. */
  const settings = reactive<LoadState>({ status: 'loading', message: '', outdated: false, reload: load })

  async function getIndexConfig() {
    try {
      const { logoUrl, yzfUrl, consumerHotline, consumerH5Url, consumerType } =
        (await getIndexInfo()).data ?? {}
      mall.imgHost = imageHostOf(logoUrl) ?? mall.imgHost
      mall.chatUrl = yzfUrl ?? ''
      mall.platChatConfig = {
        servicePhone: consumerHotline,
        serviceLink: consumerH5Url,
        serviceType: consumerType,
      }
      settings.status = 'content'
      return true
    } catch (error) {
      showToast((settings.message = errorText(error)))
      if (settings.status !== 'content') settings.status = 'error'
      return false
    }
  }

  async function load() {
    errorNetwork.value = !(await system.isOnline())
    if (errorNetwork.value) return { isOk: false }
    const { pageId, promoter } = readHomeQuery(query)
    if (promoter !== undefined) {
      mall.globalData.spread = promoter
      void mall.bindSpreadUser()
    }
    const [, hasSettings] = await Promise.all([design.load(pageId), getIndexConfig()])
    return { isOk: hasSettings && !design.failure }
  }

  void load()
  return { design, settings, errorNetwork, load }
}
