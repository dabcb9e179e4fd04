// The presets of the home page's blocks and of the new user's gift.
import { backdrop, canvas, disc, icon, pigFace, rect, shape, stroke, text } from './drawing'

/**
 * Adds the dash pattern by editing the markup from `stroke`, which must therefore contain a single
 * "/>". Dashes 1 long with round caps look like dots, one every 10 units.
 */
const perforation = (x: number, height: number, color: string) =>
  stroke(`M${x} 6V${height}`, color, 3).replace('/>', ' stroke-dasharray="1 9"/>')

/** Its stub is left clear, for the theme's colour to show. */
const ticket = (width: number, stub: number) => () =>
  canvas(
    width,
    144,
    rect(0, 0, width - stub, 144, '#fff1ea') +
      disc(10, 140, 44, '#ffe4d6') +
      perforation(width - stub, 144, '#fff') +
      disc(width - stub, 0, 9, '#fff') +
      disc(width - stub, 144, 9, '#fff'),
  )

/**
 * Has no ground of its own: both shapes are translucent white, so what lies behind the picture
 * shows through. The disc is centred above the top edge, which cuts it.
 */
const band = (emblem: string) => () =>
  canvas(710, 256, disc(560, -10, 90, '#ffffff38') + icon(emblem, 480, 44, 96, '#ffffff70'))

/**
 * The sign scales with the coin: radius 20 gets an icon of 24.
 */
const coin = (x: number, y: number, radius: number) =>
  disc(x, y, radius, '#ffc53d') + icon('currency-cny', x, y, radius * 1.2, '#e8890c')

/**
 * In the gift's background, the pig is painted before the red panel, which hides its chin: the
 * face ends at 76 + 40 × 1.45 = 134 and the panel starts at 124. The two pink discs come later, so
 * they rest on the panel's edge.
 */
export const PROMOTION_PRESETS = {
  'seckill_bg_pic.png': band('lightning-bolt'),
  'discover_bg_pic.png': band('message-text'),
  'couponBg.png': ticket(254, 56),
  'couponBg2.png': ticket(274, 77),
  'newVip02.png': () => canvas(156, 10, shape('M0 0h156Q78 18 0 0z', '#fff')),
  'coupon_modal_bg.png': () =>
    canvas(
      630,
      844,
      '<linearGradient id="red" x2="0" y2="1"><stop stop-color="#ff6f3c"/><stop offset="1" stop-color="#e3281e"/></linearGradient>' +
        pigFace(315, 76, 1.45) +
        rect(0, 124, 630, 720, 'url(#red)', 40) +
        shape('M0 164q0-40 40-40h550q40 0 40 40v100q-315 70-630 0z', '#ffffff14') +
        disc(250, 128, 17, '#fbc4c0') +
        disc(380, 128, 17, '#fbc4c0') +
        coin(150, 84, 26) +
        coin(490, 70, 20) +
        coin(546, 118, 30) +
        icon('star-four-points', 84, 216, 30, '#ffe9a8') +
        icon('star-four-points', 548, 222, 22, '#ffe9a8'),
    ),
  'coupon_item_bg.png': () =>
    canvas(540, 116, rect(0, 0, 540, 116, '#fffaf2', 14) + perforation(170, 116, '#f3b9a0')),
  'coupon_modal_btn.png': () =>
    canvas(
      460,
      88,
      `<g clip-path="inset(0 round 44px)">${backdrop('#fff0bd', '#ffc85a')}</g>` +
        text(230, 56, '开心收下', 34, '#c4300f'),
    ),
}
