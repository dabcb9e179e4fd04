import { shallowRef } from 'vue'
import { hasValue, sameId, type Id } from '@/common/values'
import { rowsWithChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import type { FarmTreeNode } from '@/network/http/farm-api/organisation.types'
import type { FarmTransferForm } from '@/network/http/farm-api/production/transfers.types'
import { rowsOf, useLeaveGuard, useRemote, whenFresh } from '@/page-kit'
import { codesOf, pickHouse, signedInOperator, useBatch, useRecordForm, type Fields } from '@/record-kit'
import { openPopup, showToast } from '@/runtime'
import { useUserStore } from '@/store/user'
import { dayField } from '../groups/rows'
import {
  farmTransferPigPicker,
  farmTransferProblem,
  INTO_PENS,
  newFarmTransfer,
  NO_FIRST_PEN,
  NO_OWN_PEN,
  PEN_RULE,
  targetPenPicker,
  usesRule,
  type TravellingPig,
} from './farm-transfer'
import FarmSheet from './FarmSheet.vue'

type Values = FarmTransferForm & { operatorStr?: string }

const PEN_RULES = codesOf({ [PEN_RULE.inOrder]: '按照首选栏位依次排序', [PEN_RULE.byHand]: '手动选择' })
const YES_OR_NO = [
  { label: '是', value: INTO_PENS.yes },
  { label: '否', value: INTO_PENS.no },
]

/** The form that sends breeding pigs to another farm. Its pens go with the farm or house that they are in. */
export function useFarmTransfer() {
  const user = useUserStore()
  const farms = useRemote(() => farmApi.getFarmTree({}))
  const farm = shallowRef<FarmTreeNode>()
  const houses = useRemote(() => farmApi.getHouseList({ size: 999999, pigFarmId: farm.value?.id }), {
    immediate: false,
  })

  const pigs = useBatch({
    picker: farmTransferPigPicker,
    toRow: ({ id, earNumber }): TravellingPig => ({ id, earNumber, ...NO_OWN_PEN }),
  })

  useLeaveGuard(() => pigs.rows.length > 0)

  const fields = (values: Values): Fields<Values> => [
    { ...dayField('changeFarmTime', '转场时间'), required: '请选择转场日期' },
    { kind: 'readonly', key: 'inFarmId', label: '转出场地', value: user.defaultFarmName },
    {
      kind: 'picker',
      key: 'list',
      label: '猪只耳号',
      star: true,
      value: pigs.rows.length ? `已选猪只（${pigs.rows.length}）` : '',
      open: pigs.choose,
    },
    pigs.rows.length && { kind: 'slot', key: 'list', label: '' },
    { kind: 'section' },
    {
      kind: 'picker',
      key: 'inFarmId',
      label: '转入场地',
      star: true,
      value: farm.value?.name ?? '',
      open: chooseFarm,
    },
    {
      kind: 'picker',
      key: 'inHouseId',
      text: 'inHouseStr',
      label: '转入栋舍',
      star: true,
      open: chooseHouse,
    },
    {
      kind: 'chips',
      key: 'field',
      label: '是否转入栏位',
      options: YES_OR_NO,
    },
    values.field === INTO_PENS.yes && {
      kind: 'select',
      key: 'rules',
      label: '栏位规则',
      options: PEN_RULES,
    },
    usesRule(values, PEN_RULE.inOrder) && {
      kind: 'picker',
      key: 'firstColId',
      text: 'firstColCode',
      label: '首选栏位',
      star: true,
      open: chooseFirstPen,
    },
    { kind: 'section' },
    { kind: 'operator', key: 'operatorId', text: 'operatorStr', label: '操作人', star: true },
    { kind: 'textarea', key: 'remark', label: '备注', maxlength: 50 },
  ]

  const { operatorId, operatorStr } = signedInOperator()
  const form = useRecordForm<Values>({
    initial: () => ({ ...newFarmTransfer(operatorId), operatorStr }),
    fields,
    check: (values) => farmTransferProblem(values, pigs.rows),
    send(values) {
      delete values.operatorStr
      // Pens chosen under another rule stay on the form, unseen.
      const first = !usesRule(values, PEN_RULE.inOrder) && NO_FIRST_PEN
      const own = !usesRule(values, PEN_RULE.byHand) && NO_OWN_PEN
      return farmApi.transferFarmAdd({
        ...values,
        ...first,
        list: pigs.rows.map(({ id, ...pig }) => ({ pigBreedingId: id, ...pig, ...own })),
      })
    },
    success: 'toast',
    failure: 'toast',
    backAfter: 300,
  })
  const { values } = form

  const swapPens = rowsWithChoice<TravellingPig>(() => pigs.rows, NO_OWN_PEN)

  function setHouse(inHouseId: Id, inHouseStr: string) {
    swapPens(values.inHouseId, inHouseId)
    Object.assign(values, { inHouseId, inHouseStr, ...NO_FIRST_PEN })
  }

  async function chooseFarm() {
    const answer = await openPopup(FarmSheet, { farms, current: farm.value })
    if (!answer || sameId(answer.farm?.id, farm.value?.id)) return
    farm.value = answer.farm
    values.inFarmId = answer.farm?.id ?? ''
    setHouse('', '')
    if (answer.farm) void houses.refresh()
  }

  async function chooseHouse() {
    if (!farm.value) return showToast('请先选择场地')
    if (!(await whenFresh(houses))) return
    const offered = rowsOf(houses.data)
    if (!offered.length) return showToast('该场地下无栋舍')
    const house = await pickHouse(offered, { current: values.inHouseId })
    if (house && !sameId(house.id, values.inHouseId)) setHouse(house.id, house.name)
  }

  async function pickPen() {
    if (hasValue(values.inHouseId))
      return targetPenPicker.open({ id: values.inHouseId, title: values.inHouseStr })
    showToast('请先选择栋舍')
  }

  async function chooseFirstPen() {
    const pen = await pickPen()
    if (pen) Object.assign(values, { firstColId: pen.id, firstColCode: pen.code })
  }

  async function choosePenOf(pig: TravellingPig) {
    const pen = await pickPen()
    if (pen) Object.assign(pig, { houseColumnsInId: pen.id, houseColumnsInCode: pen.code })
  }

  return { form, pigs, choosePenOf }
}
