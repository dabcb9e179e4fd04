/** A dose is a whole number from 1 to 99999, kept as it was typed. A fraction is dropped: 1.5 must not give 15. */
export function doseMask(text: string): string {
  const digits = text.replace(/\..*|\D/g, '')
  if (digits.length > 5) return '99999'
  return digits && Number(digits) < 1 ? '1' : digits
}
