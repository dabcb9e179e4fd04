import { openPopup, showError } from '@/runtime'
import { applyPower } from './apply-power'
import type { ScannedCode } from './code-reader'

export const scanner = {
  /** Shows the camera until it reads a QR code or a bar code. Resolves with nothing when the user gives up. */
  scan: async (onlyBarCodes = false): Promise<ScannedCode | undefined> =>
    openPopup((await import('./ScannerView.vue')).default, { onlyBarCodes }),
}

/** Asks for the permission, then scans. Resolves with the code, or with nothing. Never rejects. */
export async function scanTypedCode(onlyBarCodes?: boolean): Promise<ScannedCode | undefined> {
  if (await applyPower('scanCode')) return scanner.scan(onlyBarCodes).catch(showError)
}

/** The same, for those who want only the text. */
export const scanCode = async (): Promise<string | undefined> => (await scanTypedCode())?.text

/** The same for a label that also bears a QR code, which would be legible first. */
export const scanBarCode = async (): Promise<string | undefined> => (await scanTypedCode(true))?.text
