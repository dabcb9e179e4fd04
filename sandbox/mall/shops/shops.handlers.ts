/*
 * Answers the requests about shops, from the street list to a single shop's page design, details
 * and category tree. Handlers with a `merId` find their shop through `shopOf`, and the list, the
 * header and the details all build on `shopCard`. The details hold only the addresses of the
 * shop's papers; the file handler at the end draws each one when it is asked for.
 */
import type { MerchantDetail, ShopInfo } from '@/network/http/mall-api/merchants'
import { defineHandlers, type Call } from '../../core/handlers'
import { byId, daysAgo, svg } from '../../core/helpers'
import { canvas, disc, icon, pictureUrl, rect, text } from '../pictures/drawing'
import { mallPage, shopCard } from '../shop/answers'
import { CATEGORIES, isUnder } from '../shop/categories'
import { merchants } from '../shop/merchants'
import { onShelf } from '../shop/products'
import { shopDesign } from './shop-design'

/**
 * The position is the key: the details put it in the address and the drawing handler looks the
 * title up by it.
 */
const PAPERS = ['营业执照', '经营许可证']

const shopOf = ({ world, params }: Call<unknown, unknown>) =>
  byId(merchants(world), params.merId, '店铺不存在')

export default defineHandlers(({ mall, files }) => {
  mall.open.get('merchant/street', ({ world, account, query }) =>
    mallPage(
      merchants(world).map((shop) => shopCard(world, shop, account)),
      query,
    ),
  )

  mall.open.get('merchant/index/info/:merId', (call): ShopInfo => {
    const shop = shopOf(call)
    return {
      ...shopCard(call.world, shop, call.account),
      backImage: shop.streetBackImage,
      serviceType: 'phone',
      servicePhone: shop.phone,
    }
  })

  mall.open.get('merchant/page/diy/info/:merId/:id', (call) => shopDesign(call.world, shopOf(call)))

  // The opening date goes further back as the id grows: shop 2 opened 300 + 2 × 97 = 494 days ago.
  mall.open.get('merchant/detail/:merId', (call): MerchantDetail => {
    const shop = shopOf(call)
    const papers = PAPERS.map((_, index) => pictureUrl(call.world, `shop-papers/${shop.id}/${index}`))
    return {
      ...shopCard(call.world, shop, call.account),
      mer_banner: shop.streetBackImage,
      intro: `${shop.brand}服务规模猪场十余年，正品直供，送货到场，提供使用指导。`,
      createTime: `${daysAgo(300 + shop.id * 97)} 09:30:00`,
      // The last shop has handed in none.
      qualificationPicture: shop.id === 6 ? '' : JSON.stringify(papers),
    }
  })

  mall.open.get('merchant/product/category/cache/tree/:merId', (call) => {
    const goods = onShelf(call.world).filter(({ merId }) => merId === shopOf(call).id)
    const isStocked = ({ id }: { id: number }) => goods.some(({ categoryId }) => isUnder(categoryId, id))
    // A first-level category stays if any of the shop's goods lies under it, then its children
    // pass the same test. The spread makes a new object, so the shared `CATEGORIES` keeps its full
    // child lists.
    return CATEGORIES.filter(isStocked).map((first) => ({
      ...first,
      childList: first.childList.filter(isStocked),
    }))
  })

  files.open.get('/mall/shop-papers/:merId/:index', (call) => {
    // The inner sheet is inset by 16 on each side, 600 − 2 × 16 = 568, which leaves the darker one
    // showing as a frame.
    const sheet = rect(0, 0, 600, 600, '#c9922e') + rect(16, 16, 568, 568, '#fffaf0')
    const words =
      text(300, 180, PAPERS[Number(call.params.index)] ?? '', 72, '#8a5a12') +
      text(300, 290, shopOf(call).name, 40, '#444')
    return svg(
      canvas(600, 600, sheet + words + disc(440, 450, 70, '#e9332399') + icon('star', 440, 450, 80, '#fff')),
    )
  })
})
