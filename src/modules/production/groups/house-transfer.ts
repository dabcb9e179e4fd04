import { today } from '@/common/dates'
import type {
  GroupRecordQuery,
  HouseTransfer,
  HouseTransferForm,
} from '@/network/http/farm-api/production/nursery.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import {
  placeFields,
  remarkLine,
  signedInOperator,
  useRecordForm,
  useRecordList,
  withoutNames,
  type Field,
  type Names,
} from '@/record-kit'
import { useGroupRow, type GroupsLoad, type GroupSource } from './group-row'
import { asNotice, countField, dayField, FULL_SEARCH, OPERATOR, periodSearch, TOAST_AND_BACK } from './rows'

const NAMES = ['pigGroupIdStr', 'inHouseIdStr', 'inHouseColumnsIdStr', 'operatorStr'] as const
type Values = HouseTransferForm & Names<typeof NAMES>

interface HouseTransferOptions {
  groups: GroupSource
  load: GroupsLoad
  groupLabel: string
  /** The message for a count of 0. */
  zeroText: string
  remark: Field<Pick<HouseTransferForm, 'remark'>>
  send(transfer: HouseTransferForm): Promise<FarmResult>
  /** The title of the list of such moves. */
  checkIn: string
}

/** The form that moves some or all of a group into another house. */
export function useHouseTransfer({
  groups,
  load,
  groupLabel,
  zeroText,
  remark,
  send,
  checkIn,
}: HouseTransferOptions) {
  const from = useGroupRow<Values>(groups, {
    key: 'pigGroupId',
    text: 'pigGroupIdStr',
    label: groupLabel,
    required: `请选择${groupLabel}`,
    valuesOf: ({ id, name, number }) => ({ pigGroupId: id, pigGroupIdStr: name, num: number }),
  })

  return useRecordForm<Values>({
    initial: () => ({ transferDate: today(), ...signedInOperator() }),
    preset: from.preset,
    fields: (values) => [
      dayField('transferDate', '转舍日期'),
      ...from.fields(values),
      countField('num', '转舍数量', { digits: 5, missing: '请输入转舍数量', zero: zeroText }),
      ...placeFields(
        values,
        {
          house: 'inHouseId',
          houseName: 'inHouseIdStr',
          pen: 'inHouseColumnsId',
          penCode: 'inHouseColumnsIdStr',
        },
        { house: { required: '请选择转入栋舍' } },
      ),
      { kind: 'section' },
      OPERATOR,
      remark,
    ],
    check: ({ num }) => from.hasFewerThan(num) && '转舍数量必须小于等于当前群号猪只总数',
    report: asNotice,
    ready: from.lastLook(load),
    send: (values) => send(withoutNames(values, NAMES)),
    checkIn,
    ...TOAST_AND_BACK,
  })
}

/** The list of such moves. */
export const useHouseTransferRecords = (
  load: (query: GroupRecordQuery) => Promise<FarmResult<Page<HouseTransfer>>>,
  groupLabel: string,
) =>
  useRecordList({
    load,
    paging: 'pageNum',
    search: {
      ...FULL_SEARCH,
      fields: [periodSearch('日期'), { kind: 'text', key: 'pigGroupName', label: groupLabel }],
    },
    card: (row) => ({
      title: ['转舍日期', row.transferDate],
      lines: [
        [groupLabel, row.pigGroupName, { wide: true }],
        ['转出栋舍', row.outHouseName],
        ['转出栏位', row.outHouseColumnsCode],
        ['转入栋舍', row.inHouseName],
        ['转入栏位', row.inHouseColumnsCode],
        ['转入猪群', row.inPigGroupName, { wide: true }],
        ['转舍数量', row.num || null],
        ['操作人', row.operatorName],
        remarkLine(row.remark),
      ],
    }),
  })
