import { sameId } from '@/common/values'
import type { CartAddition } from '@/network/http/mall-api/cart'
import type { Account } from '../../accounts/directory'
import { refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { products } from '../shop/products'

type Owner = Pick<Account, 'id'>

export interface CartEntry {
  id: number
  productId: number
  skuId: number
  /** The SKU's name when it was added, which outlives the SKU. */
  sku: string
  cartNum: number
  /** The shop has withdrawn the goods since. */
  withdrawn?: boolean
}

const carts = defineState(() => new Map<number, CartEntry[]>())

/** Two lines in order, one whose SKU is gone, one sold out and one withdrawn. */
const seed = (): CartEntry[] => [
  { id: 1, productId: 12, skuId: 1201, sku: '40kg', cartNum: 2 },
  { id: 2, productId: 26, skuId: 2601, sku: '500ml', cartNum: 3 },
  { id: 3, productId: 7, skuId: 799, sku: '20ml', cartNum: 1 },
  { id: 4, productId: 28, skuId: 2801, sku: '1kg', cartNum: 1 },
  { id: 5, productId: 27, skuId: 2799, sku: '特大号', cartNum: 1, withdrawn: true },
]

/** An account's cart, newest line first. */
export function cartOf(world: World, { id }: Owner): CartEntry[] {
  if (!carts(world).has(id)) carts(world).set(id, seed())
  return carts(world).get(id) ?? []
}

/** What a line stands for today. It has no `sku` when another has to be chosen. */
export function goodsOf(world: World, entry: CartEntry) {
  const product = byId(products(world), entry.productId, '商品不存在')
  const sku = product.skus.find(({ id }) => id === entry.skuId)
  return { product, sku, isValid: product.isShow && !entry.withdrawn }
}

/** The goods of these lines, for pricing or ordering. Refuses a line that cannot be bought. */
export const cartPurchases = (world: World, owner: Owner, ids: unknown[]) =>
  ids.map((id) => {
    const entry = byId(cartOf(world, owner), id, '购物车商品不存在')
    const { product, sku, isValid } = goodsOf(world, entry)
    if (!isValid || !sku) refuse('商品已失效，请重新选择')
    return { cartId: entry.id, product, sku, quantity: entry.cartNum }
  })

export function removeFromCart(world: World, owner: Owner, ids: unknown[]) {
  const kept = cartOf(world, owner).filter((entry) => !ids.some((id) => sameId(id, entry.id)))
  carts(world).set(owner.id, kept)
}

/** The SKU, if that many of it can be had. */
export function skuInStock(world: World, productId: unknown, skuId: unknown, quantity: number) {
  const sku = byId(byId(products(world), productId, '商品不存在').skus, skuId, '商品规格不存在')
  if (!Number.isInteger(quantity) || quantity < 1) refuse('商品数量不合法')
  return quantity > sku.stock ? refuse('商品库存不足') : sku
}

/** Adds to the SKU's line, or starts one. */
export function putInCart(world: World, owner: Owner, addition: CartAddition): CartEntry {
  const cart = cartOf(world, owner)
  const held = cart.find(({ skuId }) => sameId(skuId, addition.productAttrUnique))
  const cartNum = addition.cartNum + (held?.cartNum ?? 0)
  const { id: skuId, sku } = skuInStock(world, addition.productId, addition.productAttrUnique, cartNum)
  if (held) return Object.assign(held, { cartNum })
  const entry = { id: world.nextId(), productId: Number(addition.productId), skuId, sku, cartNum }
  cart.unshift(entry)
  return entry
}
