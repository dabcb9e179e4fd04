import { defineEvent } from '@/runtime'

/** The editor has saved a note, which a page beneath it may be showing. */
export const noteSaved = defineEvent('noteSaved')
