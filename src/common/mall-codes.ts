/** How goods are sold: the `mt` of a goods link and the `type` of an order. */
export const ProductMarketingTypeEnum = { Normal: 0, Seckill: 1, Groupbuying: 2 } as const

/** What the goods are: a product's `type` and an order's `secondType`. There is no 3. */
export const ProductTypeEnum = {
  Normal: 0,
  Integral: 1,
  Fictitious: 2,
  Video: 4,
  CloudDrive: 5,
  CardPassword: 6,
} as const
