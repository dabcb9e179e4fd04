import { today } from '@/common/dates'
import type { GroupTransferForm } from '@/network/http/farm-api/production/nursery.types'
import type { FarmResult } from '@/network/http/farm-result'
import { REMARK, signedInOperator, useRecordForm, withoutNames, type Names } from '@/record-kit'
import { useGroupRow, type GroupsLoad, type GroupSource } from './group-row'
import { countField, dayField, OPERATOR, TOAST_AND_BACK } from './rows'

const NAMES = ['outGroupIdStr', 'inGroupIdStr', 'operatorStr'] as const
type Values = GroupTransferForm & Names<typeof NAMES>

interface GroupTransferOptions {
  groups: GroupSource
  load: GroupsLoad
  /** The message for a missing count. */
  noCountText: string
  send(transfer: GroupTransferForm): Promise<FarmResult>
  /** The title of the list of such moves. */
  checkIn: string
}

/** The form that moves pigs from one group into another that exists. */
export function useGroupTransfer({ groups, load, noCountText, send, checkIn }: GroupTransferOptions) {
  const from = useGroupRow<Values>(groups, {
    key: 'outGroupId',
    text: 'outGroupIdStr',
    label: '转出群号',
    required: '请选择转出群号',
    valuesOf: ({ id, name, number }) => ({ outGroupId: id, outGroupIdStr: name, number }),
  })
  const to = useGroupRow<Values>(
    { ...groups, given: undefined },
    {
      key: 'inGroupId',
      text: 'inGroupIdStr',
      label: '转入群号',
      required: '请选择转入群号',
      valuesOf: ({ id, name }) => ({ inGroupId: id, inGroupIdStr: name }),
    },
  )

  return useRecordForm<Values>({
    initial: () => ({ turnDate: today(), ...signedInOperator() }),
    preset: from.preset,
    fields: (values) => [
      dayField('turnDate', '转群日期'),
      ...from.fields(values),
      ...to.fields(values),
      countField('number', '转群头数', { digits: 6, missing: noCountText, zero: '转群头数不能为0' }),
      { kind: 'section' },
      OPERATOR,
      REMARK,
    ],
    check: ({ number }) => from.hasFewerThan(number) && '转群数量必须小于等于转出群仔猪总数！',
    ready: from.lastLook(load),
    send: (values) => send(withoutNames(values, NAMES)),
    checkIn,
    ...TOAST_AND_BACK,
  })
}
