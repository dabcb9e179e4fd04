import { shallowRef } from 'vue'
import { hasChanged, hasValue, sameId, type Id } from '@/common/values'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { RepeatableResult } from '@/network/http/farm-result'
import { definePicker, lastLook, type Lines, type Picker } from '@/page-kit'
import { findRow } from '@/page-kit/list/find-row'
import type { Fields } from '@/record-kit'

export const fatGroupPicker = definePicker<GroupEntry>(
  '/production/pages/workbench/pig_child_to_fat/group_number_select',
  'selectedFatGroup',
)

/** The same groups without their place. */
export const transferGroupPicker = definePicker<GroupEntry>(
  '/production/pages/workbench/pig_pork_turn_group/group_number_select',
  'selectedGroup',
)

/** Where a form's groups come from. */
export interface GroupSource {
  picker: Pick<Picker<GroupEntry>, 'open'>
  /** The group that an archive handed over. */
  given?: GroupEntry
  /** Shown under the row once it has a group. */
  facts?(group: GroupEntry): Lines
}

export const groupFacts = (group: Partial<GroupEntry>, pigs: '仔猪' | '肥猪'): Lines => [
  ['所在栋舍', group.pigHouseName, { fallback: '-' }],
  ['所在栏位', group.pigHouseColumnsCode, { fallback: '-' }],
  [`${pigs}数量（头）`, group.number, { fallback: '-' }],
  [`${pigs}日龄（天）`, group.dayAge, { fallback: '-' }],
]

interface GroupRow<Values> {
  key: keyof Values & string
  text: keyof Values & string
  label: string
  required: string
  /** What the form takes from a group: at least its id and name. */
  valuesOf(group: GroupEntry): Partial<Values>
}

/** A form's row that picks a group, with that group's facts under it. */
export function useGroupRow<Values extends object>(
  { picker, given, facts }: GroupSource,
  { valuesOf, ...row }: GroupRow<Values>,
) {
  const group = shallowRef(given)
  const preset = given && valuesOf(given)
  /** What the form has from its group: a day reckoned from an age comes out otherwise after midnight. */
  let taken: Partial<Values> = { ...preset }

  function take(values: Values, chosen: GroupEntry) {
    group.value = chosen
    const news = valuesOf(chosen)
    // Nothing that was typed gives way, such as a head count of 30 to the whole group's.
    for (const key of Object.keys(news) as (keyof Values)[])
      if (!hasValue(values[key]) || sameId(values[key], taken[key]))
        Object.assign(values, { [key]: news[key] })
    taken = news
  }

  async function pick(values: Values) {
    const picked = await picker.open()
    if (picked) take(values, picked)
  }

  return {
    group,
    preset,
    lastLook: (load: GroupsLoad) => lookAtGroup(load, () => group.value, take),
    fields: (values: Values): Fields<Values> => [
      { kind: 'picker', ...row, open: () => pick(values) },
      group.value && facts && { kind: 'facts', lines: facts(group.value) },
    ],
    hasFewerThan: (count: unknown) => Number(count) > Number(group.value?.number),
  }
}

export type GroupsLoad = (query: Paging & { name?: string }) => Promise<RepeatableResult<Page<GroupEntry>>>

/** What the user knows of a group. */
interface KnownGroup {
  id: Id
  number?: number
  pigHouseId?: Id
  pigHouseName?: string
}

/**
 * A form's last look at the group out of which it takes pigs: a colleague may have entered the same already, or have
 * added pigs that are to go, too. If the user is told of anything, `take` gets the group as it is by now.
 */
export const lookAtGroup = <Values>(
  load: GroupsLoad,
  known: () => KnownGroup | undefined,
  take: (values: Values, now: GroupEntry) => void,
) =>
  lastLook(
    () =>
      findRow(
        (paging) => load({ ...paging, name: '' }),
        ({ id }) => sameId(id, known()?.id),
      ),
    (now, values: Values) => {
      const { number, pigHouseId, pigHouseName } = known()!
      const isResized = hasChanged(number, now.number)
      // A house that has been renamed since is still the same.
      const isMoved = hasChanged(pigHouseName, now.pigHouseName) && !sameId(pigHouseId, now.pigHouseId)
      if (isResized || isMoved) take(values, { ...now, number: now.number ?? number })
      return [isResized && `猪群头数已更新为${now.number}头`, isMoved && `猪群已转至${now.pigHouseName}`]
    },
  )
