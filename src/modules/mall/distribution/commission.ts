import type { Amount } from '@/common/money'
import { hasValue } from '@/common/values'
import type { PagePath } from '@/runtime'

/** Who earns: a service provider from the companies he invites, or a promoter from those who follow his links. */
export type Family = 'provider' | 'promoter'

export const MY_PROMOTION: PagePath = '/mall/pages/users/user_spread_user/index'

export const yuan = (amount: Amount) => `￥${amount || '0.00'}`

/** An amount that is not known yet is left to the mall. */
export const isUsedUp = (commission: Amount) => hasValue(commission) && Number(commission) <= 0
