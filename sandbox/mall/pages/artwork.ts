// The pictures of the designed pages, composed from the shop's own goods.
import { byId } from '../../core/helpers'
import type { World } from '../../core/world'
import {
  backdrop,
  canvas,
  disc,
  icon,
  oval,
  pictureUrl,
  pigFace,
  placed,
  rect,
  shape,
  stroke,
  text,
  tint,
} from '../pictures/drawing'
import { drawWare } from '../pictures/wares'
import { products } from '../shop/products'

/**
 * A picture is a function of the world, so its goods are looked up when it is drawn and not when
 * the module loads.
 */
type Drawing = (world: World) => string

/** Those goods standing on that point, `height` tall. */
const ware = (world: World, id: number, x: number, floor: number, height: number) => {
  // The arithmetic takes a ware's own drawing as 290 tall, centred on x 200 and standing at y 343.
  // A height of 145 gives scale 0.5, so the drawing is moved to x - 100 and floor - 171.5 for its
  // foot to meet the point.
  const scale = height / 290
  return placed(x - 200 * scale, floor - 343 * scale, scale, drawWare(byId(products(world), id).ware))
}

/**
 * Text that begins at x, where a plain text call without the last argument is used for centred
 * words.
 */
const line = (x: number, y: number, words: string, size: number, color: string) =>
  text(x, y, words, size, color, 'start')
/**
 * Works on the finished markup, so it depends on text writing exactly this attribute. If that
 * changed, the words would stay bold without any error.
 */
const lightLine = (...args: Parameters<typeof line>) =>
  line(...args).replace('font-weight="700"', 'font-weight="400"')

function pill(x: number, y: number, words: string, size: number, fill: string, color: string) {
  // Counts each character as one full size wide, which fits Chinese text, plus 1.6 for the
  // margins. Four characters at size 22 give a width of 123.2; Latin words would get a wider pill
  // than they need.
  const width = (words.length + 1.6) * size
  // The corner radius is more than half the height, 0.95 of the size, so the ends are fully round.
  return rect(x, y, width, size * 1.9, fill, size) + text(x + width / 2, y + size * 1.32, words, size, color)
}

const sparkle = (x: number, y: number, size: number) => icon('star-four-points', x, y, size, '#ffffffb0')

/** `copy` is the kicker, the headline, the line under it and the button. The first goods stand in front. */
const banner =
  ([from, to]: [string, string], copy: string, [front, left, right]: [number, number, number]): Drawing =>
  (world) => {
    // The order of the parts is fixed, and a part left out becomes an empty string. The bar
    // character can't appear in the words themselves.
    const [kicker = '', headline = '', promise = '', action = ''] = copy.split('|')
    // SVG paints in order, so later pieces cover earlier ones: the two goods at the sides must
    // come before the front one, and the words come last.
    return canvas(
      750,
      300,
      backdrop(from, to) +
        disc(570, 170, 200, '#ffffff1c') +
        disc(570, 170, 140, '#ffffff26') +
        disc(-10, 320, 110, '#ffffff12') +
        shape('M0 300v-22q190-34 380-12t370-22v56z', '#00000012') +
        sparkle(420, 50, 26) +
        sparkle(712, 62, 18) +
        ware(world, left, 468, 262, 150) +
        ware(world, right, 668, 262, 150) +
        ware(world, front, 568, 278, 218) +
        lightLine(44, 68, kicker, 22, '#ffffffe0') +
        line(42, 130, headline, 54, '#fff') +
        lightLine(44, 172, promise, 24, '#fff') +
        pill(44, 198, action, 22, '#fff3c9', tint(to, -0.2)),
    )
  }

/** A pale card of the picture cube: tall with its goods under the words, else with them at the right. */
const card =
  (height: number, color: string, copy: string, [front, behind]: number[]): Drawing =>
  (world) => {
    // A card has no kicker, so its copy has three parts where a banner has four.
    const [title = '', promise = '', action = ''] = copy.split('|')
    // A tall card needs two goods ids, a low one reads just the first. The assertions hide a
    // missing id from the type check, so a tall card given one id would look up undefined.
    const goods =
      height > 300
        ? disc(230, 300, 150, '#ffffff80') +
          ware(world, behind!, 112, 346, 140) +
          ware(world, front!, 236, 356, 200)
        : disc(286, 110, 92, '#ffffff80') + ware(world, front!, 274, height - 14, 136)
    // Every shade comes from the one colour: pale tints for the ground, dark ones for the words,
    // and the colour itself for the button.
    return canvas(
      346,
      height,
      backdrop(tint(color, 0.9), tint(color, 0.68)) +
        goods +
        line(22, 52, title, 32, tint(color, -0.35)) +
        lightLine(22, 86, promise, 21, tint(color, -0.2)) +
        pill(22, 108, action, 19, color, '#fff'),
    )
  }

/** Three counters side by side, for hot areas to lie over. */
const serviceDesk: Drawing = (world) =>
  canvas(
    710,
    330,
    backdrop('#6a55d8', '#3f7be0') +
      disc(650, 0, 130, '#ffffff14') +
      line(26, 56, '养殖服务站', 34, '#fff') +
      lightLine(214, 54, '学技术 · 问兽医 · 连设备', 22, '#ffffffd0') +
      (
        [
          [33, '生产实战课'],
          [36, '兽医问诊'],
          [35, '物联网年卡'],
        ] as const
      )
        .map(
          ([id, name], column) =>
            rect(20 + column * 228, 84, 214, 226, '#fff', 18) +
            ware(world, id, 127 + column * 228, 244, 160) +
            text(127 + column * 228, 288, name, 25, '#39424e'),
        )
        .join(''),
  )

/** A farmyard with those goods in it. */
const farmyard =
  (sky: string, productId: number, caption = ''): Drawing =>
  (world) =>
    canvas(
      640,
      360,
      backdrop(tint(sky, 0.55), tint(sky, 0.9)) +
        disc(560, 64, 34, '#ffe08a') +
        oval(130, 330, 330, 130, '#a5d68a') +
        oval(560, 360, 340, 130, '#8cc873') +
        rect(60, 176, 220, 84, '#fff7ea') +
        shape('M44 180l46-52h160l46 52z', '#e2664a') +
        [84, 130, 222].map((x) => rect(x, 198, 30, 24, '#8fc3e8', 4)).join('') +
        rect(174, 204, 34, 56, '#b9794f', 4) +
        stroke('M306 214v46M344 214v46', '#98a3b0', 5) +
        shape('M300 140l25-22 25 22v66l-25 28-25-28z', '#dfe5ec') +
        pigFace(130, 300, 0.8) +
        pigFace(226, 312, 0.6) +
        ware(world, productId, 480, 334, 220) +
        line(30, 70, caption, 38, tint(sky, -0.5)),
    )

/**
 * The canvas is as wide as its words, 35 for each character after 52 for the emblem and margins:
 * four characters give 192. These drawings need nothing from the world.
 */
const wordmark =
  (emblem: string, words: string, color: string): Drawing =>
  () =>
    canvas(52 + words.length * 35, 44, icon(emblem, 21, 22, 42, color) + line(48, 35, words, 35, color))

/**
 * The keys are also the file names in picture addresses and the names that blocks refer to. Using
 * satisfies checks each entry as a Drawing yet keeps the exact keys, from which ArtworkName is
 * made.
 */
const ARTWORK = {
  stockUp: banner(
    ['#ff8a3d', '#ee3f2b'],
    '青禾农资 · 厂家直供|饲料囤货节|满800减50 整车送到场|立即囤货',
    [4, 12, 8],
  ),
  biosecurity: banner(
    ['#35b6e8', '#1f62d6'],
    '守好猪场第一道门|消毒防疫专场|人车物全覆盖 低至8折|进入专场',
    [3, 17, 26],
  ),
  farrowing: banner(
    ['#4cc27a', '#178a56'],
    '多活一头是一头|产房好物推荐|保温 补奶 教槽一站配齐|去看看',
    [1, 25, 32],
  ),
  equipment: banner(
    ['#56688a', '#27324a'],
    '恒力设备工厂店|猪舍焕新季|通风饲喂设备 满400减30|进店选购',
    [11, 21, 5],
  ),
  membership: banner(
    ['#5a4630', '#221a12'],
    'SVIP 付费会员|会员享95折|常用饲料动保 天天会员价|了解权益',
    [36, 7, 16],
  ),
  feedCard: card(375, '#f08a1c', '饲料直供|厂家发货 新鲜到场|去选料', [12, 16]),
  healthCard: card(180, '#2a82e4', '正品动保|一物一码可追溯|去看看', [7]),
  toolsCard: card(180, '#14a38a', '器械耗材|常用常备更省心|去看看', [13]),
  gateCard: card(180, '#2f9e5b', '进场防护|换衣换鞋再进场|去看看', [18]),
  testCard: card(180, '#7a5cd6', '快速检测|场内自检早发现|去看看', [20]),
  serviceDesk,
  lesson: farmyard('#4fa3e0', 1, '教槽料这样喂'),
  weaning: farmyard('#f0a04b', 12),
  disinfection: farmyard('#4fa3e0', 3),
  ventilation: farmyard('#5cc0b0', 11),
  brand: wordmark('sprout', '青禾农资', '#ffffff'),
  headlines: wordmark('bullhorn', '快报', '#fe5c2d'),
  seckill: wordmark('lightning-bolt', '限时秒杀', '#ee3f2b'),
  group: wordmark('account-group', '拼团', '#ffffff'),
  shops: wordmark('storefront', '品牌好店', '#22252b'),
  notes: wordmark('compass', '猪友圈', '#22252b'),
} satisfies Record<string, Drawing>

export type ArtworkName = keyof typeof ARTWORK

/**
 * Gives only the address of a picture; drawArtwork makes the picture for the same name. The typed
 * name turns a misspelled one into a compile error.
 */
export const artwork = (world: World, name: ArtworkName) => pictureUrl(world, `pages/${name}.svg`)
/**
 * The name is any string here, so the cast allows the lookup and the optional call gives undefined
 * when nothing is found under it.
 */
export const drawArtwork = (world: World, name: string) => (ARTWORK as Record<string, Drawing>)[name]?.(world)

/**
 * The leading # is cut off because it would begin a fragment in the address: barley in #f59a1b
 * becomes menu/f59a1b/barley.svg.
 */
export const menuIcon = (world: World, emblem: string, color: string) =>
  pictureUrl(world, `menu/${color.slice(1)}/${emblem}.svg`)
/**
 * The emblem is centred on a square of 96, over a ground that runs from a lighter tint to the
 * colour itself.
 */
export const drawMenuIcon = (emblem: string, color: string) =>
  canvas(
    96,
    96,
    backdrop(tint(color, 0.3), color) + disc(14, 6, 44, '#ffffff22') + icon(emblem, 48, 48, 56, '#fff'),
  )

/** A shop's first two goods, on its own colour. */
export function drawShopCover(world: World, { id, color }: { id: number; color: string }) {
  // Takes the goods in their stored order. A shop with one or none still gets a cover, since each
  // ware below is drawn only if it exists.
  const [front, behind] = products(world).filter(({ merId }) => merId === id)
  // The second goods are drawn first and smaller, so that the first stand before them.
  return canvas(
    240,
    240,
    backdrop(tint(color, 0.6), tint(color, 0.15)) +
      disc(120, 116, 96, '#ffffff45') +
      (behind ? ware(world, behind.id, 166, 186, 118) : '') +
      (front ? ware(world, front.id, 96, 198, 152) : ''),
  )
}
