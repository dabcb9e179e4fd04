import { numberMask, type NumberMask } from '@/common/number-mask'

/** Whole grams. A text that begins with a point is no amount at all. */
export const gramsMask = (shape: NumberMask) => (text: string) =>
  text.startsWith('.') ? '' : numberMask(shape)(text)
