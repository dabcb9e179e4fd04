export function toDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
}

/** The form in which bytes cross to the phone shell. */
export const toBase64 = async (blob: Blob) => (await toDataUrl(blob)).split(';base64,')[1] ?? ''
