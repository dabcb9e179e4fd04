import { computed } from 'vue'
import { today } from '@/common/dates'
import { Dictionary } from '@/common/farm-codes'
import { farmApi } from '@/network/http/farm-api'
import type { PigPorkToReserveForm, ReserveRow } from '@/network/http/farm-api/production/fattening.types'
import { asPageAndSize, rowsOf, useLeaveGuard } from '@/page-kit'
import {
  REMARK,
  signedInOperator,
  useHouses,
  useRecordForm,
  wheelPositionOf,
  withoutNames,
  type Fields,
  type Names,
} from '@/record-kit'
import { showToast } from '@/runtime'
import { EAR_NUMBER_LENGTH, EAR_RULES, EarRule, firstPenFields, type PenChoice } from '../entry/several-pigs'
import { entryOf, useFatteningGroups } from '../fattening/fattening-groups'
import { useGroupRow, type GroupsLoad } from '../groups/group-row'
import { asNotice, dayField, OPERATOR, TOAST_AND_BACK } from '../groups/rows'
import { SEX_OPTIONS } from '../sexes'
import { newRow, newRows, rowCountMask, rowProblem } from './reserve-rules'
import { stockPicker } from './stock-picker'

const NAMES = ['groupStr', 'inHouseStr', 'inHouseColumnsStr', 'operatorStr'] as const

interface Values extends Omit<PigPorkToReserveForm, 'itemList'>, Names<typeof NAMES>, PenChoice {
  /** As many as can be typed, though only the first `number` are shown: a smaller count on the way to another drops none. */
  itemList: ReserveRow[]
}

const TOO_MANY = '转后备数不可超过育肥猪总数'
const COUNT = { kind: 'number', label: '转后备数', required: '请输入转后备数' } as const

/** What only one of the rules asks for. It stays in the form under the other, but isn't sent. */
const OF_COUNTED = ['num', 'firstEarNumber', 'inHouseId', 'inHouseColumnsId'] as const
const OF_TYPED = ['number'] as const

const typedRows = ({ rule, number, itemList }: Values) =>
  rule === EarRule.Typed ? itemList.slice(0, Number(number ?? 0)) : []

const countedFields = (values: Values): Fields<Values> => [
  { ...COUNT, key: 'num' },
  {
    kind: 'text',
    key: 'firstEarNumber',
    label: '首只猪只耳号',
    required: '请输入首只猪只耳号',
    maxlength: EAR_NUMBER_LENGTH,
  },
  ...firstPenFields(
    values,
    { house: 'inHouseId', houseName: 'inHouseStr', pen: 'inHouseColumnsId', penCode: 'inHouseColumnsStr' },
    { house: { required: '请选择转入栋舍' }, required: '请选择是否启用栏位' },
  ),
]

async function pickStock() {
  const row = await stockPicker.open()
  return row && entryOf(row, 'id')
}

const loadStock: GroupsLoad = async (paging) => {
  const { data, ...result } = await farmApi.getPigPorkList(asPageAndSize(paging))
  return { ...result, data: { list: rowsOf(data).map((row) => entryOf(row, 'id')), total: data?.total } }
}

export function useReserveForm() {
  const houses = useHouses()
  const from = useGroupRow<Values>(useFatteningGroups({ open: pickStock }, 'id'), {
    key: 'pigPorkStockId',
    text: 'groupStr',
    label: '育肥猪群',
    required: '请选择育肥猪群',
    valuesOf: ({ id, name }) => ({ pigPorkStockId: id, groupStr: name }),
  })

  const typedFields = (values: Values): Fields<Values> => [
    from.group.value && {
      ...COUNT,
      key: 'number',
      mask: rowCountMask(from.group.value.number),
      wholeAsNumber: true,
      checkLast: true,
    },
    typedRows(values).length && { kind: 'slot', key: 'itemList', label: '' },
  ]

  const form = useRecordForm<Values>({
    initial: () => ({
      transferDate: today(),
      rule: EarRule.Counted,
      itemList: newRows(),
      ...signedInOperator(),
    }),
    preset: from.preset,
    fields: (values) => [
      dayField('transferDate', '转后备日期'),
      ...from.fields(values),
      { kind: 'section' },
      {
        kind: 'select',
        key: 'rule',
        label: '耳号规则',
        required: '请选择耳号规则',
        options: EAR_RULES,
      },
      ...(values.rule === EarRule.Counted ? countedFields(values) : typedFields(values)),
      { kind: 'section' },
      {
        kind: 'dictionary',
        type: Dictionary.Breeds,
        key: 'variety',
        label: '品种',
        required: '请选择品种',
      },
      { kind: 'select', key: 'type', label: '猪只类型', required: '请选择猪只类型', options: SEX_OPTIONS },
      OPERATOR,
      REMARK,
    ],
    check: (values) =>
      from.hasFewerThan(values.rule === EarRule.Typed ? values.number : values.num)
        ? TOO_MANY
        : rowProblem(typedRows(values)),
    report: (problem) => (problem === TOO_MANY ? asNotice(problem) : showToast(problem)),
    ready: from.lastLook(loadStock),
    send(values) {
      const { usesPens: _pens, remark, ...move } = values
      return farmApi.pigPorkToReserveAdd({
        ...withoutNames(move, [...NAMES, ...(move.rule === EarRule.Typed ? OF_COUNTED : OF_TYPED)]),
        remark: remark || undefined,
        itemList: typedRows(values).map((row) => ({
          ...row,
          selectVal: wheelPositionOf(houses.value, row.inHouseId),
        })),
      })
    },
    checkIn: '育肥转后备',
    ...TOAST_AND_BACK,
  })
  useLeaveGuard(() => form.values.itemList.some(({ earNumber }) => earNumber))

  function removeRow(index: number) {
    const { values } = form
    values.itemList.splice(index, 1)
    values.itemList.push(newRow())
    values.number = Number(values.number) - 1 || ''
  }

  return { form, rows: computed(() => typedRows(form.values)), removeRow }
}
