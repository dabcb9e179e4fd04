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

/** How far a whole order is refunded. */
export const OrderRefundStatus = { None: 0, Applied: 1, Partly: 2, Refunded: 3 } as const

/** How a shop's part of an order reaches the customer. */
export const ShippingType = { Delivery: 1, PickUp: 2, Virtual: 3 } as const

/** Where a flash sale stands. */
export const SaleStatus = { Ended: 0, Running: 1, Coming: 2, Later: 3 } as const

/** Where one group of a group-buying activity stands. `None` is said of an order that is in no group. */
export const GroupStatus = { Gathering: 0, Succeeded: 10, Failed: -1, None: 99 } as const

/** Of a live room. WeChat has further states, in which a room cannot be opened. */
export const LiveStatus = { Live: 101, Announced: 102, Ended: 103 } as const

export const NoteType = { Pictures: 1, Video: 2 } as const

/** The platform's review of a note or a comment. */
export const AuditStatus = { Pending: 0, Approved: 1, Rejected: 2, Closed: 3 } as const

/** Whether a note takes comments. */
export const ReplyStatus = { On: 1, OffByAuthor: 2, OffByPlatform: 3 } as const

/** How one parcel of an order went out. */
export const DeliveryType = { Express: 'express', Merchant: 'merchant', NoNeed: 'noNeed' } as const

export const AfterSalesType = { RefundOnly: 1, ReturnAndRefund: 2 } as const

/** How the goods of an after-sales request get back to the shop. */
export const ReturnGoodsType = { None: 0, Express: 1, AtShop: 2 } as const

/** Where an after-sales request stands. An order's own `refundStatus` is an `OrderRefundStatus`. */
export const RefundStatus = {
  Pending: 0,
  Refused: 1,
  Refunding: 2,
  Refunded: 3,
  AwaitingReturn: 4,
  AwaitingReceipt: 5,
  Revoked: 6,
} as const

/** Which after-sales requests a customer's list holds. */
export const RefundListType = { InProgress: 0, All: 9 } as const

/** What a member of a shop's staff may do there. */
export const StaffRole = { Orders: '1', Goods: '2', AfterSales: '3', WriteOff: '5', Figures: '6' } as const

/** The lists in which a shop's staff find its goods. */
export const GoodsStatus = {
  OnSale: 1,
  InWarehouse: 2,
  SoldOut: 3,
  LowStock: 4,
  Recycled: 5,
  InAudit: 6,
  Rejected: 7,
  Draft: 8,
} as const

/** Where an express parcel's tracking number comes from. */
export const ExpressRecordType = { Typed: 1, Waybill: 2 } as const
