import { ProductMarketingTypeEnum, ProductTypeEnum, SaleStatus } from '@/common/mall-codes'

/** What decides how the goods can be bought. The stocks are the chosen SKU's. */
export interface Offer {
  marketingType: number
  productType?: number
  hasOrderForm: boolean
  isOnShelf: boolean
  stock: number
  groupStock: number
  lacksPoints: boolean
  saleStatus: number
  buyLimitCount?: number
  isJoiningGroup: boolean
}

export interface PurchaseButton {
  text: string
  /** `ordinary` opens the goods on normal sale. A button without an action is grey. */
  action?: 'cart' | 'buy' | 'ordinary'
}

const BUY_NOW: PurchaseButton = { text: '立即购买', action: 'buy' }
const SOLD_OUT: PurchaseButton = { text: '已售罄' }

function onNormalSale({ productType, hasOrderForm, lacksPoints }: Offer): PurchaseButton[] {
  if (productType === ProductTypeEnum.Integral)
    return [{ text: '立即兑换', action: lacksPoints ? undefined : 'buy' }]
  const fitsCart = productType === ProductTypeEnum.Normal && !hasOrderForm
  return fitsCart ? [{ text: '加入购物车', action: 'cart' }, BUY_NOW] : [BUY_NOW]
}

function inFlashSale({ saleStatus, stock }: Offer): PurchaseButton[] {
  if (saleStatus === SaleStatus.Running) return [stock > 0 ? BUY_NOW : SOLD_OUT]
  return [
    { text: '直接购买', action: 'ordinary' },
    { text: saleStatus === SaleStatus.Ended ? '活动已结束' : '活动未开始' },
  ]
}

function inGroup(offer: Offer): PurchaseButton[] {
  const { stock, groupStock, saleStatus, buyLimitCount, isJoiningGroup, isOnShelf } = offer
  if (stock <= 0 || groupStock <= 0) return saleStatus === SaleStatus.Running ? [SOLD_OUT] : []
  if (buyLimitCount === 0) return [{ text: '超出限购数量' }]
  if (isJoiningGroup) return [{ text: '立即参团', action: 'buy' }]
  const start: PurchaseButton = { text: '立即开团', action: 'buy' }
  return isOnShelf ? [{ text: '单独购买', action: 'ordinary' }, start] : [start]
}

export function purchaseButtons(offer: Offer): PurchaseButton[] {
  if (offer.marketingType === ProductMarketingTypeEnum.Seckill) return inFlashSale(offer)
  return offer.marketingType === ProductMarketingTypeEnum.Groupbuying ? inGroup(offer) : onNormalSale(offer)
}
