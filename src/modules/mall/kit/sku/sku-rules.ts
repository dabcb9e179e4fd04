import type { GroupBuyActivity, Sku } from '@/network/http/mall-api/goods'

type Stocked = Pick<Sku, 'stock' | 'groupStock' | 'isDefault'>

/** Says which of the goods' SKUs is chosen at first. */
export type DefaultSku = <Entry extends Stocked>(skus: Entry[]) => Entry | undefined

const isDefault = (sku: Stocked) => !!sku.isDefault
const inStock = (sku: Stocked) => sku.stock !== 0

/** The goods page shows the shop's choice even when it is sold out. */
export const shopDefault: DefaultSku = (skus) => skus.find(isDefault) ?? skus.find(inStock) ?? skus[0]

export const stockedDefault: DefaultSku = (skus) => skus.filter(inStock).find(isDefault) ?? skus.find(inStock)

export const groupDefault: DefaultSku = (skus) =>
  stockedDefault(skus.filter(({ groupStock }) => groupStock !== 0)) ?? skus[0]

/** How many pieces one order of a group may hold. */
export function groupLimit(activity: GroupBuyActivity | null | undefined, sku: Stocked): number {
  if (!activity) return 0
  const groupStock = sku.groupStock ?? 0
  const perOrder = activity.oncQuota || activity.allQuota || groupStock
  const { buyLimitCount = -1 } = activity
  return Math.min(buyLimitCount === -1 ? groupStock : buyLimitCount, groupStock, perOrder, sku.stock)
}

/** The quantity after "+" or "-": from 1 up to `most`. With nothing to be had it stays as it is. */
export const stepped = (quantity: number, step: number, most: number) =>
  most < 1 ? quantity : Math.max(1, Math.min(quantity + step, most))

/** "重量：20kg" and "体积：0.1m³", as far as the SKU has them. */
export const measuresOf = ({ weight, volume }: Pick<Sku, 'weight' | 'volume'> = {}) => [
  ...(Number(weight) > 0 ? [`重量：${weight}kg`] : []),
  ...(Number(volume) > 0 ? [`体积：${volume}m³`] : []),
]

export const QUANTITY_TOO_LOW = '单次可购买商品数量范围为 1~99'
export const OUT_OF_STOCK = '产品库存不足，请选择其它'
