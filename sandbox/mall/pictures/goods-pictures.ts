/*
 * Draws a product as SVG markup in several layouts, from a plain square to a tall poster. Each one
 * stacks a backdrop tinted from the ware's colour, the ware from `drawWare` and any texts, with
 * later shapes covering earlier ones. The picture route finds a layout by its key, so renaming a
 * key changes the picture's address.
 */
import type { ShopProduct } from '../shop/products'
import { backdrop, canvas, disc, icon, placed, rect, text, tint } from './drawing'
import { drawWare } from './wares'

/** The views of goods that `goodsPicture` has addresses for. */
export const GOODS_VIEWS = {
  // The "22" appended to the colour is an alpha of about 13%, which works only while the colour is
  // "#rrggbb".
  main: ({ ware }: ShopProduct) =>
    canvas(
      400,
      400,
      backdrop(tint(ware.color, 0.9), tint(ware.color, 0.68)) +
        disc(200, 196, 158, '#ffffff55') +
        rect(0, 322, 400, 78, `${ware.color}22`) +
        drawWare(ware),
    ),

  // Each feature row is 52 lower than the last, so the third pill starts at 150 + 104 = 254.
  features: ({ ware, features }: ShopProduct) =>
    canvas(
      400,
      400,
      backdrop(tint(ware.color, 0.25), tint(ware.color, -0.3)) +
        disc(300, 230, 150, '#ffffffb0') +
        placed(136, 70, 0.76, drawWare(ware)) +
        text(26, 66, ware.label, 36, '#fff', 'start') +
        features
          .map(
            (feature, line) =>
              rect(20, 150 + line * 52, 140, 38, '#fff', 19) +
              icon('check-circle', 41, 169 + line * 52, 22, ware.color) +
              text(58, 175 + line * 52, feature, 17, '#39424e', 'start'),
          )
          .join(''),
    ),

  /** For the description. */
  poster: ({ ware, features }: ShopProduct) =>
    canvas(
      400,
      560,
      backdrop('#ffffff', tint(ware.color, 0.75)) +
        text(200, 66, ware.label, 34, tint(ware.color, -0.25)) +
        text(200, 98, '厂家直供 · 正品保障 · 送货到场', 15, '#7a828d') +
        placed(30, 84, 0.85, drawWare(ware)) +
        features
          .map(
            (feature, column) =>
              rect(22 + column * 122, 418, 112, 112, '#fff', 14) +
              icon(
                ['medal', 'leaf', 'shield-check'][column] ?? 'star',
                78 + column * 122,
                458,
                38,
                ware.color,
              ) +
              text(78 + column * 122, 508, feature, 16, '#39424e'),
          )
          .join(''),
    ),
}
