// Colours that scripts hand to icons and charts. A canvas cannot read the variables of app/styles/tokens.css.

/** The tints of menu icons, states, badges and chart series. */
export const PALETTE = {
  accent: '#ff9662',
  rust: '#b84d16',
  orange: '#ff7f3e',
  tangerine: '#ff8d1a',
  amber: '#e59b00',
  yellow: '#ffc300',
  lime: '#dcff7c',
  green: '#14b37d',
  teal: '#00baad',
  cyan: '#1fb1c9',
  sky: '#14a6fa',
  blue: '#2a82e4',
  indigo: '#6672e5',
  violet: '#7b61e8',
  pink: '#e0609a',
  red: '#ee6666',
  scarlet: '#ff2f00',
  slate: '#7d8594',
  grey: '#707070',
  ink: '#22252b',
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
