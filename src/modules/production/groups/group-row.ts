import { shallowRef } from 'vue'
import { hasValue, orDash, sameId } from '@/common/values'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { RepeatableResult } from '@/network/http/farm-result'
import { definePicker, useRemote, whenReadAgain, type Lines, type Picker } from '@/page-kit'
import { findRow } from '@/page-kit/list/find-row'
import type { Fields } from '@/record-kit'
import { showToast, writeRefused } from '@/runtime'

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
    take,
    fields: (values: Values): Fields<Values> => [
      { kind: 'picker', ...row, open: () => pick(values) },
      group.value && facts && { kind: 'facts', lines: facts(group.value) },
    ],
    hasFewerThan: (count: unknown) => Number(count) > Number(group.value?.number),
  }
}

export type GroupsLoad = (query: Paging & { name?: string }) => Promise<RepeatableResult<Page<GroupEntry>>>

/**
 * Returns a form's last step before it takes pigs out of a group: `renew` gets the group as it is by now. Resolves
 * false, and tells the user, if it has another size or stands elsewhere: a colleague may have entered the same already,
 * or have added pigs that are to go, too.
 */
export function useGroupAgain(load: GroupsLoad, renew: (group: GroupEntry) => void) {
  let groupId: unknown
  const source = useRemote(
    () =>
      findRow(
        (paging) => load({ ...paging, name: '' }),
        ({ id }) => sameId(id, groupId),
      ),
    { immediate: false },
  )
  return async (group?: GroupEntry): Promise<boolean> => {
    groupId = group?.id
    if (!(await whenReadAgain(source))) return false
    const { number, pigHouseName: house, pigHouseId } = source.data!
    renew(source.data!)
    const news = [
      orDash(number) !== orDash(group?.number) && `头数已更新为${orDash(number)}头`,
      // A house that has been renamed since is still the same.
      group?.pigHouseName &&
        house &&
        house !== group.pigHouseName &&
        !sameId(pigHouseId, group.pigHouseId) &&
        `已转至${house}`,
    ].filter(Boolean)
    if (!news.length) return true
    writeRefused.emit()
    showToast(`猪群${news.join('，')}，请确认后再保存`)
    return false
  }
}
