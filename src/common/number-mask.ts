export interface NumberMask {
  /** Digits before the point. */
  digits?: number
  /** Digits after the point; with 0 there is no point. */
  decimals?: number
  /** A larger number becomes this one. */
  max?: number
}

/** Makes a function that cuts typed or pasted text down to a non-negative number of the given shape. */
export function numberMask({ digits = 9, decimals = 0, max = Infinity }: NumberMask = {}) {
  return (text: string): string => {
    const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.')
    const integer = (whole || (rest.length ? '0' : '')).replace(/^0+(?=\d)/, '').slice(0, digits)
    const masked = decimals && rest.length ? `${integer}.${rest.join('').slice(0, decimals)}` : integer
    return Number(masked) > max ? String(max) : masked
  }
}

/** Cuts text down to a quantity with two decimals. Unlike `numberMask` it keeps leading zeros and any length. */
export const quantityMask = (text: string): string =>
  text
    .replace(/[^\d.]/g, '')
    .replace(/^\./, '0.')
    .replace(/\.{2,}/g, '.')
    .replace(/(\..*)\./, '$1')
    .replace(/^(\d+\.\d{0,2}).*/, '$1')

/** What stands before the point, with its leading zeros: 8.5 must not become 85, nor .5 become 5. */
export const wholePart = (text: string) => text.replace(/^\./, '0.').replace(/\..*|\D/g, '')

/** For a number that names something, such as a phone or a device: its leading zeros count. */
export const digitsOnly = (text: string) => text.replace(/\D/g, '')
