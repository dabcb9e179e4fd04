/** Shown only: the key's ending keeps it from being sent. */
export const PIG_TYPE = {
  kind: 'readonly',
  key: 'pigTypeStr',
  label: '猪只类型',
  value: '肥猪',
  star: true,
} as const

/** A weight or a sum of money. */
export const decimalField = <Key extends string>(key: Key, label: string, digits: number, decimals: number) =>
  ({ kind: 'number', key, label, mask: { digits, decimals }, wholeAsNumber: true }) as const
