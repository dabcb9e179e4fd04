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

export const OrderStatus = {
  Unpaid: 0,
  Unshipped: 1,
  PartlyShipped: 2,
  AwaitingPickUp: 3,
  Shipped: 4,
  Received: 5,
  Finished: 6,
  Cancelled: 9,
} as const

/** How a shop's part of an order reaches the customer. */
export const ShippingType = { Delivery: 1, PickUp: 2, Virtual: 3 } as const

export const NoteType = { Pictures: 1, Video: 2 } as const

/** The platform's review of a note or a comment. */
export const AuditStatus = { Pending: 0, Approved: 1, Rejected: 2, Closed: 3 } as const

/** Whether a note takes comments. */
export const ReplyStatus = { On: 1, OffByAuthor: 2, OffByPlatform: 3 } as const
