import { wholePart } from '@/common/number-mask'

export const MOST = '99999'

/** A dose is a whole number from 1 to 99999, kept as it was typed. */
export function doseMask(text: string): string {
  const digits = wholePart(text)
  if (digits.length > 5) return MOST
  return digits && Number(digits) < 1 ? '1' : digits
}
