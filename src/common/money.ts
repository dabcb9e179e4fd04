import Big from 'big.js'

export type Amount = number | string | null | undefined

/** An exact decimal for sums and products of money. Anything unreadable counts as 0. */
export function decimal(amount: Amount): Big {
  try {
    return new Big(String(amount).trim())
  } catch {
    return new Big(0)
  }
}

/** 1234.50 as "1,234" and "5"; a whole amount has no decimals, unless the zeros are kept. */
export function moneyParts(
  amount: Amount,
  digits = 2,
  keepZeros = false,
): { integer: string; decimals: string } {
  const [whole = '0', fraction = ''] = decimal(amount).toFixed(digits, Big.roundHalfUp).split('.')
  return {
    integer: whole.replace(/\B(?=(\d{3})+$)/g, ','),
    decimals: keepZeros ? fraction : fraction.replace(/0+$/, ''),
  }
}
