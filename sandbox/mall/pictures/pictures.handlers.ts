/*
 * Serves the drawn pictures of goods, shops, avatars, icons and presets, and also turns a picture
 * into a data URL and stores uploads. A picture route finds its subject in the world, selects a
 * drawing function by the last part of the path and wraps the markup in a response. The drawings
 * are made anew for each request.
 */
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, cycle, svg } from '../../core/helpers'
import { storeFile } from '../../common/uploads'
import { merchants, type ShopMerchant } from '../shop/merchants'
import { products } from '../shop/products'
import { backdrop, canvas, disc, icon, oval, rect, shape, stroke, text, tint } from './drawing'
import { GOODS_VIEWS } from './goods-pictures'
import { PRESETS } from './presets'

/**
 * The keys are the view names in `shopPicture` addresses. The cover is absent because the page
 * handlers have a route of its own for it; under the general route here it would be a 404.
 */
const SHOP_VIEWS = {
  avatar: ({ color, emblem, brand }: ShopMerchant) =>
    canvas(
      120,
      120,
      backdrop(tint(color, 0.2), tint(color, -0.15)) +
        icon(emblem, 60, 46, 54, '#fff') +
        text(60, 102, brand, 26, '#fff'),
    ),
  logo: ({ color, emblem, brand }: ShopMerchant) =>
    canvas(200, 88, icon(emblem, 48, 44, 54, color) + text(84, 59, brand, 42, color, 'start')),
  ground: ({ color, emblem }: ShopMerchant) =>
    canvas(
      700,
      420,
      backdrop(color, tint(color, -0.4)) +
        disc(600, 40, 170, '#ffffff14') +
        icon(emblem, 610, 70, 150, '#ffffff22'),
    ),
}

/** A different farmer for every number. */
function portrait(number: number) {
  // The same number picks both shirt and headgear, with nothing random, so an avatar keeps its
  // face between requests.
  const shirt = cycle(['#3b82c4', '#e0733a', '#3f9d6b', '#8a63c9', '#d8536a', '#2f9fa8', '#b98a2e'], number)
  const hair = '#3a2e2a'
  const headgear = [
    shape('M35 52q-2-30 25-30t25 30q-8-16-25-16T35 52z', hair),
    shape('M38 38q2-22 22-22t22 22z', '#e9c46a') + oval(60, 39, 42, 7, '#dcb04a'),
    shape('M31 84q-8-64 29-64t29 64l-7-2 1-34q-16-2-24-12-6 10-22 13l1 33z', hair),
    shape('M35 44q0-25 25-25t25 25z', tint(shirt, -0.25)) + rect(33, 39, 64, 7, tint(shirt, -0.4), 3),
  ]
  // Painted from back to front: shoulders, neck, face, then the headgear, which has to cover the
  // top of the head.
  return canvas(
    120,
    120,
    rect(0, 0, 120, 120, tint(shirt, 0.78)) +
      oval(60, 122, 44, 36, shirt) +
      rect(52, 74, 16, 20, '#e8b48c', 8) +
      oval(60, 55, 24, 27, '#f6c9a3') +
      disc(51, 56, 2.5, hair) +
      disc(69, 56, 2.5, hair) +
      stroke('M53 67q7 6 14 0', '#b5644a', 2.5) +
      cycle(headgear, number),
  )
}

const served = (markup?: string) => (markup ? svg(markup) : new Response(null, { status: 404 }))
/**
 * Strips ".svg" and looks the view up, so "main.svg" finds `main`. An unknown view gives
 * undefined, which `served` turns into a 404.
 */
const viewOf = <Subject>(views: Record<string, (subject: Subject) => string>, name = '', subject: Subject) =>
  served(views[name.replace('.svg', '')]?.(subject))

export default defineHandlers(({ files, mall }) => {
  files.open.get('/mall/goods/:id/:view', ({ world, params }) =>
    viewOf(GOODS_VIEWS, params.view, byId(products(world), params.id)),
  )
  files.open.get('/mall/shops/:id/:view', ({ world, params }) =>
    viewOf(SHOP_VIEWS, params.view, byId(merchants(world), params.id)),
  )
  // `parseInt` stops at the dot, so "12.svg" gives 12; a name without a leading number gives
  // portrait 0.
  files.open.get('/mall/avatars/:file', ({ params }) => svg(portrait(parseInt(params.file ?? '') || 0)))
  // Parsing the colour and printing it again leaves just its hex value, and the padding restores
  // lost zeros: "0a2b3c" becomes a2b3c, then 0a2b3c.
  files.open.get('/mall/icons/:color/:file', ({ params: { color, file = '' } }) =>
    svg(
      canvas(
        48,
        48,
        icon(
          file.replace('.svg', ''),
          24,
          24,
          48,
          `#${parseInt(color ?? '', 16)
            .toString(16)
            .padStart(6, '0')}`,
        ),
      ),
    ),
  )
  files.open.get('/tavrinimage/presets/:name', ({ params }) => served(PRESETS[params.name ?? '']?.()))

  mall.open.post<{ url: string }>('qrcode/url/to/base64', async ({ world, body }) => {
    // The slash after the origin matters: without it, a longer host name that begins with the same
    // text would match too.
    if (!body.url.startsWith(`${world.origin}/`)) refuse('图片地址无效')
    const picture = await (await fetch(body.url)).blob()
    return {
      code: `data:${picture.type};base64,${Buffer.from(await picture.arrayBuffer()).toString('base64')}`,
    }
  })

  for (const path of ['upload/image', 'upload/file'])
    mall.post<{ multipart: File }>(path, ({ world, body }) => ({
      url: storeFile(world, body.multipart).longUrl,
    }))
})
