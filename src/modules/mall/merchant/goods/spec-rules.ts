import type { Part } from '@/common/lay-over'
import { decimal } from '@/common/money'
import { hasValue, isRecord, parseJson } from '@/common/values'
import type { GoodsSpec, SpecFigures, SpecsChange } from '@/network/http/mall-api/staff-goods'
import type { Money } from '@/network/http/mall-api/types'
import type { Problem } from '@/page-kit'

/** What a member of staff judges a SKU's figures by. Customers change its stock at any time. */
export const SPEC_PARTS: Part<GoodsSpec>[] = [
  { name: '成本价', fields: ['cost'] },
  { name: '划线价', fields: ['otPrice'] },
  // One's member price must not come to stand above another's selling price.
  {
    name: '售价',
    fields: ['price', 'vipPrice'],
    text: ({ price, vipPrice }) => price + (Number(vipPrice) ? `，会员价${vipPrice}` : ''),
  },
  { name: '库存', fields: ['stock'], isLive: true },
]

const FEN = 0.01
const justBelow = (price: Money) => Math.max(FEN, decimal(price).minus(FEN).round(2).toNumber())

export function specName({ attrValue }: GoodsSpec) {
  const options = parseJson(attrValue)
  return isRecord(options) ? Object.values(options).join() : ''
}

/** The member price once it is neither above the price nor nothing. Without one, or with 0, members get no discount. */
export function soundMemberPrice({ price, vipPrice }: Pick<SpecFigures, 'price' | 'vipPrice'>): Money {
  if (!hasValue(price)) return vipPrice
  if (Number(vipPrice) > Number(price)) return justBelow(price)
  return Number(vipPrice) > 0 ? vipPrice : price
}

export function specsProblem(specs: SpecFigures[]): Problem {
  if (specs.some(({ price }) => !hasValue(price))) return '请填写售价'
  return specs.some(({ stock }) => !hasValue(stock)) && '请填写库存'
}

const figure = (value: Money) => (hasValue(value) ? Number(value) : value)

export const sentSpec = ({
  id,
  price,
  stock,
  cost,
  otPrice,
  vipPrice,
}: GoodsSpec): SpecsChange['attrValue'][number] => ({
  id,
  price: figure(price),
  stock: figure(stock),
  cost: figure(cost),
  otPrice: figure(otPrice),
  vipPrice: figure(vipPrice),
})
