// The groups of young pigs, as the forms choose them and the pickers list them.
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import type { HouseTransfer, HouseTransferForm } from '@/network/http/farm-api/production/nursery.types'
import { refuse } from '../../core/handlers'
import { byId, contains } from '../../core/helpers'
import { addGroup } from './events'
import { describePlace, placeOf } from './houses'
import type { Herd, PigGroup } from './model'
import { daysSince } from './views'

const PREFIXES = { nursery: 'BY', fattening: 'YF' }

/** The group with that id; else a new one, still empty, under that name or under one that is made up. */
export function chosenGroup(
  herd: Herd,
  { id, name }: { id?: unknown; name?: string },
  fresh: Omit<PigGroup, 'id' | 'name' | 'number'>,
): PigGroup {
  if (id) return findGroup(herd, id)
  if (herd.groups.some((group) => group.name === name && group.number)) refuse('群号已存在')
  const stem = PREFIXES[fresh.stage] + fresh.entryDate.replaceAll('-', '').slice(2)
  const serial = herd.groups.filter((group) => group.name.startsWith(stem)).length + 1
  return addGroup(herd, { ...fresh, name: name || `${stem}-${serial}`, number: 0 })
}

/** The groups that have pigs, the youngest first. */
export const groupEntries = (herd: Herd, stage: PigGroup['stage'], name?: string): GroupEntry[] =>
  herd.groups
    .filter((group) => group.stage === stage && group.number && contains(group.name, name))
    .map((group) => {
      const { pigColumnsCode, ...place } = describePlace(herd, group)
      const { id, number, birthDate } = group
      return {
        ...place,
        id,
        name: group.name,
        number,
        dayAge: daysSince(birthDate),
        pigHouseColumnsCode: pigColumnsCode,
      }
    })
    .sort((a, b) => a.dayAge - b.dayAge)

export const findGroup = (herd: Herd, id: unknown) => byId(herd.groups, id, '猪群不存在')

/** The head count that a request names, or a refusal when the group cannot give it. */
export function countFrom(group: PigGroup, asked: unknown): number {
  const count = Number(asked)
  if (!(count > 0)) refuse('数量必须大于0')
  return count <= group.number ? count : refuse(`猪群${group.name}存栏不足`)
}

export function moveBetween(from: PigGroup, to: PigGroup, count: number) {
  if (from === to) refuse('转出群与转入群不能相同')
  from.number -= count
  to.number += count
}

/** A whole group moves as it is; a part of one becomes a new group. */
export function transferHouse(herd: Herd, form: HouseTransferForm): HouseTransfer {
  const group = findGroup(herd, form.pigGroupId)
  const num = countFrom(group, form.num)
  const place = placeOf(herd, form.inHouseId, form.inHouseColumnsId) ?? refuse('请选择转入栋舍')
  const [from, to] = [describePlace(herd, group), describePlace(herd, place)]
  const { stage, birthDate, avgWeight } = group
  const joined =
    num === group.number
      ? Object.assign(group, place)
      : chosenGroup(herd, {}, { ...place, stage, birthDate, avgWeight, entryDate: form.transferDate })
  if (joined !== group) moveBetween(group, joined, num)
  return {
    transferDate: form.transferDate,
    pigGroupName: group.name,
    outHouseName: from.pigHouse,
    outHouseColumnsCode: from.pigColumnsCode,
    inHouseName: to.pigHouse,
    inHouseColumnsCode: to.pigColumnsCode,
    inPigGroupName: joined.name,
    num,
    operatorName: herd.nameOf(form.operatorId),
    remark: form.remark,
  }
}
