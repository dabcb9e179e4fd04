import { computed, reactive } from 'vue'
import { hasValue, sameId, type Id } from '@/common/values'
import { isHeldBack, showToast, usePage } from '@/runtime'
import { leaveField } from '../form/leave-field'
import {
  agesReversed,
  blank,
  filterOf,
  keysOf,
  missingEnd,
  type Filter,
  type SearchField,
  type SearchKey,
} from './filter'

export interface SearchOptions<Key extends string = string> {
  fields: readonly SearchField<Key>[]
  /** The filter in force until the first search. */
  initial?: Partial<Record<Key, Id>>
  /** What the page shows to whoever opens it without a filter. @default initial */
  usual?: Partial<Record<Key, Id>>
  /** What the sheet opens with: the draft as it was left, the filter in force, or nothing. @default "draft" */
  opensWith?: 'draft' | 'applied' | 'nothing'
  /** The left button only closes, clears the filter and reloads, or applies the draft. @default "close" */
  cancel?: 'close' | 'reset' | 'apply'
  /** The keys that the left button empties before it applies the rest. */
  cancelDrops?: readonly Key[]
  /** Before a reset reloads: the place to clear the filters that the page holds outside the sheet. */
  onReset?(): void
  /** @default "取消" */
  cancelText?: string
  /** Neither a tap outside nor system back closes the sheet. */
  persistent?: boolean
  /** The list drops its filter when it is told to refresh, so that what was just saved is among its rows. */
  clearOnRefresh?: boolean
  /** Sends the unset keys as empty text from the first request on, not only once a search has been made. */
  sendEmpty?: boolean
  /**
   * The query entries that come with a dashboard's `rangeTime`, by the filter key each sets. A key that no
   * field shows stays for the life of the page.
   */
  linked?: Partial<Record<Key, string>>
}

export type Search = ReturnType<typeof useSearch>

/**
 * The state of a `SearchSheet`: a draft, and apart from it the filter in force. Its keys come from the list's query,
 * which has to be named: `useSearch<DocumentQuery>(…)`.
 */
export function useSearch<Query = unknown>(
  given: SearchOptions<SearchKey<NoInfer<Query>>>,
  onApply?: () => unknown,
) {
  const options: SearchOptions = given
  const { fields, initial, usual = initial, opensWith, cancel, cancelText = '取消' } = options
  const { persistent, sendEmpty } = options
  const { preset, isLinked } = usePreset(options)
  const draft = reactive<Filter>({ ...blank(fields), ...initial, ...preset })
  const state = reactive({
    shown: false,
    /** "确定" has found the day ages the wrong way round. */
    agesRefused: false,
    applied: (sendEmpty || isLinked ? filterOf(fields, draft) : { ...initial }) as Filter,
    /** By more than is usual. A list may offer "all" as a choice of its own. */
    isFiltered: computed((): boolean =>
      Object.entries(state.applied).some(
        ([key, value]) => hasValue(value) && value !== 'all' && !sameId(value, usual?.[key]),
      ),
    ),
  })

  const loose = fields.filter(({ kept }) => !kept)
  const clear = (which = fields) => Object.assign(draft, blank(which))
  const showApplied = () => {
    for (const key of loose.flatMap(keysOf)) draft[key] = state.applied[key] ?? ''
  }

  function putInForce() {
    const problem = missingEnd(fields, draft)
    if (problem) return showToast(problem)
    state.applied = filterOf(fields, draft)
    state.shown = false
    onApply?.()
  }

  return Object.assign(state, {
    fields,
    draft,
    cancelText,
    persistent,
    apply() {
      if (isHeldBack()) return
      state.agesRefused = agesReversed(draft)
      if (!state.agesRefused) putInForce()
    },
    open() {
      state.agesRefused = false
      if (opensWith === 'nothing') clear(loose)
      if (opensWith === 'applied') showApplied()
      state.shown = true
    },
    cancel() {
      if (cancel === 'reset') {
        clear()
        options.onReset?.()
      }
      for (const key of options.cancelDrops ?? []) draft[key] = ''
      if (cancel === 'reset' || cancel === 'apply') putInForce()
      else state.shown = false
    },
    /** Drops the filter in force, without a reload. */
    drop() {
      clear()
      state.applied = filterOf(fields, draft)
    },
    /** Nothing was confirmed, so the next opening shows what the list is still filtered by. */
    dismiss() {
      // The back key leaves the focus in a field, which would put its text back.
      leaveField()
      showApplied()
      state.shown = false
    },
  })
}

/** The filter that a dashboard link opens the page with. */
function usePreset({ fields, linked = {} }: SearchOptions) {
  const page = usePage()
  const range = page.json<Filter>('rangeTime')
  const preset: Filter = {}
  for (const [key, name] of Object.entries(linked)) preset[key] = (range && page.query[name!]) ?? ''

  const { startTime, endTime } = range ?? {}
  if (startTime && endTime && fields.some(({ kind }) => kind === 'dates'))
    Object.assign(preset, { startTime, endTime })
  return { preset, isLinked: !!range }
}
