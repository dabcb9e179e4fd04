import type { Id } from '@/common/values'
import { defineEvent } from '@/runtime'

/** An address was chosen in the list for the order that opened it. */
export const addressBack = defineEvent<{ orderNo: string; addressId: Id }>('addressBack')
