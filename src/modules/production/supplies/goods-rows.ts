// What the goods-in and goods-out forms share.
import { isRecord, type Id } from '@/common/values'
import { schemaOf } from '@/page-kit'
import { showToast, usePage } from '@/runtime'

const MOST = 99999999.99
const TOO_MUCH = `输入的数字不能大于 ${MOST}`

/** How much comes in or goes out. What is wrong with it is said while it is typed, too. */
export const quantityField = (values: { num?: Id }, label: string) =>
  ({
    kind: 'number',
    key: 'num',
    label,
    required: `请输入${label}`,
    mask: { decimals: 2 },
    rule: () => schemaOf('number').hope((quantity) => quantity <= MOST, TOO_MUCH),
    onSet() {
      if (values.num === '') showToast('必须输入数字')
      if (Number(values.num) > MOST) showToast(TOO_MUCH)
    },
  }) as const

/** The goods that a warning opened the form for. Only `keys` are taken from the address. */
export function useWarnedGoods<Values extends object>(keys: (keyof Values)[]): Partial<Values> | undefined {
  const given = usePage().json<Partial<Values>>('warningItem')
  if (!given || !isRecord(given)) return
  const goods: Partial<Values> = {}
  for (const key of keys) goods[key] = given[key]
  return goods
}
