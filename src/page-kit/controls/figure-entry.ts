import { figureIn, masksFigures } from '@/common/number-mask'

export interface Reading {
  /** What the form gets of a text. */
  value: string
  /** What the user has to know of it. Where the form gets nothing, he has to correct the text. */
  note?: string
}

const wholeOf = (figure: string) => Math.trunc(Number(`0${figure}`))

/**
 * Reads a text for a field that takes what its mask leaves. A figure counts as it was meant, or not at all: cut to shape,
 * 1234567 would pass for 123456. Only decimals too many are left out.
 */
export function readFigure(text: string, mask: (text: string) => string, maxlength = Infinity): Reading {
  const isFigure = masksFigures(mask)
  const meant = isFigure ? figureIn(text) : text.normalize('NFKC')
  if (meant === undefined) return { value: '', note: '请只填写数字' }
  const value = mask(meant).replace(/\.$/, '')
  if (isFigure && wholeOf(value) !== wholeOf(meant))
    return { value: '', note: `输入的数字不能大于 ${mask('9'.repeat(20))}` }
  if (value.length > maxlength) return { value: '', note: '位数过多，请核对' }
  const isShorter = isFigure && Number(value) !== Number(`0${meant}`)
  return { value, note: isShorter ? `小数过多，按${value}填写` : undefined }
}
