import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import wasmUrl from 'zxing-wasm/reader/zxing_reader.wasm?url'

export interface ScannedCode {
  text: string
  /** False for a bar code, and for any other kind. */
  isQrCode: boolean
}

// Left to itself, the decoder would fetch its code from a public CDN.
prepareZXingModule({ overrides: { locateFile: () => wasmUrl } })

const detector = new BarcodeDetector()
/** Not of every kind: a blurred QR code may pass for an ITF code. */
const barCodeDetector = new BarcodeDetector({ formats: ['code_128', 'code_39', 'code_93', 'codabar'] })
const middle = document.createElement('canvas')

/** The square that holds the scanner's frame. A cheap phone would take twice as long to search all of the picture. */
function middleOf(video: HTMLVideoElement) {
  const { videoWidth, videoHeight } = video
  const side = Math.min(videoWidth, videoHeight)
  middle.width = middle.height = side
  middle.getContext('2d')?.drawImage(video, (side - videoWidth) / 2, (side - videoHeight) / 2)
  return middle
}

/** An iPhone's canvas holds hardly more pixels, and stays empty when a photo has them. */
const MOST_PIXELS = 16_000_000

async function fitCanvas(photo: Blob) {
  const whole = await createImageBitmap(photo)
  const scale = Math.sqrt(MOST_PIXELS / (whole.width * whole.height))
  return scale < 1 ? createImageBitmap(whole, { resizeWidth: whole.width * scale }) : whole
}

/** The first code in a picture, or in the middle of a video's current frame. */
export async function readCode(
  picture: HTMLVideoElement | Blob,
  onlyBarCodes: boolean,
): Promise<ScannedCode | undefined> {
  const source = picture instanceof Blob ? await fitCanvas(picture) : middleOf(picture)
  const [code] = await (onlyBarCodes ? barCodeDetector : detector).detect(source)
  return code?.rawValue ? { text: code.rawValue, isQrCode: code.format === 'qr_code' } : undefined
}
