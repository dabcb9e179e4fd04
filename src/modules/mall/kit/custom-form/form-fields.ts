import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import { decimal } from '@/common/money'
import { isRecord, parseJson } from '@/common/values'
import type { FormFieldConfig } from '@/network/http/mall-api/forms'
import type { FormAnswer } from '@/network/http/mall-api/orders.types'
import { MOBILE_NUMBER } from '../formats'

export interface FormField extends FormFieldConfig {
  /** A list for a date range and for pictures. */
  value: string | string[]
}

export const TextKind = { Plain: 0, Mobile: 1, IdCard: 2, Email: 3, Number: 4 } as const

export const titleOf = (field: FormFieldConfig) => field.titleConfig?.val ?? ''
export const subKindOf = (field: FormFieldConfig) => Number(field.valConfig?.tabVal ?? 0)
export const optionsOf = (field: FormFieldConfig) => field.wordsConfig?.list ?? []
export const tickedText = (field: FormFieldConfig) =>
  optionsOf(field)
    .flatMap(({ val, show }) => (show ? val : []))
    .join()

/** The default of a date or time field: none, one moment, or the two ends of a range. */
function startMoments(field: FormFieldConfig, now: number): string[] {
  if (subKindOf(field) !== 0) return []
  if (Number(field.valConfig?.tabData ?? 0) !== 0) return [field.valConfig?.specifyDate || []].flat()
  const moment = field.name.startsWith('date') ? formatDate(now) : dayjs(now).format('HH:mm')
  return field.name.endsWith('ranges') ? [moment, moment] : [moment]
}

function startValue(field: FormFieldConfig, now: number): FormField['value'] {
  switch (field.name) {
    case 'texts':
      return String(field.defaultValConfig?.val ?? '')
    case 'radios':
      return optionsOf(field)[0]?.val ?? ''
    case 'checkboxs':
      return tickedText(field)
    case 'uploadPicture':
      return []
    case 'dateranges':
      return startMoments(field, now).flatMap((day) => formatDate(day) || [])
    case 'dates':
    case 'times':
    case 'timeranges':
      return startMoments(field, now).join(' - ')
    default:
      return ''
  }
}

/** The fields of a form's JSON, in its own order and with their start values. None when it cannot be read. */
export function readForm(json: string | null | undefined, now = Date.now()): FormField[] {
  const fields = Object.values(parseJson<Record<string, FormFieldConfig>>(json) ?? {})
  return fields
    .filter((field) => isRecord(field))
    .map((field) => ({ ...field, value: startValue(field, now) }))
}

const MONTH_AND_DAY = '(0\\d|1[0-2])([0-2]\\d|3[01])'
const PATTERNS: Record<number, RegExp | undefined> = {
  [TextKind.Mobile]: MOBILE_NUMBER,
  [TextKind.IdCard]: new RegExp(
    `^([1-9]\\d{7}${MONTH_AND_DAY}\\d{3}|[1-9]\\d{5}[1-9]\\d{3}${MONTH_AND_DAY}\\d{3}[\\dXx])$`,
  ),
  [TextKind.Email]: /^\w+([-+.]\w+)*@\w+(-\w+)*(\.\w+(-\w+)*)+$/,
}

/** The words before the field's title in what the user is told. */
function objectionTo(field: FormField): string | undefined {
  const text = String(field.value)
  const isBlank = !text.trim()
  if (field.name === 'radios' || (isBlank && !field.titleShow?.val)) return
  const kind = field.name === 'texts' ? subKindOf(field) : TextKind.Plain
  if (kind === TextKind.Number) return decimal(text).gt(0) ? undefined : '请填写大于0的'
  if (PATTERNS[kind]?.test(text) === false) return '请填写正确的'
  if (!isBlank) return
  return field.name === 'uploadPicture' ? '请上传' : field.name.endsWith('ranges') ? '请选择' : '请填写'
}

/** What is wrong with the first answer that will not do. */
export function checkForm(fields: FormField[]): string | undefined {
  const faulty = fields.find(objectionTo)
  return faulty && objectionTo(faulty) + titleOf(faulty)
}

export const formAnswers = (fields: FormField[]): FormAnswer[] =>
  fields.map((field) => ({ title: titleOf(field), value: field.value }))
