import { hasValue } from '@/common/values'
import type { Product } from '@/network/http/mall-api/goods'

export type PosterGoods = Pick<Product, 'image' | 'name' | 'price' | 'otPrice'>

const [WIDTH, HEIGHT, MARGIN] = [500, 750, 50]
/** Pixels to a unit of the layout. */
const SHARPNESS = 2

export async function loadPicture(src: string) {
  const picture = Object.assign(new Image(), { src })
  await picture.decode()
  return picture
}

/** The text in lines no wider than `width`; what is left after the second is cut off. */
function twoLines(context: CanvasRenderingContext2D, text: string, width: number): string[] {
  const lines = ['']
  for (const character of text) {
    if (context.measureText(lines.at(-1) + character).width <= width) lines[lines.length - 1] += character
    else lines.push(character)
  }
  const [first = '', second = ''] = lines
  return [first, lines.length > 2 ? `${second.slice(0, -1)}…` : second]
}

/** The poster as a PNG data address. `inlinePicture` is the goods' picture in a form that a canvas may export. */
export async function drawPoster(goods: PosterGoods, inlinePicture: string, link: string): Promise<string> {
  const { toDataURL } = await import('qrcode')
  const [picture, code, logo] = await Promise.all([
    loadPicture(inlinePicture),
    toDataURL(link, { errorCorrectionLevel: 'L', margin: 1, scale: 8 }).then(loadPicture),
    loadPicture(`${import.meta.env.BASE_URL}icon.svg`),
  ])
  const canvas = Object.assign(document.createElement('canvas'), {
    width: WIDTH * SHARPNESS,
    height: HEIGHT * SHARPNESS,
  })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No canvas')
  const { fontFamily } = getComputedStyle(document.body)
  const pen = (font: string, color: string) =>
    Object.assign(context, { font: `${font} ${fontFamily}`, fillStyle: color })
  context.scale(SHARPNESS, SHARPNESS)

  const ground = context.createLinearGradient(0, 0, 0, HEIGHT)
  ground.addColorStop(0, '#ffd9c2')
  ground.addColorStop(0.7, '#fff')
  context.fillStyle = ground
  context.fillRect(0, 0, WIDTH, HEIGHT)
  context.drawImage(picture, MARGIN, MARGIN, 400, 400)

  pen('500 23px', '#3d3d3d')
  twoLines(context, goods.name, 220).forEach((line, index) =>
    context.fillText(line, MARGIN, 502 + index * 34),
  )
  pen('bold 22px', '#ff691e').fillText('￥', 296, 506)
  pen('bold 36px', '#ff691e').fillText(String(goods.price ?? ''), 318, 506, 140)
  const struck = `划线价：${hasValue(goods.otPrice) ? goods.otPrice : ''}`
  pen('20px', '#b0b0b0').fillText(struck, 298, 538)
  context.fillRect(298, 530, context.measureText(struck).width, 1.5)
  context.fillRect(282, 482, 1, 56)

  context.drawImage(code, MARGIN, 590, 120, 120)
  context.drawImage(logo, MARGIN + 49, 639, 22, 22)
  pen('20px', '#707070').fillText('长按或扫描查看', 184, 658)
  context.drawImage(logo, 376, 600, 64, 64)
  context.textAlign = 'center'
  pen('bold 20px', '#3d3d3d').fillText('Halvessa', 408, 696)
  return canvas.toDataURL()
}
