import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'

/** A picture of the kind of bar code that couriers print. */
export async function drawBarCode(text: string) {
  const wasm = readFileSync(createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm'))
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } })
  const { svg } = await writeBarcode(text, { format: 'Code128' })
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}
