// How several new pigs get their ear numbers and pens: the platform counts both up from the first.
import { codesOf, placeFields, type Fields, type PlaceKeys, type PlaceRows } from '@/record-kit'

export const EAR_NUMBER_LENGTH = 20

export const EarRule = { Counted: 1, Typed: 2 } as const

export const EAR_RULES = codesOf({
  [EarRule.Counted]: '按照首只猪耳号依次增加',
  [EarRule.Typed]: '手动输入猪只耳号',
})

/** Only shapes the form, and does not travel. */
export interface PenChoice {
  usesPens?: 'yes' | 'no'
}

/** The house, and with "是" its first pen. `required` asks for that choice. */
export function firstPenFields<Values extends PenChoice>(
  values: Values,
  keys: PlaceKeys<NoInfer<Values>>,
  { house, pen, required }: PlaceRows & { required?: string },
): Fields<Values> {
  const usesPens = values.usesPens === 'yes'
  const [houseField, firstPen] = placeFields(values, keys, {
    house,
    pen: { label: '首选栏位', required: '请选择首选栏位', checkLast: true, ...pen },
  })
  return [
    houseField,
    {
      kind: 'chips',
      key: 'usesPens',
      label: '是否启用栏位',
      required,
      options: [
        { value: 'yes', label: '是' },
        { value: 'no', label: '否' },
      ],
      clears: [keys.pen, keys.penCode],
    },
    usesPens && { kind: 'readonly', key: 'usesPens', label: '栏位规则', value: '按照首选栏位依次排序' },
    usesPens && firstPen,
  ]
}
