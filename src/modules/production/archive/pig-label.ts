// The label that is printed for a pig's pen: a code that the production home's scanner opens, over its ear number.
import { PALETTE } from '@/common/palette'
import { qrCodeMaker } from '@/page-kit'
import { DETAIL_PAGE } from './links'

const WIDTH = 600
const HEIGHT = 760
const CAPTION_TOP = 640
const CAPTION_MARGIN = 20

/** Printed labels hold this text, so its shape cannot change. */
export const codeText = (id: string, earNumber: string) =>
  JSON.stringify({ url: DETAIL_PAGE, query: { id, earNumber }, type: 'url', qv: 'qv' })

/** A PNG data address. */
export async function drawLabel(text: string, caption: string): Promise<string> {
  const code = new Image()
  code.src = await qrCodeMaker(text, WIDTH)
  await code.decode()

  const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('No canvas to draw on')
  context.fillStyle = 'white'
  context.fillRect(0, 0, WIDTH, HEIGHT)
  context.drawImage(code, 0, 0)
  context.fillStyle = PALETTE.ink
  context.font = `36px ${getComputedStyle(document.body).fontFamily}`
  context.textAlign = 'center'
  context.textBaseline = 'top'
  context.fillText(caption, WIDTH / 2, CAPTION_TOP, WIDTH - 2 * CAPTION_MARGIN)
  return canvas.toDataURL()
}
