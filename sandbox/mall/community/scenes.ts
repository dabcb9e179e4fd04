// The covers of the community's notes. A scene is 400 wide and stands on the line y = 0, with 110 of ground below.
import { cycle, times } from '../../core/helpers'
import {
  backdrop,
  canvas,
  disc,
  oval,
  pigFace,
  placed,
  rect,
  shape,
  stroke,
  text,
  tint,
} from '../pictures/drawing'

/**
 * Shared by the railing, the bands of the silo and the bars of the truck.
 */
const STEEL = '#aab6c2'

/** A standing pig about 170 long, centred on that point. */
const pig = (x: number, y: number, scale: number) =>
  placed(
    x,
    y,
    scale,
    oval(4, 62, 70, 8, '#00000018') +
      stroke('M70-14q20-4 14-18t-10 4 18 2', '#f29aa0', 4) +
      [-38, -14, 24, 46].map((at) => rect(at, 24, 16, 38, '#f3aeae', 6)).join('') +
      oval(10, 0, 66, 44, '#f8b9b6') +
      pigFace(-44, -6, 0.9),
  )

/**
 * `x` is the middle of the trunk. At size 40 the crown is centred at -52 with a radius of 24.8, so
 * it overlaps the top of the trunk and leaves no gap.
 */
const tree = (x: number, size: number) =>
  rect(x - 3, -size, 6, size, '#8a6a4a') + disc(x, -size * 1.3, size * 0.62, '#58a868')

/**
 * Sun, clouds and hills lie above the line, and the ground fills the 110 below it. It goes first
 * in a scene, because later shapes are painted over earlier ones.
 */
const outdoors = (ground = '#9bd07f') =>
  disc(340, -190, 26, '#fff3c4') +
  oval(70, -185, 42, 12, '#ffffffcc') +
  oval(92, -196, 24, 13, '#ffffffcc') +
  shape('M0-50Q90-140 190-70T400-90V0H0z', '#b9dfb0') +
  rect(0, 0, 400, 110, ground)

/**
 * Three windows on the wall, then a floor with five faint stripes, 20 apart.
 */
const indoors = (floor: string) =>
  times(3, (at) => rect(34 + at * 120, -190, 92, 54, '#ffffffb0', 6)).join('') +
  rect(0, 0, 400, 110, floor) +
  times(5, (at) => rect(0, 14 + at * 20, 400, 3, '#00000012')).join('')

/**
 * Eleven bars, 38 apart, run from 8 to 388 and so span the width. Pigs added after it stand in
 * front.
 */
const railing = () =>
  times(11, (at) => rect(8 + at * 38, -92, 6, 92, STEEL)).join('') + rect(0, -98, 400, 9, STEEL, 4)

/**
 * `x` is the left edge of the wall. The roof starts 12 before it and is 214 wide against 190, so
 * it juts out equally on both sides.
 */
const barn = (x: number, roof: string) =>
  rect(x, -66, 190, 72, '#fffaf0') +
  shape(`M${x - 12}-62l30-44h154l30 44z`, roof) +
  times(4, (at) => rect(x + 16 + at * 43, -44, 28, 20, '#8fc3e6', 3)).join('')

/**
 * Legs and braces come first so that the body covers their upper ends; the darker right side and
 * the steel bands go on top. It stands 14 below the line, a little nearer than the horizon.
 */
const silo = (x: number, scale: number) =>
  placed(
    x,
    14,
    scale,
    stroke('M-38-80V0M38-80V0M-38-8l76-50M38-8l-76-50', '#7d8a98', 4) +
      shape('M-42-170L-10-200h20l32 30v90L8-30H-8l-34-50z', '#e9eef3') +
      shape('M10-200l32 30v90L8-30l14-50v-90z', '#cdd6df') +
      stroke('M-41-170h82M-41-140h82M-41-110h82M-41-80h82', STEEL, 2),
  )

/**
 * One blade is drawn above the hub and turned about it in steps of 60 degrees. The hub comes last,
 * to cover the inner ends of the blades.
 */
const fan = (x: number) =>
  rect(x - 76, -186, 152, 152, '#8593a1', 10) +
  disc(x, -110, 66, '#3d4854') +
  times(
    6,
    (at) => `<g transform="rotate(${at * 60} ${x} -110)">${oval(x + 6, -146, 14, 26, '#dfe6ec')}</g>`,
  ).join('') +
  disc(x, -110, 13, '#f0b01e')

/**
 * Each scene is a string of SVG shapes, painted from back to front. `drawCover` passes a colour to
 * all of them, and those with fixed colours ignore it.
 */
const SCENES = {
  farm: (color: string) =>
    outdoors() + tree(30, 40) + barn(70, color) + silo(322, 0.7) + pig(130, 52, 0.6) + pig(270, 62, 0.45),
  silo: (color: string) =>
    outdoors('#d8d2c2') + barn(250, color) + silo(84, 1.05) + silo(190, 1.05) + pig(310, 60, 0.5),
  pen: () => indoors('#d9c7a6') + railing() + pig(300, -8, 0.75) + pig(130, 20, 1.1) + pig(306, 66, 0.5),
  // The five small pigs stand 76 apart, alternately at 66 and 78, so that the row looks uneven.
  litter: () =>
    indoors('#8cc7a1') +
    railing() +
    pig(200, -36, 1.55) +
    times(5, (at) => pig(52 + at * 76, 66 + (at % 2) * 12, 0.42)).join(''),
  // The red shade is painted over the bulb and ends at -138, which leaves the lower part of the
  // bulb showing.
  lamp: () =>
    rect(0, 0, 400, 110, '#c9906a') +
    shape('M158-140h84L372 60H28z', '#ffd97a88') +
    oval(200, 56, 176, 38, '#ffd98f') +
    stroke('M200-214v30', '#4a4f57', 5) +
    disc(200, -140, 18, '#fff3c4') +
    shape('M146-138q6-52 54-52t54 52z', '#d9402f') +
    pig(205, 0, 0.6) +
    pig(120, 36, 0.62) +
    pig(280, 42, 0.62),
  fan: () => rect(0, 0, 400, 110, '#c3ccd4') + fan(112) + fan(288) + pig(200, 46, 0.72),
  // The faces come before the steel bars, so the pigs look out from behind them. The wheels come
  // last and overlap the chassis.
  truck: (color: string) =>
    outdoors('#8e98a3') +
    times(4, (at) => rect(16 + at * 104, 78, 60, 6, '#ffffffaa')).join('') +
    rect(34, -92, 232, 108, '#eef2f5', 8) +
    times(3, (at) => pigFace(78 + at * 72, -44, 0.62)).join('') +
    stroke('M38-18h224M38 0h224M38-88h224', STEEL, 6) +
    shape('M272-66h58l36 46v48h-94z', color) +
    shape('M286-54h38l24 32h-62z', '#dff1ff') +
    rect(30, 14, 340, 16, '#4a4f57', 5) +
    [86, 146, 316].map((at) => disc(at, 36, 24, '#2f343b') + disc(at, 36, 10, '#d5dbe1')).join(''),
  // Every bar ends at 28, which is also the lowest grid line. The orange line has its points over
  // the middles of the bars, 22 above each top: the first bar reaches -142 and the line starts at
  // -164.
  chart: (color: string) =>
    rect(30, -196, 340, 256, '#fff', 18) +
    times(4, (at) => rect(54, -140 + at * 56, 292, 2, '#e8ebef')).join('') +
    [170, 150, 156, 116, 92]
      .map((tall, at) => rect(66 + at * 56, 28 - tall, 36, tall, tint(color, 0.6 - at * 0.15), 6))
      .join('') +
    stroke('M84-164l56 20 56-6 56 40 56 24', '#ff8a4c', 5) +
    pig(316, 56, 0.62),
}

export type Scene = keyof typeof SCENES

/** `variant` changes the colours and the height. */
export function drawCover(scene: Scene, caption: string, variant: number) {
  const color = cycle(['#2f9e5b', '#e8683a', '#2a82e4', '#14a3a3', '#7a5cd6'], variant)
  // Multiplying by 3 takes the heights in another order than the colours: variant 1 gets the
  // second colour and a height of 520, variant 2 the third and 440.
  const height = cycle([400, 440, 410, 520, 480], variant * 3)
  // Centres the caption in the room above the scene, which takes about 210 over its line and 110
  // below. At height 400 the baseline is 62, at 520 it is 122; the 22 is half the size of the
  // letters.
  const captionLine = (height - 320) / 2 + 22
  // The scene is moved so that its line lies 110 above the bottom edge; extra height therefore
  // becomes sky.
  return canvas(
    400,
    height,
    backdrop(tint(color, 0.72), tint(color, 0.92)) +
      placed(0, height - 110, 1, SCENES[scene](color)) +
      text(200, captionLine, caption, 44, tint(color, -0.35)),
  )
}
