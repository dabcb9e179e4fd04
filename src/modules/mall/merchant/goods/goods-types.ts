import type { Component } from 'vue'
import IconCard from '~icons/mdi/card-text-outline'
import IconCloud from '~icons/mdi/cloud-outline'
import IconVirtual from '~icons/mdi/cube-scan'
import IconGoods from '~icons/mdi/shopping-outline'
import { ProductTypeEnum } from '@/common/mall-codes'

/** Those with an icon are the ones that a shop sells itself, and can filter by. */
export const GOODS_TYPES: { value: number; label: string; icon?: Component }[] = [
  { value: ProductTypeEnum.Normal, label: '普通商品', icon: IconGoods },
  { value: ProductTypeEnum.Integral, label: '积分商品' },
  { value: ProductTypeEnum.Fictitious, label: '虚拟商品', icon: IconVirtual },
  { value: ProductTypeEnum.Video, label: '视频号' },
  { value: ProductTypeEnum.CloudDrive, label: '云盘商品', icon: IconCloud },
  { value: ProductTypeEnum.CardPassword, label: '卡密商品', icon: IconCard },
]
