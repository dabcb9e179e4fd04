// Draws the captchas' pictures. Node has no canvas, so the few characters are written stroke by stroke.
import { crc32, deflateSync } from 'node:zlib'

export interface Point {
  x: number
  y: number
}

type Colour = readonly [red: number, green: number, blue: number, alpha: number]

/**
 * Lengths and points are in units of the reference picture, with x running right and y running
 * down. The piece's strip is 47 wide and as high as the whole picture, with a disc of radius 19
 * centred at 23.5, 80.
 */
export const WIDTH = 310
export const HEIGHT = 155
const PIECE = { width: 47, radius: 19, y: 80 }
/** Pixels to one of the reference picture, for sharp screens. */
const SCALE = 2

/** Each stroke is a line through points on a 9 by 9 grid, a point being its two digits. */
const STROKES: Record<string, string> = {
  天: '1171 0484 41443608 445688',
  人: '40433608 435688',
  山: '4047 1317 1777 7378',
  田: '1118 117178 1474 4147 1777',
  王: '1171 1474 0888 4148',
  木: '0282 4048 423407 425487',
  牛: '202204 2272 0585 4048',
  中: '1216 127276 1575 4048',
  禾: '704111 0383 4148 433507 435587',
  米: '1122 7162 0383 4048 433507 435587',
}
export const WORDS = Object.keys(STROKES)

/**
 * Asks `colourAt` for each pixel in reference units, so x steps by 0.5 and a width of 310 gives
 * 620 columns. The result is bare base64, without a data URL prefix.
 */
function png(width: number, colourAt: (point: Point) => Colour): string {
  const [columns, rows] = [width * SCALE, HEIGHT * SCALE]
  // A PNG line starts with a filter byte, then four bytes for each pixel: 1 + 620 * 4 = 2481 for
  // the full width. `Buffer.alloc` leaves that byte 0, which means unfiltered, so the pixels are
  // written from the second byte on.
  const lineLength = 1 + columns * 4
  const pixels = Buffer.alloc(rows * lineLength)
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++)
      pixels.set(colourAt({ x: column / SCALE, y: row / SCALE }), row * lineLength + 1 + column * 4)

  // PNG numbers are four bytes, big end first. Without the padding, short values would yield too
  // few bytes and odd digits would be dropped.
  const number = (value: number) => Buffer.from(value.toString(16).padStart(8, '0'), 'hex')
  // The length counts the data alone, while the checksum covers the type as well.
  const chunk = (type: string, data: Buffer) => {
    const named = Buffer.concat([Buffer.from(type), data])
    return Buffer.concat([number(data.length), named, number(crc32(named))])
  }
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', Buffer.concat([number(columns), number(rows), Buffer.from([8, 6, 0, 0, 0])])),
    chunk('IDAT', deflateSync(pixels)),
    chunk('IEND', Buffer.alloc(0)),
  ]).toString('base64')
}

/**
 * Shares beyond 0 and 1 are cut off, so callers can pass a signed distance from an edge and get a
 * soft rim one unit wide. A share of 0 or less returns `under` untouched.
 */
function mix(under: Colour, over: Colour, share: number): Colour {
  if (share <= 0) return under
  const blend = (channel: 0 | 1 | 2) => under[channel] + (over[channel] - under[channel]) * Math.min(share, 1)
  return [blend(0), blend(1), blend(2), 255]
}

const WHITE: Colour = [255, 255, 255, 255]
const INK: Colour = [91, 53, 36, 255]

/**
 * Painted from back to front, each layer over the last. The sun is a disc of radius 22 around 248,
 * 52: at a distance of 21.5 its share is 0.5, and from 22 on only sky is left. Each hill begins
 * where y passes its wave.
 */
function landscape({ x, y }: Point): Colour {
  const sky = mix([190, 224, 247, 255], [255, 240, 220, 255], y / 90)
  const sun = mix(sky, [255, 214, 150, 255], 22 - Math.hypot(x - 248, y - 52))
  const far = mix(sun, [186, 222, 178, 255], y - 82 - 13 * Math.sin(x / 42))
  return mix(far, [146, 203, 150, 255], y - 120 - 10 * Math.cos(x / 58))
}

/**
 * Projects the point on the line and holds `along` between 0 and 1, so beyond an end the distance
 * is to that end. The two ends must differ, or the division gives NaN.
 */
function distanceToLine({ x, y }: Point, from: Point, to: Point): number {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const along = Math.max(0, Math.min(1, ((x - from.x) * dx + (y - from.y) * dy) / (dx * dx + dy * dy)))
  return Math.hypot(x - from.x - along * dx, y - from.y - along * dy)
}

/**
 * Turns a word's strokes into line segments around its centre, with one random tilt of up to 0.35
 * radians either way for the whole word. Each call tilts anew.
 */
function linesOf(word: string, centre: Point): [Point, Point][] {
  const tilt = (Math.random() - 0.5) * 0.7
  // Digit 4 is the middle of the grid, so "08" lies 14.4 left of the centre and 14.4 below it
  // before the tilt.
  const place = ([column, row]: string): Point => {
    const [x, y] = [(Number(column) - 4) * 3.6, (Number(row) - 4) * 3.6]
    return {
      x: centre.x + x * Math.cos(tilt) - y * Math.sin(tilt),
      y: centre.y + x * Math.sin(tilt) + y * Math.cos(tilt),
    }
  }
  // A stroke of three points gives two segments: "445688" runs from 44 to 56, then from 56 to 88.
  // An unknown word gives none and leaves the landscape bare.
  return (STROKES[word] ?? '').split(' ').flatMap((stroke) => {
    const points = (stroke.match(/../g) ?? []).map(place)
    return points.slice(1).map((point, index): [Point, Point] => [points[index] ?? point, point])
  })
}

/**
 * The segments are worked out once, before any pixel is coloured, because a tilt chosen per pixel
 * would tear the words apart.
 */
export function drawWords(words: (Point & { word: string })[]): string {
  const written = words.map((centre) => ({ centre, lines: linesOf(centre.word, centre) }))
  return png(WIDTH, (point) => {
    // The box spares measuring far pixels. A corner of the grid is at most 20.4 from the centre
    // and the white rim adds 3.4, so 25 cuts nothing off. Where boxes overlap, the earlier word
    // wins.
    const near = written.find(
      ({ centre }) => Math.abs(centre.x - point.x) < 25 && Math.abs(centre.y - point.y) < 25,
    )
    if (!near) return landscape(point)
    const distance = Math.min(...near.lines.map(([from, to]) => distanceToLine(point, from, to)))
    // Ink reaches 1.9 from the line and a white rim 3.4, which keeps the word legible on the
    // landscape. Multiplying by `SCALE` narrows the soft edge to half a unit, one pixel.
    return mix(mix(landscape(point), WHITE, (3.4 - distance) * SCALE), INK, (1.9 - distance) * SCALE)
  })
}

/** A picture with a round gap, and the strip that fills it when it is moved right by `offset`. */
export function drawPuzzle(offset: number) {
  // How far a point lies inside the gap, negative outside it. Limiting the share to 0.45 darkens
  // the gap while the landscape still shows through.
  const depth = ({ x, y }: Point) => PIECE.radius - Math.hypot(x - offset - PIECE.width / 2, y - PIECE.y)
  return {
    originalImageBase64: png(WIDTH, (point) => mix(landscape(point), INK, Math.min(depth(point), 0.45))),
    jigsawImageBase64: png(PIECE.width, ({ x, y }) => {
      // The strip's own x starts at 0, so the offset is added to copy the landscape from under the
      // gap. Outside the disc it is transparent, down to a depth of 2 it is white, and from 3 on
      // pure landscape.
      const source = { x: x + offset, y }
      return depth(source) < 0 ? [0, 0, 0, 0] : mix(WHITE, landscape(source), depth(source) - 2)
    }),
  }
}
