import { shallowReactive } from 'vue'
import type { Id } from '@/common/values'

const deleted = shallowReactive(new Set<string>())

export const forgetNote = (id: Id) => void deleted.add(String(id))

/** The lists beneath a note aren't read again on return, and would still offer it to the author who has deleted it. */
export const withoutDeleted = <Note extends { id: Id }>(notes: Note[]) =>
  notes.filter(({ id }) => !deleted.has(String(id)))
