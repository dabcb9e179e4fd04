import { watch } from 'vue'
import { getMerchantService } from '@/network/http/mall-api/merchants'
import { useMallStore } from '@/store/mall'
import { openCustomerService, useMallRemote } from '../../kit'
import type { Goods } from './use-goods'

/** Returns what opens the customer service: the platform's for points goods, else the shop's, told of the goods. */
export function useGoodsService(goods: Goods) {
  const shopId = () => goods.detail?.productInfo.merId ?? 0
  const service = useMallRemote(() => getMerchantService(shopId()), { immediate: false })
  watch(
    () => goods.detail,
    () => shopId() && service.reload(),
  )

  return () => {
    if (goods.isPoints) return openCustomerService(useMallStore().platChatConfig)
    const { id, name, image, intro } = goods.detail?.productInfo ?? {}
    return openCustomerService(service.data, {
      pid: id,
      title: name,
      img: image,
      info: `${intro ?? ''} (已选择:${goods.choice.description})`,
      price: `￥${goods.choice.shown.price ?? 0}`,
      url: goods.href,
    })
  }
}
