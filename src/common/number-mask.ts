export interface NumberMask {
  /** Digits before the point. */
  digits?: number
  /** Digits after the point; with 0 there is no point. */
  decimals?: number
  /** The largest number. */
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

/** For a number that names something, such as a device or a bank card: its leading zeros count. */
export const digitsOnly = (text: string) => text.replace(/\D/g, '')

/** A phone number, which may be pasted with the country's own before it. */
export const phoneDigits = (text: string) => digitsOnly(text.replace(/^\D*(\+|00)86/, ''))

/** For what names something by letters as well, such as an identity card. */
export const lettersAndDigits = (text: string) => text.replace(/[^A-Za-z\d]/g, '')

/** A mask for what names something puts its digits together, whatever stands between them. */
export const masksFigures = (mask: (text: string) => string) => mask('1.5') !== '15'

const THOUSANDS = /^[1-9]\d{0,2}(,\d{3})+(\.\d*)?$/
/** Where a number pad has only a comma, this says 7.7; elsewhere 7700. */
const SAYS_EITHER = /^[1-9]\d{0,2},\d{3}$/
/** A minus, a range or a date; "1.2万"; and 250斤, which are 125 kg. */
const SAYS_MORE = /[-−~]\s*[.\d]|\d\s*([十百万亿]|千(?!克)|市?斤)/

/**
 * The figure that a text says, with a point and no separators: "￥1,234.56元" says 1234.56. There is none where the
 * text says several figures, or one that its digits alone would change.
 */
export function figureIn(text: string): string | undefined {
  const plain = text.normalize('NFKC').replace(/。/g, '.')
  const figure = plain.replace(/^[^\d.,]+|[^\d.,]+$/g, '')
  if (SAYS_MORE.test(plain) || SAYS_EITHER.test(figure)) return undefined
  if (THOUSANDS.test(figure)) return figure.replaceAll(',', '')
  return /^\d*([.,]\d*)?$/.test(figure) ? figure.replace(',', '.') : undefined
}
