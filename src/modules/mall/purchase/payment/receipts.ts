/** The pictures of an order's `transferAccountPicture`. Older links carry a missing one as the text "null". */
export const receiptsOf = (joined = '') =>
  joined.split(',').filter((address) => address && address !== 'null')
