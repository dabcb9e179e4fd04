import type { Option } from '@/common/code-tables'
import type { NumberMask } from '@/common/number-mask'
import type { Id } from '@/common/values'
import type { Lines, RuleCreator, Shown } from '@/page-kit'
import { useUserStore } from '@/store/user'
import type { PenRequest } from '../pickers/shared-pickers'

interface Row<Key> {
  /** Where the value is kept. */
  key: Key
  label: string
  /** The message for a missing value. It also draws the star. */
  required?: string
  /** Overrules whether the star is drawn. */
  star?: boolean
  /** Checked after `required`. */
  rule?: RuleCreator<unknown>
  /** Checked after all the rows that do not say so, instead of in table order. */
  checkLast?: boolean
  disabled?: boolean
  placeholder?: string
  /** Where the name of what is chosen is kept. It travels with the value. */
  text?: Key
  /** What is filled in beneath each choice. Another one begins without it; the same one, made again, brings it back. */
  beneath?: readonly Key[]
  /** Emptied for good when the value changes, such as a pen, which may have been given to another pig meanwhile. */
  clears?: readonly Key[]
  /** After every input or choice; `changed` is false when the same as `last` was chosen again. */
  onSet?(changed: boolean, last?: Id): void
}

/** What each kind of row takes besides. */
interface Kinds {
  text: {
    maxlength?: number
    /** Shows how much of `maxlength` is used. */
    counter?: boolean
    inputmode?: 'numeric'
    mask?: (text: string) => string
  }
  number: {
    /** @default whole numbers */
    mask?: NumberMask | ((text: string) => string)
    /** A whole value travels as a number; one with a point stays text. */
    wholeAsNumber?: boolean
    /** What is wrong with the text, shown while typing. It stops a save, with no toast but with the row in view. */
    tip?(text: string): string | undefined
    /** The typing is over: the input has lost the focus, which a save takes from it too. */
    onLeave?(): void
  }
  /** With `typedAsText` only a step leaves a number. `range` bounds the steps, not what is typed. */
  stepper: { mask?: NumberMask; typedAsText?: boolean; range?: { min: number; max: number } }
  /** @default maxlength 200 */
  textarea: { maxlength?: number }
  date: { min?: string; max?: string }
  /** A list that answers on the first tap. `title` is the popup's, and by default the label. */
  select: { options: readonly Option<Id>[]; title?: string }
  /** A `select` over the server's dictionary of that `type`. */
  dictionary: { type: string; title?: string }
  /** A list with "确定". `blocked` is toasted instead of opening it. */
  radio: { options: readonly Option<Id>[]; title?: string; blocked?: string | false }
  /** A `radio` over the farm's operators. */
  operator: object
  chips: { options: readonly Option<Id>[] }
  /** `placeFields` makes it together with its pen. With `houseType` it offers only houses of that type. */
  house: { title?: string; houseType?: number }
  /** `house` and `houseName` are the chosen house's id and name themselves, so they can come from another record. */
  pen: { house: unknown; houseName?: unknown } & Pick<PenRequest, 'taken' | 'picker'>
  /** Shows `value`, or else what is under `text` or `key`, and leaves the choosing to `open`. */
  picker: { open(): unknown; value?: Shown }
  /** Shows `value`, or else what is under `text` or `key`. */
  readonly: { value?: Shown }
  /** Up to six. Uploads them as they are chosen, and holds the stored files. */
  photos: object
  /** The page's slot named `key` draws the control. */
  slot: object
}

export type RowField<Kind extends keyof Kinds = keyof Kinds, Key = string> = {
  [K in Kind]: { kind: K } & Row<Key> & Kinds[K]
}[Kind]

export type Field<Values = Record<string, unknown>> =
  | RowField<keyof Kinds, keyof Values & string>
  /** A block of facts, such as those of the chosen pig. */
  | { kind: 'facts'; lines: Lines }
  /** Advice under the row before it. */
  | { kind: 'note'; note: string }
  /** Begins a new card. */
  | { kind: 'section'; title?: string }

/** Falsy entries are left out: a row that is not drawn is not checked either. */
export type Fields<Values> = readonly (Field<Values> | false | undefined | null | '' | 0)[]

export const drawn = <Values>(fields: Fields<Values>) => fields.filter((field) => !!field) as Field[]

export const isRow = (field: Field): field is RowField => 'key' in field

export function sectionsOf<Values>(fields: Fields<Values>) {
  const sections: { title?: string; fields: Field[] }[] = [{ fields: [] }]
  for (const field of drawn(fields)) {
    if (field.kind === 'section') sections.push({ title: field.title, fields: [] })
    else sections.at(-1)?.fields.push(field)
  }
  return sections.filter((section) => section.fields.length)
}

export const REMARK = { kind: 'textarea', key: 'remark', label: '备注', placeholder: '请输入备注' } as const

/** A total weight or a sum of money. Give it a `key` and a `label`. */
export const AMOUNT = { kind: 'number', mask: { digits: 6, decimals: 2 }, wholeAsNumber: true } as const

export const PHOTOS = { kind: 'photos', key: 'fileList', label: '上传图片' } as const

/** The required row of who did the work, under the keys that `signedInOperator` fills. */
export const operatorField = (label: string) =>
  ({ kind: 'operator', key: 'operatorId', text: 'operatorStr', label, required: `请选择${label}` }) as const

/** The operator that a form starts with. */
export function signedInOperator(): { operatorId: Id; operatorStr?: string } {
  const { id, realName } = useUserStore().user
  return { operatorId: id, operatorStr: realName }
}
