export const ShopTab = { Home: 0, Categories: 1, Coupons: 2 } as const
