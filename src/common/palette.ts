// Colours that scripts hand to icons and charts. A canvas cannot read the variables of app/styles/tokens.css.

/** The tints of menu icons, badges and chart series. */
export const PALETTE = {
  accent: '#ff9662',
  orange: '#ff7f3e',
  amber: '#e59b00',
  green: '#14b37d',
  teal: '#00a99d',
  cyan: '#1fb1c9',
  blue: '#2a82e4',
  indigo: '#6672e5',
  violet: '#7b61e8',
  pink: '#e0609a',
  red: '#ee6666',
  slate: '#7d8594',
  weChat: '#07c160',
  alipay: '#1677ff',
} as const

/** What a chart draws around its data. */
export const CHART = {
  axis: '#eef0f2',
  label: '#555b66',
  value: '#22252b',
  emphasis: '#c2450a',
  /** The unfilled rest of a bar or ring. */
  track: '#f3f4f6',
  /** A ring that has no data at all. */
  empty: '#e5e5e5',
} as const
