// What the goods-in and goods-out forms share.
import { isRecord, type Id } from '@/common/values'
import { showToast, usePage } from '@/runtime'

/** How much comes in or goes out. */
export const quantityField = (values: { num?: Id }, label: string) =>
  ({
    kind: 'number',
    key: 'num',
    label,
    required: `请输入${label}`,
    mask: { decimals: 2, max: 99999999.99 },
    onSet: () => values.num === '' && showToast('必须输入数字'),
  }) as const

/** The goods that a warning opened the form for. Only `keys` are taken from the address. */
export function useWarnedGoods<Values extends object>(keys: (keyof Values)[]): Partial<Values> | undefined {
  const given = usePage().json<Partial<Values>>('warningItem')
  if (!given || !isRecord(given)) return
  const goods: Partial<Values> = {}
  for (const key of keys) goods[key] = given[key]
  return goods
}
