// What the leaves of suckling piglets and of nursery pigs have in common.
import { Dictionary, LeaveType } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import type { YoungLeave, YoungLeaveForm } from '@/network/http/farm-api/production/suckling.types'
import type { Lines } from '@/page-kit'
import { AMOUNT, PHOTOS, REMARK, type Fields } from '@/record-kit'
import { OPERATOR } from './rows'

export const hasCause = (leaveType: unknown) =>
  [LeaveType.Died, LeaveType.Culled].some((type) => sameId(type, leaveType))

/** The rows from the leave's type down. `keys` say where the type and the cause are kept, with their names. */
export function youngLeaveFields<Key extends string>(
  values: Partial<Record<NoInfer<Key>, unknown>>,
  keys: Record<'type' | 'typeName' | 'cause' | 'causeName', Key>,
): Fields<Record<Key | keyof YoungLeaveForm | 'operatorStr', unknown>> {
  return [
    {
      kind: 'dictionary',
      type: Dictionary.LeaveTypes,
      key: keys.type,
      text: keys.typeName,
      label: '离场类型',
      required: '请选择离场类型',
      beneath: [keys.cause, keys.causeName],
    },
    hasCause(values[keys.type]) && {
      kind: 'dictionary',
      type: 'pig_child_out_death_causes',
      key: keys.cause,
      text: keys.causeName,
      label: '死淘原因',
      required: '请选择死淘原因',
    },
    { ...AMOUNT, key: 'weight', label: '总重量（kg）' },
    { ...AMOUNT, key: 'price', label: '总金额（元）' },
    { kind: 'section' },
    OPERATOR,
    REMARK,
    PHOTOS,
  ]
}

/** The last lines of a leave's detail. */
export const youngLeaveLines = (leave: Partial<YoungLeave>): Lines => [
  ['总重量/kg', leave.weight || null],
  ['总金额/元', leave.price || null],
  ['创建时间', leave.createTime],
  ['操作人员', leave.operatorName],
  ['备注', leave.remark],
]
