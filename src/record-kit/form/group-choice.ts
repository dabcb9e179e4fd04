// Young pigs go into a group that the platform numbers, a new one with a typed name, or one that exists.
import type { Id } from '@/common/values'
import { codesOf } from '../choices'
import { groupPicker } from '../pickers/shared-pickers'
import type { Fields, RowField } from './fields'
import { placeFields, type PlaceKeys, type PlaceRows } from './place'

const NAMES = { 1: '系统自编', 2: '新增群号', 3: '已有群号' }
const CODES = { numbered: 1, named: 2, existing: 3 } as const

export interface GroupChoiceValues {
  pigGroupType?: Id
  pigGroupTypeStr?: string
}

/** For a form that opens with a choice made. */
export const groupChoiceOf = (choice: keyof typeof CODES): GroupChoiceValues => ({
  pigGroupType: CODES[choice],
  pigGroupTypeStr: NAMES[CODES[choice]],
})

interface GroupChoiceOptions<Values> extends PlaceRows {
  /** Where the group's id and name, its house and its pen are kept. */
  keys: PlaceKeys<Values> & Record<'id' | 'name', keyof Values & string>
  /** Overrule the rows "猪群", "新增群号" and "选择群号", as `house` and `pen` do theirs. */
  choice?: Partial<RowField<'select', never>>
  named?: Partial<RowField<'text', never>>
  existing?: Partial<RowField<'picker', never>>
  /** Advice under the choice. */
  note?: string
  /** @default groupPicker */
  picker?: typeof groupPicker
  /** The house and pen of an existing group cannot be changed. */
  locksPlace?: boolean
  /** A choice empties the group's id and name only, not its house and pen. */
  keepsPlace?: boolean
}

export function defineGroupChoice<Values extends GroupChoiceValues>(options: GroupChoiceOptions<Values>) {
  const { keys, note, picker = groupPicker } = options

  async function pickGroup(values: Values) {
    const group = await picker.open()
    if (group)
      Object.assign(values, {
        [keys.id]: group.id,
        [keys.name]: group.name,
        [keys.house]: group.pigHouseId,
        [keys.houseName]: group.pigHouseName,
        [keys.pen]: group.pigHouseColumnsId,
        [keys.penCode]: group.pigHouseColumnsCode,
      })
  }

  /** The choice, the row that it calls for, and the group's house and pen. `more` adds to those last two. */
  function fields(values: Values, more: PlaceRows = {}): Fields<Values> {
    const disabled = options.locksPlace && values.pigGroupType === CODES.existing
    return [
      {
        kind: 'select',
        label: '猪群',
        options: codesOf(NAMES),
        ...options.choice,
        key: 'pigGroupType',
        text: 'pigGroupTypeStr',
        // A place that stays may have become another than the group's, so the group doesn't come back.
        ...(options.keepsPlace ? { clears: [keys.id, keys.name] } : { beneath: Object.values(keys) }),
      },
      note && { kind: 'note', note },
      values.pigGroupType === CODES.named && {
        kind: 'text',
        label: '新增群号',
        required: '请输入新增群号',
        ...options.named,
        key: keys.name,
      },
      values.pigGroupType === CODES.existing && {
        kind: 'picker',
        label: '选择群号',
        required: '请选择群号',
        open: () => pickGroup(values),
        ...options.existing,
        key: keys.id,
        text: keys.name,
      },
      ...placeFields(values, keys, {
        house: { disabled, ...options.house, ...more.house },
        pen: { disabled, ...options.pen, ...more.pen },
      }),
    ]
  }

  return {
    fields,
    /** What is sent if there are no pigs to go into a group. */
    none: Object.fromEntries(
      ['pigGroupType', 'pigGroupTypeStr', ...Object.values(keys)].map((key) => [key, '']),
    ) as Partial<Values>,
  }
}
