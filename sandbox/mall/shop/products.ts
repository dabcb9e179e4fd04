/*
 * Builds the mall's goods from the stock list and gives them the form in which lists show them.
 * `fromLine` expands a compact line into a product with its SKUs, and `promote` derives flash-sale
 * and group goods from the ordinary ones. `products` keeps them together for a world, so ordinary
 * and promoted goods are found by id in one list. `onShelf` narrows that list for searches, and
 * `listed` sums up a product from its SKUs.
 */
import { ProductMarketingTypeEnum, ProductTypeEnum } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { Product, ProductAttr, Sku } from '@/network/http/mall-api/goods'
import { byId, cycle } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { goodsPicture } from '../pictures/addresses'
import type { Ware } from '../pictures/wares'
import { merchants } from './merchants'
import { STOCK_LIST } from './stock-list'

export interface ShopSku extends Sku {
  /** Its product's id times 100, plus its place from 1. */
  id: number
  /** In a flash sale, the sale's price. */
  price: number
  /**
   * 0 when there is no member price.
   */
  vipPrice: number
  otPrice: number
  cost: number
  /**
   * The points needed for one piece; 0 for goods sold for money alone.
   */
  redeemIntegral: number
  /**
   * Set only on group goods, whose `price` remains that of buying alone.
   */
  groupPrice?: number
}

/** Prices and stock are its SKUs'; `listed` adds them up. */
export interface ShopProduct {
  id: number
  merId: number
  categoryId: number
  name: string
  image: string
  sliderImages: string[]
  /** HTML. */
  content: string
  features: string[]
  ware: Ware
  type: number
  marketingType: number
  /** The ordinary goods behind those of a flash sale or a group; else 0. */
  masterProductId: number
  isPaidMember: boolean
  /** On the shelf. */
  isShow: boolean
  /** The form to fill in when ordering; 0 for none. */
  systemFormId: number
  sales: number
  label?: string
  productAttr: ProductAttr[]
  skus: ShopSku[]
}

const { Normal, Seckill, Groupbuying } = ProductMarketingTypeEnum

/** Flash-sale goods are 200 plus their master's id, group goods 300 plus. */
const PROMOTED = [
  { marketingType: Seckill, offset: 200, masters: [2, 3, 10, 12, 15, 17] },
  { marketingType: Groupbuying, offset: 300, masters: [4, 5, 8, 16] },
]

/**
 * Goes through `decimal` because plain floating point leaves remainders, as in 0.1 * 3 =
 * 0.30000000000000004.
 */
const times = (price: number, factor: number) => decimal(price).times(factor).round(1).toNumber()

function fromLine(world: World, line: (typeof STOCK_LIST)[number]): ShopProduct {
  const [id, merId, categoryId, name, basePrice, drawing, featureText, attributeText, extras = {}] = line
  const {
    steps = [],
    member = false,
    label,
    stock,
    type = ProductTypeEnum.Normal,
    redeemIntegral = 0,
    systemFormId = 0,
  } = extras
  // Spaces separate the parts of the drawing, the features and the attributes, so none of these
  // may contain a space itself.
  const [form, color, print] = drawing.split(' ')
  const features = featureText.split(' ')
  const image = goodsPicture(world, id)
  const sliderImages = [image, goodsPicture(world, id, 'features')]

  // An attribute is written as its name, a colon and options divided by slashes: "A:x/y" gives the
  // name A with the options x and y. The second attribute of product 12 gets the id 121.
  const productAttr = attributeText.split(' ').map((attribute, index): ProductAttr => {
    const [attributeName = '', ...options] = attribute.split(/[:/]/)
    const optionList = options.map((optionName) => ({ optionName }))
    return { id: id * 10 + index, productId: id, attributeName, optionList }
  })
  // Builds every combination of options, with the first attribute changing slowest: a/b and x/y
  // give ax, ay, bx, by. The start must be a list holding one empty list; from a bare empty list
  // nothing would grow.
  const choices = productAttr.reduce<string[][]>(
    (sofar, { optionList }) =>
      sofar.flatMap((names) => optionList.map(({ optionName }) => [...names, optionName])),
    [[]],
  )
  const skus = choices.map((names, index): ShopSku => {
    // Only the option of the first attribute sets the price. The first option costs the base
    // price, since `steps[-1]` is undefined, and the second takes `steps[0]`: with a factor of 2,
    // a base of 50 becomes 100. A missing factor counts as 1.
    const step = productAttr[0]?.optionList.findIndex(({ optionName }) => optionName === names[0]) ?? 0
    const price = times(basePrice, steps[step - 1] ?? 1)
    // The crossed-out price is a fifth higher, plus 1 for every 25 points, rounded up: a price of
    // 100 with 500 points gives 140.
    const otPrice = Math.ceil(price * 1.2 + redeemIntegral / 25)
    // The second SKU of product 3 gets the id 302, which leaves room for 99 per product. Stock
    // that the line does not set is spread between 80 and 479 by a formula, so it is the same on
    // every start. Weight is read only from a first option that begins with whole kilograms, such
    // as "20kg"; otherwise it is 0.
    return {
      id: id * 100 + index + 1,
      sku: names.join(),
      image: cycle(sliderImages, step),
      price,
      vipPrice: member ? times(price, 0.95) : 0,
      otPrice,
      cost: redeemIntegral ? otPrice : times(price, 0.7),
      redeemIntegral,
      stock: stock ?? 80 + ((id * 37 + index * 53) % 400),
      weight: Number(/^(\d+)kg/.exec(names[0] ?? '')?.[1] ?? 0),
      volume: 0,
      isDefault: index === 0,
    }
  })

  // Sales also follow from the id, between 60 and 3159, so they do not vary between runs: product
  // 1 gets 60 + 1719 = 1779.
  return {
    ...{ id, merId, categoryId, name, image, sliderImages, features, type, label, productAttr, skus },
    content: `<p><img src="${goodsPicture(world, id, 'poster')}" width="750"></p><p>${name}。${features.join('，')}。请按标签说明使用，如有疑问可联系店铺客服。</p>`,
    ware: { form, color, label: print } as Ware,
    marketingType: Normal,
    masterProductId: 0,
    isPaidMember: member,
    isShow: true,
    systemFormId,
    sales: 60 + ((id * 7919) % 3100),
  }
}

/**
 * Copies the master with its SKUs, so the promotion has stock of its own and selling it leaves the
 * master's SKU objects alone.
 */
function promote(master: ShopProduct, marketingType: number, offset: number): ShopProduct {
  // SKU 201 of product 2 becomes 20201 in flash-sale product 202, which keeps the rule that an id
  // is the product's times 100 plus the place. From a price of 100, a flash sale sells at 80 and
  // crosses out 100, while a group keeps 100 and adds a group price of 85.
  const skus = master.skus.map((sku) => ({
    ...sku,
    id: sku.id + offset * 100,
    vipPrice: 0,
    ...(marketingType === Seckill
      ? { price: times(sku.price, 0.8), otPrice: sku.price, stock: 30, quota: 30 }
      : { groupPrice: times(sku.price, 0.85), groupStock: 60 }),
  }))
  const sales = master.sales % 90
  return {
    ...master,
    id: master.id + offset,
    masterProductId: master.id,
    marketingType,
    isPaidMember: false,
    sales,
    skus,
  }
}

/** Everything: ordinary goods (1-36), points goods (101-111), and those of flash sales and groups. */
export const products = defineState((world) => {
  // The ordinary goods must be complete first, because each promotion is copied from its master.
  const plain = STOCK_LIST.map((line) => fromLine(world, line))
  const promoted = PROMOTED.flatMap(({ marketingType, offset, masters }) =>
    masters.map((id) => promote(byId(plain, id), marketingType, offset)),
  )
  return [...plain, ...promoted]
})

/** The goods that searches and lists find. */
export const onShelf = (world: World) =>
  products(world).filter(
    ({ isShow, marketingType, type }) =>
      isShow && marketingType === Normal && type !== ProductTypeEnum.Integral,
  )

/** Goods as the mall lists them, at their first SKU's prices. */
export function listed(world: World, product: ShopProduct): Product {
  const { id, name, image, type, merId, isPaidMember, sales, label, features, skus } = product
  // Goods without SKUs are listed with undefined prices and a stock of 0.
  const { price, vipPrice, otPrice, cost, groupPrice, redeemIntegral } = skus[0] ?? {}
  // Finds the promotion made from these goods, to show its badge. Promoted goods are nobody's
  // master, so they get none themselves. If goods had both kinds, the flash sale would win, as it
  // comes first in `PROMOTED`.
  const promotion = products(world).find(({ masterProductId }) => masterProductId === id)
  // The number of feature tags varies with the id: product 5 shows its first two, product 6 none.
  return {
    ...{
      id,
      name,
      image,
      type,
      merId,
      isPaidMember,
      sales,
      price,
      vipPrice,
      otPrice,
      cost,
      groupPrice,
      redeemIntegral,
    },
    ficti: 0,
    stock: skus.reduce((sum, { stock }) => sum + stock, 0),
    merName: byId(merchants(world), merId).name,
    activityH5: promotion && { type: promotion.marketingType === Seckill ? '1' : '3' },
    productTags: {
      locationLeftTitle: label ? [{ tagName: label }] : [],
      locationUnderTitle: features.slice(0, id % 3).map((tagName) => ({ tagName })),
    },
  }
}
