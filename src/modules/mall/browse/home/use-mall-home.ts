import { reactive, ref } from 'vue'
import { errorText } from '@/common/values'
import { getIndexInfo } from '@/network/http/mall-api/pages'
import type { LoadState } from '@/page-kit'
import { system } from '@/platform'
import { onPageReturn, showToast, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useDesign } from '../../blocks'
import { imageHostOf, readHomeQuery } from './home-rules'

export function useMallHome() {
  const { query } = usePage()
  const mall = useMallStore()
  const design = useDesign()
  const errorNetwork = ref(false)
  /** The page waits for its design and the mall's settings once. After that a failure is only toasted. */
  const source = reactive<LoadState>({ status: 'loading', message: '', outdated: false, reload: load })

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
      return true
    } catch (error) {
      showToast((source.message = errorText(error)))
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
    if (source.status !== 'content') source.status = hasSettings ? 'content' : 'error'
    return { isOk: hasSettings && !design.failure }
  }

  void load()
  onPageReturn(() => (errorNetwork.value || source.status === 'error') && load())
  return { design, source, errorNetwork, load }
}
