import { ecb } from '@noble/ciphers/aes'

/** AES-ECB with PKCS#7 over the key's UTF-8 bytes, as Base64. Without a key the text stays as it is. */
export function encipher(text: string, key: string | null | undefined): string {
  if (!key) return text
  const encoder = new TextEncoder()
  return btoa(String.fromCharCode(...ecb(encoder.encode(key)).encrypt(encoder.encode(text))))
}
