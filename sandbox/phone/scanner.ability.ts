import { scanner } from '@/platform'
import { record, setting, simulate } from './phone'

/**
 * `scanResult` is the text of the code in front of the camera, or null for a scan that is given up. While
 * it is unset a person is asked. It is a QR code unless `scansBarCode` is set.
 * `realCamera` shows the app's own camera view instead.
 */
export default function simulateScanner() {
  const real = { ...scanner }
  simulate(scanner, {
    async scan(onlyBarCodes) {
      record('scan')
      if (setting('realCamera', false)) return real.scan(onlyBarCodes)
      const text = setting<string | null | undefined>('scanResult', undefined)
      const read = text === undefined ? prompt('模拟扫码：请输入二维码或条码的内容') : text
      return read === null ? undefined : { text: read, isQrCode: !setting('scansBarCode', false) }
    },
  })
}
