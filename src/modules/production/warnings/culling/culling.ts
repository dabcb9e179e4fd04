import type { FlaggedPig } from '@/network/http/farm-api/production/warnings.types'
import { defineEvent } from '@/runtime'

export const NO_PIG_CHOSEN = '请选择要淘汰的种猪！'

/** The pigs that remain in the cull form's batch, for the list beneath to keep its ticks in step. */
export const selectedOutPig = defineEvent<{ data: FlaggedPig[] }>('selectedOutPig')
