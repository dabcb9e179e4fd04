import { onScopeDispose } from 'vue'
import { defineEvent } from '@/runtime'

/** Asks the overview beneath a warning list to count again. */
export const refreshWarningList = defineEvent('refreshWarningList')

/** For a page on which warnings can be cleared. However it is left, the overview counts again. */
export const recountOnLeaving = () => onScopeDispose(() => refreshWarningList.emit())
