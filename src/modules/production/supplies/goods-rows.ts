// What the goods-in and goods-out forms share.
import { isRecord } from '@/common/values'
import { showToast, usePage } from '@/runtime'

export const QUANTITY_MASK = { digits: 8, decimals: 2 }

export function warnIfEmptied(quantity: unknown) {
  if (quantity === '') showToast('必须输入数字')
}

/** The goods that a warning opened the form for. Only `keys` are taken from the address. */
export function useWarnedGoods<Values extends object>(keys: (keyof Values)[]): Partial<Values> | undefined {
  const given = usePage().json<Partial<Values>>('warningItem')
  if (!given || !isRecord(given)) return
  const goods: Partial<Values> = {}
  for (const key of keys) goods[key] = given[key]
  return goods
}
