import { today } from '@/common/dates'
import { Dictionary } from '@/common/farm-codes'
import type { LeaveForm } from '@/network/http/farm-api/production/entry-leave.types'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { definePicker } from '@/page-kit'
import { AMOUNT, PHOTOS, signedInOperator, type Fields } from '@/record-kit'
import { defineEvent } from '@/runtime'

export const NO_PIG_CHOSEN = '请选择猪只耳号'

export const refreshPigLeaveList = defineEvent('refreshPigLeaveList')

/** Offers boars and sows alike. Takes `selected` and `feedDate`. */
export const leavePigPicker = definePicker<PigBreeding[]>(
  '/production/pages/workbench/pig_leave/ear_number_select',
  'selectedEarNum',
)

export type LeavingPig = Pick<PigBreeding, 'id' | 'earNumber' | 'approachTime'>

export const toLeavingPig = ({ id, earNumber, approachTime }: PigBreeding): LeavingPig => ({
  id,
  earNumber,
  approachTime,
})

export const newLeave = (): LeaveForm => ({ leaveTime: today(), fileList: [], ...signedInOperator() })

export const LEAVE_DATE = {
  kind: 'date',
  key: 'leaveTime',
  label: '离场日期',
  required: '请选择离场日期',
} as const

/** What both forms ask, after the day and the pigs. */
export const leaveFields = (remarkPlaceholder?: string): Fields<LeaveForm> => [
  {
    kind: 'dictionary',
    type: Dictionary.LeaveTypes,
    key: 'type',
    text: 'typeStr',
    label: '离场类型',
    required: '请选择离场类型',
  },
  { ...AMOUNT, key: 'weight', label: '总重量（kg）' },
  { ...AMOUNT, key: 'price', label: '总金额（元）' },
  {
    kind: 'readonly',
    key: 'operatorId',
    text: 'operatorStr',
    label: '操作人',
    required: '请选择操作人',
    star: false,
  },
  { kind: 'section' },
  { kind: 'textarea', key: 'remark', label: '备注', placeholder: remarkPlaceholder },
  PHOTOS,
]
