// The presets of the promotion, points and membership pages.
import { backdrop, canvas, disc, icon, text } from './drawing'

/**
 * Returns a function, so the markup is built only when the picture is asked for. The title comes
 * last because later shapes cover earlier ones.
 */
const banner = (title: string, line: string, emblem: string) => () =>
  canvas(
    750,
    400,
    backdrop('#ff7931', '#e93323') +
      disc(620, 200, 150, '#ffffff1f') +
      icon(emblem, 610, 205, 170, '#ffe9a8') +
      text(48, 205, title, 72, '#fff', 'start') +
      text(50, 262, line, 28, '#ffffffe0', 'start'),
  )

/**
 * The disc's radius is half of the 96 canvas, so it touches all four edges.
 */
const badge = (emblem: string, color: string) => () =>
  canvas(96, 96, disc(48, 48, 48, color) + icon(emblem, 48, 48, 54, '#fff'))

/**
 * `words` is finished markup, not plain text, as it is appended to the drawing unchanged.
 */
const memberCard = (words: string) => () =>
  canvas(
    662,
    329,
    backdrop('#fbe7c2', '#e6b76a') +
      disc(580, 250, 190, '#ffffff30') +
      icon('crown', 540, 170, 170, '#ffffff90') +
      words,
  )

/**
 * The preset route looks names up whole, so ".png" belongs to the key even though the drawers
 * return SVG markup.
 */
export const ACTIVITY_PRESETS = {
  'seckill_header.png': banner('限时秒杀', '每日好价 抢完即止', 'lightning-bolt'),
  'group_list_bg.png': banner('超值拼团', '邻场一起买 人多更便宜', 'account-group'),
  'pointsgoods.png': banner('积分兑好礼', '场用好物 随心换', 'gift'),
  'points_bg.png': () =>
    canvas(750, 260, disc(520, 150, 120, '#ffffff14') + icon('gift', 420, 110, 110, '#ffffff30')),
  'points_qiandao.png': badge('calendar-check', '#f0443a'),
  'points_goods.png': badge('shopping', '#ff8a4c'),
  'viptu.png': badge('crown', '#d9a441'),
  'svipbg.png': () => canvas(750, 400, disc(700, 380, 220, '#ffffff0a') + disc(20, 200, 120, '#ffffff08')),
  'huiyuanbj.png': memberCard(
    text(48, 150, 'SVIP会员', 64, '#5a3b12', 'start') +
      text(50, 210, '开通即享会员价与四大权益', 28, '#7a5622', 'start'),
  ),
  'huiyuanbj2.png': memberCard(''),
}
