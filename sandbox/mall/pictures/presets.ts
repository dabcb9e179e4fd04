// The pictures that the mall's image host keeps for the app under "tavrinimage/presets/".
import { ACTIVITY_PRESETS } from './activity-presets'
import { backdrop, canvas, disc, icon, oval, rect, shape, stroke, text } from './drawing'
import { PROMOTION_PRESETS } from './promotion-presets'

/**
 * Shared accent of the empty states, the ornaments and the headset picture, so one change
 * recolours them together.
 */
const ORANGE = '#ff8a4c'

/**
 * Returns a drawer for a large grey subject with a small badge at its lower right. The subject
 * spans 72 to 168 across and the badge's white disc starts at 150, so they overlap. That white
 * disc has radius 22 and the orange one over it 18, which leaves a ring 4 wide that parts the
 * badge from the subject; the order of the discs must stay.
 */
const emptyState = (subject: string, badge: string) => () =>
  canvas(
    240,
    180,
    disc(120, 88, 72, '#eceef2') +
      oval(120, 160, 84, 8, '#e2e5ea') +
      icon(subject, 120, 92, 96, '#c5cad3') +
      disc(172, 130, 22, '#fff') +
      disc(172, 130, 18, ORANGE) +
      icon(badge, 172, 130, 22, '#fff') +
      disc(34, 66, 5, '#ffd9c5') +
      disc(206, 42, 7, '#e2e5ea') +
      stroke('M46 30h12M52 24v12', '#d5d9e0', 3),
  )

/**
 * A dot and two growing diamonds, the largest on the right, or on the left when mirrored. The
 * matrix maps x to 52 - x, so the dot at 7 moves to 45 and the tip at 51 to 1. Its 52 is the
 * canvas width, and the two have to change together.
 */
const ornament = (mirrored: boolean) => () =>
  canvas(
    52,
    36,
    `<g transform="${mirrored ? 'matrix(-1 0 0 1 52 0)' : ''}">${
      disc(7, 18, 3, '#ffd0b5') +
      shape('M21 11l7 7-7 7-7-7z', '#ffb085') +
      shape('M40 7l11 11-11 11-11-11z', ORANGE)
    }</g>`,
  )

/** By file name. */
export const PRESETS: Record<string, () => string> = {
  ...PROMOTION_PRESETS,
  ...ACTIVITY_PRESETS,
  'noSearch.png': emptyState('package-variant', 'magnify'),
  'noShopper.png': emptyState('cart-outline', 'plus'),
  'noAddress.png': emptyState('map-outline', 'map-marker'),
  'noCoupon.png': emptyState('ticket-percent-outline', 'currency-cny'),
  'noEvaluate.png': emptyState('message-text-outline', 'pencil'),
  'nodenglu.png': emptyState('account-outline', 'lock'),
  'nodingdan.png': emptyState('clipboard-text-outline', 'cart'),
  'noguanzhu.png': emptyState('account-multiple-outline', 'heart'),
  'noActivity.png': emptyState('gift-outline', 'clock-outline'),
  'noqiandao.png': emptyState('calendar-blank-outline', 'check'),
  'noJilu.png': emptyState('file-document-outline', 'magnify'),
  'nowuliu.png': emptyState('truck-outline', 'map-marker'),
  'haowuzuo.png': ornament(false),
  'haowuyou.png': ornament(true),
  'lianjie.png': ornament(false),
  'morenT.png': () => canvas(96, 96, rect(0, 0, 96, 96, '#e4e7ec') + icon('account', 48, 56, 88, '#fff')),
  'points_my.png': () =>
    canvas(
      48,
      48,
      disc(24, 24, 24, '#ffc53d') + disc(24, 24, 18, '#ffa216') + icon('star', 24, 23, 26, '#fff6d9'),
    ),
  'my_coupon.png': () =>
    canvas(
      702,
      140,
      backdrop('#ffb347', '#f2643a') +
        icon('ticket-percent', 610, 70, 100, '#ffffffcc') +
        text(36, 84, '领券中心 · 更多好券等你领', 38, '#fff', 'start'),
    ),
  'huangguan.png': () => canvas(48, 48, icon('crown', 24, 24, 48, '#e3a94e')),
  'customer.png': () => canvas(96, 96, disc(48, 48, 48, ORANGE) + icon('headset', 48, 47, 54, '#fff')),
  'mermoren.png': () => canvas(700, 420, backdrop('#5c6b7f', '#2f3a49') + disc(620, 30, 150, '#ffffff14')),
}
