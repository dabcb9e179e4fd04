import { ImmuneTarget } from '@/common/farm-codes'
import type { DueImmunisation } from '@/network/http/farm-api/production/warnings.types'
import type { Lines } from '@/page-kit'
import { overdueLine, statusLine } from '@/record-kit'

export const NO_ROW_CHOSEN = '请选择要操作的数据！'

export const subjectOf = ({ groupName, earNumber }: DueImmunisation): [label: string, name: string] =>
  groupName ? ['猪群号', groupName] : ['耳号', earNumber ?? '']

/** Breeding pigs are immunised by the head, all others by the group. */
export const unitOf = (immuneTypeName = '') =>
  ['公猪', '经产母猪', '种公猪', '后备母猪'].includes(immuneTypeName) ? '头' : '群'

/** What a row tells besides, by the kind of pig. */
function targetLines(row: DueImmunisation): Lines {
  switch (Number(row.immuneType)) {
    case ImmuneTarget.Fattening:
      return [['肥猪数量', row.number]]
    case ImmuneTarget.Sow:
      return [
        row.pigStatus ? statusLine('状态', row.pigStatus) : ['状态', null],
        ['配种日期', row.matingDate],
        ['分娩日期', row.laborDate],
      ]
    case ImmuneTarget.Suckling:
    case ImmuneTarget.Nursery:
      return [['仔猪数量', row.number]]
    case ImmuneTarget.Gilt:
      return row.approachTime ? [['进场日期', row.approachTime]] : []
    default:
      return []
  }
}

export const linesOf = (row: DueImmunisation): Lines => [
  !!row.groupName && !!row.earNumber && ['耳号', row.earNumber],
  ['免疫项目', row.immuneItemName],
  ['日龄', row.dayAge],
  overdueLine(row.overdueDay),
  ...targetLines(row),
  ['所在位置', row.position],
]
