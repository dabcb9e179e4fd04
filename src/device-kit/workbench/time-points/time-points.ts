import { defineEvent } from '@/runtime'

export const MAX_TIME_POINTS = 5

/** A time point has no name of its own: it is called by its place in the list. */
export const nameAt = (index: number) => `时间点${index + 1}`

export const onLoadList = defineEvent('onLoadList')
