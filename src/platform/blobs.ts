export function toDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
}

/** Why a file cannot be sent, in words for the user. */
export class UnsendableFile extends Error {}

/** The form in which bytes cross to the phone shell. */
export async function toBase64(blob: Blob): Promise<string> {
  const content = (await toDataUrl(blob).catch(() => '')).split(';base64,')[1]
  // A file too large for a single text reads as an empty one, without an error.
  if (!content) throw new UnsendableFile('文件读取失败，请重新选择')
  return content
}
