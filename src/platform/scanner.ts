import { openPopup, showError } from '@/runtime'
import { applyPower } from './apply-power'

export const scanner = {
  /** Shows the camera until it reads a QR code or a bar code. Resolves with nothing when the user gives up. */
  scan: async (): Promise<string | undefined> => openPopup((await import('./ScannerView.vue')).default),
}

/** Asks for the permission, then scans. Resolves with the code's text, or with nothing. Never rejects. */
export async function scanCode(): Promise<string | undefined> {
  if (await applyPower('scanCode')) return scanner.scan().catch(showError)
}
