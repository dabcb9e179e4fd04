import { today } from '@/common/dates'
import { hasValue, orDash, sameId, type Id } from '@/common/values'
import type { HouseColumn, PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { FarmTransfer, FarmTransferForm } from '@/network/http/farm-api/production/transfers.types'
import { definePicker, type Problem } from '@/page-kit'

export const INTO_PENS = { yes: '1', no: '2' }
export const PEN_RULE = { inOrder: 1, byHand: 2 }

export const NO_FIRST_PEN = { firstColId: '', firstColCode: '' }
export const NO_OWN_PEN = { houseColumnsInId: '', houseColumnsInCode: '' }

/** The page of `leavePigPicker`, at another address. */
export const farmTransferPigPicker = definePicker<PigBreeding[]>(
  '/production/pages/workbench/transferFarm/ear_number_select',
  'selectedEarNum',
)

/** The page of `penPicker`, at another address. */
export const targetPenPicker = definePicker<HouseColumn>(
  '/production/pages/workbench/transferFarm/columnSelect',
  'selectColumn',
)

export interface TravellingPig {
  id: Id
  earNumber: string
  houseColumnsInId: Id
  houseColumnsInCode: string
}

export const newFarmTransfer = (operatorId: Id): FarmTransferForm => ({
  changeFarmTime: today(),
  operatorId,
  list: [],
  inFarmId: '',
  inHouseId: '',
  inHouseStr: '',
  ...NO_FIRST_PEN,
  remark: '',
  field: '',
  rules: PEN_RULE.inOrder,
})

export const usesRule = ({ field, rules }: FarmTransferForm, rule: number) =>
  field === INTO_PENS.yes && rules === rule

export function farmTransferProblem(values: FarmTransferForm, pigs: readonly TravellingPig[]): Problem {
  if (!values.changeFarmTime) return '请选择转场日期'
  if (!hasValue(values.operatorId)) return '请选择操作人'
  if (!pigs.length) return '请选择猪只'
  if (!hasValue(values.inFarmId)) return '请选择转入场地'
  if (!hasValue(values.inHouseId)) return '请选择转入栋舍'
  if (usesRule(values, PEN_RULE.inOrder) && !hasValue(values.firstColId)) return '请选择首选栏位'
  return (
    usesRule(values, PEN_RULE.byHand) &&
    pigs.some((pig) => !hasValue(pig.houseColumnsInId)) &&
    '有猪只未选择栏位'
  )
}

export const sharesPen = (pig: TravellingPig, pigs: readonly TravellingPig[]) =>
  pigs.some((other) => other !== pig && sameId(other.houseColumnsInId, pig.houseColumnsInId))

export const targetOf = ({ inCompany, inFarm }: FarmTransfer, noCompany?: string) =>
  `${orDash(inCompany, noCompany)}/${orDash(inFarm)}`
