import { reactive, ref, watch } from 'vue'
import { deepCopy } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import {
  required,
  schemaOf,
  useForm,
  useLeaveGuard,
  useSave,
  useToday,
  type Problem,
  type SaveOptions,
} from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import { drawn, isRow, type Fields, type RowField } from './fields'

export interface RecordFormOptions<Values> extends Omit<
  SaveOptions,
  'problem' | 'ready' | 'confirm' | 'send' | 'deed'
> {
  /** What the form starts with, at its opening and after "保存并新增". */
  initial(): Values
  /** What the opener adds, at the opening only. */
  preset?: Partial<NoInfer<Values>>
  /** Called again at every change, so rows, labels and limits can depend on the values. */
  fields(values: NoInfer<Values>): Fields<NoInfer<Values>>
  /** Checks beyond the rows' rules, before and after them. Each gives the message of what is wrong. */
  checkFirst?(values: Values): Problem
  check?(values: Values): Problem
  /** Shows what those checks find, in place of a toast. */
  report?(problem: string): unknown
  /** What has to be asked of a server after that, such as a `lastLook`. */
  ready?(values: NoInfer<Values>): boolean | Promise<boolean>
  confirm?(values: Values): Problem
  /** Gets a copy of the whole record, which it may reshape freely. */
  send: (values: NoInfer<Values>) => Promise<FarmResult>
  /** What the user knows the record by, if its answer is lost and he goes on with the next. @default the ear number */
  nameOf?(values: NoInfer<Values>): string | undefined
  /** The fields that "保存并新增" carries over. */
  keep?: readonly (keyof NoInfer<Values>)[]
  /** The form has started afresh: the place to empty what is held beside it. */
  onReset?(): void
}

export type RecordForm<Values extends object> = ReturnType<typeof useRecordForm<Values>>

const TYPED = new Set<string>(['text', 'number', 'stepper', 'textarea'])

const earNumberOf = ({ earNumber }: { earNumber?: string }) => earNumber && `耳号 ${earNumber}`

const rulesOf = ({ key, required: message, rule }: RowField) =>
  [message && required(message), rule].flatMap((creator) => (creator ? [{ field: key, creator }] : []))

function tipRuleOf(row: RowField, value: unknown) {
  const tip = row.kind === 'number' && row.tip?.(String(value ?? ''))
  return tip
    ? [
        {
          field: row.key,
          creator: () =>
            schemaOf('any')
              .nullable()
              .test(tip, () => false),
        },
      ]
    : []
}

/** A record, its table of fields and its saving, for a `RecordFormPage`. */
export function useRecordForm<Values extends object>(options: RecordFormOptions<Values>) {
  let { preset } = options
  const values = reactive({ ...options.initial(), ...preset }) as Values
  const link = useForm(values, {})
  const resets = ref(0)
  let opened = deepCopy(values)
  const fields = () => options.fields(values)

  function passes(problem: Problem) {
    if (problem) (options.report ?? showToast)(problem)
    return !problem
  }

  function obeys(rules: typeof link.validator.validators, report?: (message: string) => unknown) {
    link.validator.validators = rules
    return link.check(report)
  }

  function isValid() {
    const rows = drawn(fields())
      .filter(isRow)
      .sort((a, b) => Number(!!a.checkLast) - Number(!!b.checkLast))
    return (
      passes(options.checkFirst?.(values)) &&
      obeys(rows.flatMap(rulesOf)) &&
      // A tip stands under its row, which only has to come into view.
      obeys(
        rows.flatMap((row) => tipRuleOf(row, values[row.key as keyof Values])),
        () => {},
      ) &&
      passes(options.check?.(values))
    )
  }

  /** Begins with `given` on top of the initial values. The rows stay in their places, and what is typed wrong in them. */
  function fill(given?: Partial<Values>) {
    for (const key of Object.keys(values)) Reflect.deleteProperty(values, key)
    preset = given
    Object.assign(values, options.initial(), preset)
    opened = deepCopy(values)
  }

  /** Starts afresh, as if the page had just been opened. */
  function reset(given?: Partial<Values>) {
    fill(given)
    resets.value++
    options.onReset?.()
  }

  // A form may lie open overnight. Whoever begins to fill it in then means the new day; what has been begun keeps its own.
  // Pigs that were ticked before a batch form opened are a beginning, too.
  const hasPigs = Array.isArray(usePage().json('selectVal'))
  watch(useToday(), () => {
    if (!hasPigs && JSON.stringify(values) === JSON.stringify(opened)) fill(preset)
  })

  const isTyped = ({ kind, key }: RowField) =>
    TYPED.has(kind) && String(values[key as keyof Values] ?? '') !== String(opened[key as keyof Values] ?? '')
  // One figure, or some choices, are soon repeated.
  useLeaveGuard(() => drawn(fields()).filter(isRow).filter(isTyped).length > 2)

  /** Without what a new form has by itself: today's date, kept by the next record, would outlast its night. */
  function kept() {
    const start = options.initial()
    const chosen = (options.keep ?? []).filter((key) => values[key] !== start[key])
    return Object.fromEntries(chosen.map((key) => [key, values[key]])) as Partial<Values>
  }
  const save = useSave({
    ...options,
    ready: async () => isValid() && (!options.ready || options.ready(values)),
    confirm: () => options.confirm?.(values),
    send: () => options.send(deepCopy(values)),
    deed: () => ({ name: (options.nameOf ?? earNumberOf)(values) }),
  })

  return {
    values,
    link,
    resets,
    fields,
    fill,
    reset,
    save: () => save(),
    saveAndAdd: () => save(() => reset(kept())),
  }
}
