/*
 * Answers requests for page designs and for the coupons and shops that pages list, and serves the
 * artwork, menu icons, shop covers and video that go with them. The `mall` routes return plain
 * data built from the current world, while the `files` routes return ready responses.
 */
import { readFileSync } from 'node:fs'
import { defineHandlers } from '../../core/handlers'
import { byId, svg } from '../../core/helpers'
import { couponOffer, mallPage, shopCard } from '../shop/answers'
import { coupons } from '../shop/coupons'
import { merchants } from '../shop/merchants'
import { drawArtwork, drawMenuIcon, drawShopCover } from './artwork'
import { designs, HOME_DESIGN } from './designs'

const stem = (file = '') => file.replace('.svg', '')

export default defineHandlers(({ mall, files }) => {
  // An id that is 0 or not a number falls back to the home design; another number has to exist
  // among the designs.
  mall.open.get('pagediy/info/:id', ({ world, params }) =>
    byId(designs(world), Number(params.id) || HOME_DESIGN, '页面不存在'),
  )
  mall.open.get('index/info', ({ world }) => ({
    logoUrl: `${world.origin}/files/tavrinimage/presets/customer.png`,
    yzfUrl: '',
    consumerType: 'hotline',
    consumerHotline: '400-860-0100',
    consumerH5Url: '',
  }))

  // The filter runs before the cut, so coupons that belong to a shop don't use up the count.
  mall.open.get('index/coupon/info/:count', ({ world, account, params }) =>
    coupons(world)
      .filter(({ merId }) => !merId)
      .slice(0, Number(params.count))
      .map((coupon) => couponOffer(world, coupon, account)),
  )
  mall.open.get('index/merchant/list/:limit', ({ world, account, params }) =>
    mallPage(
      merchants(world).map((shop) => shopCard(world, shop, account)),
      params,
    ),
  )
  mall.open.get('index/merchant/listbyids/:ids', ({ world, account, params: { ids = '' } }) =>
    ids.split(',').map((id) => shopCard(world, byId(merchants(world), id, '店铺不存在'), account)),
  )

  files.open.get('/mall/pages/:file', ({ world, params }) => {
    // A name without artwork yields no markup and is answered with 404.
    const markup = drawArtwork(world, stem(params.file))
    return markup ? svg(markup) : new Response(null, { status: 404 })
  })
  files.open.get('/mall/shops/:id/cover.svg', ({ world, params }) =>
    svg(drawShopCover(world, byId(merchants(world), params.id))),
  )
  // Only lower-case hex digits survive, because the colour ends up inside markup.
  files.open.get('/mall/menu/:color/:file', ({ params }) =>
    svg(drawMenuIcon(stem(params.file), `#${params.color?.replace(/[^\da-f]/g, '')}`)),
  )
  // The path is resolved against this module, so the working directory doesn't matter.
  files.open.get(
    '/mall/lesson.webm',
    () =>
      new Response(readFileSync(new URL('lesson.webm', import.meta.url)), {
        headers: { 'content-type': 'video/webm' },
      }),
  )
})
