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

/** The first code in a picture or a video's current frame. */
export async function readCode(picture: HTMLVideoElement | Blob): Promise<ScannedCode | undefined> {
  const [code] = await detector.detect(picture)
  return code?.rawValue ? { text: code.rawValue, isQrCode: code.format === 'qr_code' } : undefined
}
