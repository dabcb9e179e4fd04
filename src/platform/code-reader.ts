import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill'
import wasmUrl from 'zxing-wasm/reader/zxing_reader.wasm?url'

// Left to itself, the decoder would fetch its code from a public CDN.
prepareZXingModule({ overrides: { locateFile: () => wasmUrl } })

const detector = new BarcodeDetector()

/** The text of the first code in a picture or a video's current frame. */
export async function readCode(picture: HTMLVideoElement | Blob): Promise<string | undefined> {
  return (await detector.detect(picture))[0]?.rawValue
}
