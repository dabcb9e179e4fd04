// The things the shop sells, each drawn on 400 × 400 and standing on the line y = 340.
import { times } from '../../core/helpers'
import { disc, icon, oval, pigFace, placed, rect, shape, stroke, text, tint } from './drawing'

/**
 * Describes a product's look as plain data. `form` is limited to the keys of `FORMS`, so a drawing
 * added there becomes a valid value here. `color` has to be "#rrggbb", because `tint` reads its
 * digits by position and the goods pictures append alpha digits to it.
 */
export interface Ware {
  form: keyof typeof FORMS
  color: string
  /** What is printed on it. */
  label: string
}

/**
 * Neutral colours that stay the same whatever colour the ware has.
 */
const [WHITE, STEEL, DARK_STEEL, INK] = ['#ffffff', '#d5dbe2', '#98a3af', '#39424e']
/**
 * The last two digits are alpha, about 25% for the gleam and 9% for the shade, so they lighten or
 * darken any colour beneath. Both have to be painted after the body they lie on.
 */
const [GLEAM, SHADE] = ['#ffffff40', '#00000018']

/** The label, as large as fits that width. */
const print = (label: string, y: number, width: number, color: string, largest = 34) =>
  text(200, y, label, Math.min(largest, width / label.length), color)
/**
 * Two bars that stand for small lettering, both centred on x = 200. With a width of 90, the first
 * runs from 155 to 245 and the second, 10 lower and two thirds as wide, from 170 to 230.
 */
const smallPrint = (y: number, width: number, color: string) =>
  rect(200 - width / 2, y, width, 4, color, 2) + rect(200 - width / 3, y + 10, width / 1.5, 4, color, 2)

/**
 * Each function returns markup without a ground, painted from back to front. Labels go through
 * `print`, which centres on x = 200 and counts each character as wide as the font size: in the
 * sack's 160, four characters get the cap of 34 and eight get 20. A front whose middle is
 * elsewhere has to shift its print with `placed`.
 */
const FORMS = {
  // The pale cloth comes first and the coloured bands cover its top and bottom, which leaves the
  // middle clear for the pig and the barley.
  sack: (color: string, label: string) =>
    shape('M104 64h192l-7 26q26 120 8 226l9 24q-106 12-212 0l9-24q-18-106 8-226z', '#fffdf6') +
    shape(
      'M111 90h178q8 34 11 62H100q3-28 11-62zM97 274q103-34 206 0l-6 42 9 24q-106 12-212 0l9-24z',
      color,
    ) +
    shape('M272 64h24l-7 26q26 120 8 226l9 24-30 3q22-140-4-279z', SHADE) +
    `<path d="M110 76h180" stroke="${color}" stroke-width="2" stroke-dasharray="6 5"/>` +
    print(label, 134, 160, WHITE) +
    disc(200, 210, 46, tint(color, 0.82)) +
    pigFace(200, 214, 0.7) +
    icon('barley', 130, 214, 44, '#e2b045') +
    icon('barley', 270, 214, 44, '#e2b045') +
    text(200, 304, '科学配方 营养均衡', 17, WHITE) +
    smallPrint(316, 90, '#ffffff80'),
  // The panel's corner radius of 58 is half its width of 116, so its ends are full half circles.
  // The label is a darker tint of the colour because the panel is white.
  pouch: (color: string, label: string) =>
    shape('M112 76h176l-4 210 10 50q-94 14-188 0l10-50z', color) +
    rect(112, 76, 176, 22, tint(color, -0.2), 3) +
    rect(126, 108, 10, 200, GLEAM, 5) +
    rect(142, 130, 116, 160, WHITE, 58) +
    pigFace(200, 178, 0.5) +
    print(label, 236, 104, tint(color, -0.25)) +
    smallPrint(252, 60, STEEL),
  bottle: (color: string, label: string) =>
    rect(168, 58, 64, 40, color, 7) +
    times(6, (rib) => rect(175 + rib * 9.5, 63, 3, 30, SHADE)).join('') +
    shape('M174 98h52v12q46 16 46 56v156q0 20-20 20H148q-20 0-20-20V166q0-40 46-56z', WHITE) +
    rect(128, 176, 144, 132, color) +
    shape('M128 262q72-30 144 0v46H128z', tint(color, -0.2)) +
    print(label, 224, 124, WHITE) +
    icon('shield-plus', 200, 280, 36, WHITE) +
    shape('M252 124q20 16 20 42v156q0 20-20 20z', SHADE),
  // The vial is drawn around x = 200 and moved 42 to the left as one group, so `print` stays
  // centred on it. Coming after the box, it stands in front: its white label ends at 216, while
  // the box starts at 196.
  vial: (color: string, label: string): string =>
    rect(196, 104, 122, 232, color, 6) +
    rect(196, 250, 122, 50, tint(color, -0.22)) +
    icon('shield-plus', 274, 156, 54, WHITE) +
    text(276, 282, '兽用', 22, WHITE) +
    placed(
      -42,
      0,
      1,
      rect(166, 132, 68, 16, tint(color, -0.1), 6) +
        rect(170, 146, 60, 22, STEEL, 4) +
        shape('M178 168h44v10q36 8 36 38v108q0 18-18 18h-80q-18 0-18-18V216q0-30 36-38z', '#a9662a') +
        rect(142, 226, 116, 88, WHITE) +
        rect(142, 226, 116, 12, color) +
        print(label, 274, 102, INK) +
        smallPrint(288, 70, STEEL) +
        rect(153, 198, 8, 22, GLEAM, 4),
    ),
  canister: (color: string, label: string) =>
    rect(128, 72, 50, 32, INK, 6) +
    stroke('M204 116q0-30 28-30h18q26 0 28 52', tint(color, -0.12), 18) +
    shape('M124 104h70l82 22q18 6 18 28v166q0 22-22 22H128q-22 0-22-22V128q0-24 18-24z', color) +
    rect(114, 136, 8, 180, GLEAM, 4) +
    rect(132, 166, 136, 148, WHITE, 10) +
    icon('water-check', 200, 206, 54, color) +
    print(label, 268, 118, INK) +
    smallPrint(284, 80, STEEL),
  // The handle is painted first, so that the lid, from 120 to 148, hides its ends at 140.
  tub: (color: string, label: string) =>
    stroke('M104 140q96-150 192 0', DARK_STEEL, 5) +
    shape('M104 140h192l-16 188q-80 28-160 0z', WHITE) +
    shape('M108 186h184l-9 108H117z', color) +
    shape('M268 140h28l-16 188-22 7z', SHADE) +
    rect(94, 120, 212, 28, tint(color, -0.15), 9) +
    print(label, 240, 150, WHITE) +
    smallPrint(260, 96, '#ffffff90'),
  // A lighter top and a darker side make the box look solid. The front runs from 86 to 290 with
  // its middle at 188, hence the shift of -12 for what is printed on it.
  carton: (color: string, label: string) =>
    shape('M86 150l40-42h200l-36 42z', tint(color, 0.45)) +
    shape('M290 150l36-42v190l-36 42z', tint(color, -0.25)) +
    rect(86, 150, 204, 190, WHITE) +
    shape('M86 268q102-46 204 0v72H86z', color) +
    placed(
      -12,
      0,
      1,
      print(label, 208, 170, tint(color, -0.2)) + smallPrint(222, 100, STEEL) + pigFace(200, 298, 0.6),
    ),
  // The trough is built in layers: dark opening, grain, then the steel front, which covers the
  // lower part of both so that the grain seems to lie inside.
  feeder: (color: string, label: string) =>
    stroke('M112 300V150h176v150', DARK_STEEL, 9) +
    shape('M122 88h156v84l-56 92h-44l-56-92z', color) +
    rect(136, 104, 10, 66, GLEAM, 5) +
    rect(112, 72, 176, 22, tint(color, -0.2), 8) +
    rect(182, 262, 36, 40, DARK_STEEL) +
    print(label, 144, 104, WHITE) +
    oval(200, 298, 116, 18, DARK_STEEL) +
    oval(200, 300, 92, 11, '#e2b045') +
    shape('M84 298q116 36 232 0l-16 34q-100 22-200 0z', STEEL),
  // The translucent cone of light goes first, behind everything. The bulb reaches from 190 to 274
  // and the shade, painted later, ends at 232, so just the lower half of the bulb shows.
  lamp: (color: string, label: string) =>
    shape('M110 236h180l56 104H54z', '#ffb34744') +
    stroke('M200 20v70', INK, 6) +
    rect(176, 82, 48, 44, INK, 8) +
    disc(200, 232, 42, '#ff7a3d') +
    disc(200, 236, 26, '#ffe08a') +
    shape('M96 232q8-112 104-112t104 112z', color) +
    stroke('M124 200q12-44 46-58', GLEAM, 9) +
    rect(88, 226, 224, 14, STEEL, 7) +
    print(label, 200, 110, WHITE) +
    pigFace(200, 314, 0.6),
  // The water is painted before the pale front of the bowl, which hides its lower half.
  bowl: (color: string, label: string) =>
    rect(186, 50, 28, 70, DARK_STEEL) +
    rect(176, 92, 48, 22, '#d9a441', 4) +
    rect(120, 112, 160, 170, '#bcc5cf', 50) +
    rect(190, 176, 20, 56, '#d9a441', 8) +
    oval(200, 262, 108, 32, DARK_STEEL) +
    oval(200, 266, 92, 22, tint(color, 0.45)) +
    shape('M92 262q108 62 216 0-6 80-108 80T92 262z', '#eef1f5') +
    print(label, 158, 110, INK, 24) +
    icon('water', 200, 244, 26, color),
  // Every blade is the same path starting at the hub and turned about (200, 200) in steps of 60
  // degrees, so six fill the circle. The guard's rings come after the blades to lie over them, and
  // the label sits on the housing below the dark disc, which ends at 304.
  fan: (color: string, label: string) =>
    rect(76, 86, 248, 254, STEEL, 14) +
    disc(200, 200, 104, INK) +
    times(
      6,
      (blade) =>
        `<path d="M200 200q-44-50-20-94 40-10 52 12-8 50-32 82z" fill="${color}" transform="rotate(${blade * 60} 200 200)"/>`,
    ).join('') +
    [48, 76, 102]
      .map(
        (radius) =>
          `<circle cx="200" cy="200" r="${radius}" fill="none" stroke="#ffffff70" stroke-width="2"/>`,
      )
      .join('') +
    disc(200, 200, 22, WHITE) +
    print(label, 330, 130, INK, 20),
  // The body runs from 112 to 276, so its middle is 194 and the print moves by -6. The screen and
  // the middle button share that axis.
  meter: (color: string, label: string) =>
    stroke('M262 300q70 30 62-90', INK, 5) +
    rect(312, 136, 24, 80, DARK_STEEL, 12) +
    rect(112, 70, 164, 270, color, 26) +
    rect(128, 92, 132, 116, INK, 12) +
    stroke('M140 166h26l12-40 18 62 14-36 8 14h30', '#7ff0c4', 5) +
    placed(-6, 0, 1, print(label, 246, 124, WHITE, 24)) +
    [152, 194, 236].map((x) => disc(x, 292, 15, '#ffffffd0')).join(''),
  // Drawn lying flat along y = 200, then turned as a whole, which lowers the needle on the left
  // and raises the plunger. Change positions in the flat drawing, not the turned one. Marks
  // alternate between 14 and 8 long. The barrel's middle is 190, hence the shift of -10.
  syringe: (color: string, label: string) =>
    `<g transform="rotate(-35 200 200)">${
      stroke('M14 200h70', DARK_STEEL, 4) +
      rect(74, 188, 36, 24, '#d9a441', 5) +
      rect(270, 192, 76, 16, DARK_STEEL) +
      rect(340, 160, 20, 80, color, 10) +
      rect(104, 164, 172, 72, WHITE, 14) +
      rect(112, 172, 156, 56, tint(color, 0.65), 9) +
      times(9, (mark) => rect(128 + mark * 15, 172, 2, mark % 2 ? 8 : 14, INK)).join('') +
      rect(268, 136, 20, 128, color, 10) +
      placed(-10, 0, 1, print(label, 218, 124, INK, 24))
    }</g>`,
  // The index serves as `front`: 0 is the darker tag behind, 1 the one painted over it, 66 further
  // left and 30 lower. It also ends the printed number, giving 0860 and 0861. The front tag's
  // lower edge, 336 + 4, meets the standing line at 340.
  tags: (color: string, label: string) =>
    [tint(color, -0.15), color]
      .map((fill, front) =>
        placed(
          36 - front * 66,
          front * 30 - 26,
          1,
          shape(
            'M170 116a30 30 0 0160 0q0 56 52 72 10 4 10 16v112q0 20-20 20H128q-20 0-20-20V204q0-12 10-16 52-16 52-72z',
            fill,
          ) +
            disc(200, 116, 13, INK) +
            print(label, 236, 120, INK, 22) +
            text(200, 304, `086${front}`, 58, INK),
        ),
      )
      .join(''),
  // Works like the tags, with the darker boot behind. Only index 1 gets the label, as the front
  // boot partly covers the other.
  boots: (color: string, label: string) =>
    [tint(color, -0.2), color]
      .map((fill, front) =>
        placed(
          16 - front * 56,
          front * 14 - 14,
          1,
          shape('M146 84h108l-6 160q20 24 62 34 26 8 24 44H150q-8-60 2-100z', fill) +
            rect(142, 78, 116, 18, INK, 6) +
            shape('M146 320h192v22H226l-10-8-16 8h-54z', INK) +
            rect(160, 110, 8, 120, GLEAM, 4) +
            (front ? placed(6, 0, 1, print(label, 160, 70, WHITE)) : ''),
        ),
      )
      .join(''),
  // The second card is a lighter rectangle turned by 10 degrees and painted first, so only its
  // edges show behind the main one.
  card: (color: string, label: string) =>
    `<g transform="rotate(-10 200 220)">${rect(72, 110, 264, 168, tint(color, 0.45), 18)}</g>` +
    rect(60, 150, 280, 176, color, 18) +
    shape('M60 280q140-56 280-6v34q0 18-18 18H78q-18 0-18-18z', SHADE) +
    rect(82, 172, 42, 30, '#f7d787', 6) +
    pigFace(298, 190, 0.42) +
    print(label, 252, 220, WHITE) +
    text(200, 304, '8860 2046 **** ****', 17, '#ffffffc0'),
  screen: (color: string, label: string) =>
    rect(74, 108, 252, 196, INK, 14) +
    rect(86, 120, 228, 168, color, 6) +
    icon('play-circle', 200, 182, 74, WHITE) +
    print(label, 258, 190, WHITE, 28) +
    shape('M44 306h312q0 28-30 28H74q-30 0-30-28z', STEEL),
  // The narrow body leaves 66 for the label, so four characters come out at 16.5.
  flask: (color: string, label: string) =>
    rect(152, 66, 96, 56, STEEL, 16) +
    rect(146, 116, 108, 226, color, 22) +
    rect(146, 116, 108, 12, DARK_STEEL) +
    rect(158, 142, 8, 176, GLEAM, 4) +
    pigFace(202, 210, 0.55) +
    print(label, 276, 66, WHITE),
}

/** The ware with its shadow, on no ground. Place it with `placed`. */
export const drawWare = ({ form, color, label }: Ware) =>
  oval(200, 343, 132, 13, '#00000016') + FORMS[form](color, label)
