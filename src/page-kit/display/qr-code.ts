/** A QR code as a PNG data address, with enough error correction to survive a barn. */
export async function qrCodeMaker(text: string, pixels = 480): Promise<string> {
  const { toDataURL } = await import('qrcode')
  return toDataURL(text, { width: pixels, margin: 2, errorCorrectionLevel: 'H' })
}
