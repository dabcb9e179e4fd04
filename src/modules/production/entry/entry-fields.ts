import { pigStatus } from '@/common/code-tables'
import { today } from '@/common/dates'
import { Dictionary } from '@/common/farm-codes'
import type { EntryForm } from '@/network/http/farm-api/production/entry-leave.types'
import {
  codesOf,
  operatorField,
  signedInOperator,
  useDictionaryOptions,
  useHouses,
  type Fields,
  type PlaceRows,
} from '@/record-kit'
import { SEX_OPTIONS, SOW } from '../sexes'
import { dayAgeOf, historyOf, type SowDates } from './entry-rules'

export const ENTRY_HOUSE: PlaceRows['house'] = { label: '所在栋舍', required: '请选择所在位置' }

export const newEntry = (): EntryForm & SowDates => ({
  approachTime: today(),
  birthDate: '',
  parity: 1,
  matedOn: today(),
  checkedOn: today(),
  farrowedOn: today(),
  weanedOn: today(),
  ...signedInOperator(),
})

/** Asks at the opening for the lists whose rows appear only once the sex is chosen. */
export function useEntryChoices() {
  useDictionaryOptions(Dictionary.Breeds)
  useDictionaryOptions(Dictionary.EntryTypes)
  useHouses()
}

/** The rows in which the single form and the batch form differ. */
interface OwnRows<Values> {
  earNumbers: Fields<Values>
  place: Fields<Values>
  /** Under "健仔数". */
  litterNote?: string
}

function sowFields(values: EntryForm, litterNote?: string): Fields<EntryForm & SowDates> {
  const { bred, checked, nursing, date, dateLabel } = historyOf(values)
  const max = 'today'
  return [
    {
      kind: 'select',
      key: 'pigStatus',
      text: 'pigStatusStr',
      label: '猪只状态',
      required: '请选择猪只状态',
      options: codesOf(pigStatus),
      onSet: () => (values.dayAge = dayAgeOf(values)),
    },
    bred && { kind: 'date', key: date, label: dateLabel, required: '请选择状态日期', max },
    checked && { kind: 'date', key: 'matedOn', label: '配种日期', required: '请选择配种日期', max },
    bred && {
      kind: 'number',
      key: 'parity',
      label: '胎次',
      required: '请输入胎次',
      mask: { digits: 3, max: 100 },
    },
    nursing && {
      kind: 'number',
      key: 'healthyNumber',
      label: '健仔数',
      required: '请选择健仔数',
      mask: { digits: 8 },
    },
    nursing && litterNote && { kind: 'note', note: litterNote },
  ]
}

const ORIGIN: Fields<EntryForm> = [
  {
    kind: 'dictionary',
    type: Dictionary.Breeds,
    key: 'variety',
    text: 'varietyStr',
    label: '猪只品种',
    required: '请选择猪只品种',
  },
  {
    kind: 'dictionary',
    type: Dictionary.EntryTypes,
    key: 'approachType',
    text: 'approachTypeStr',
    label: '进场类型',
    required: '请选择进场类型',
  },
]

/** Nothing is asked about the pig until its sex is known. */
export function entryFields<Values extends EntryForm & SowDates>(
  values: Values,
  own: OwnRows<Values>,
): Fields<Values> {
  const aboutThePig: Fields<Values> = [
    ...own.earNumbers,
    { kind: 'section' },
    ...ORIGIN,
    ...own.place,
    { kind: 'section' },
    ...(values.type === SOW ? sowFields(values, own.litterNote) : []),
    { kind: 'number', key: 'dayAge', label: '日龄', required: '请输入正确的日龄', mask: { digits: 7 } },
    { kind: 'textarea', key: 'sourceFarm', label: '来源场', maxlength: 50 },
  ]
  return [
    { kind: 'date', key: 'approachTime', label: '进场日期', required: '请选择进场日期', max: 'today' },
    {
      kind: 'select',
      key: 'type',
      text: 'typeStr',
      label: '猪只类型',
      required: '请选择猪只类型',
      options: SEX_OPTIONS,
    },
    ...(values.type ? aboutThePig : []),
    { kind: 'section' },
    { ...operatorField('操作人'), star: false },
    { kind: 'textarea', key: 'remark', label: '备注', maxlength: 50 },
  ]
}
