// Immunisations and treatments are recorded alike. They differ in their words, their keys and their endpoints.
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigImmune, PigPreventionCure } from '@/network/http/farm-api/production/health.types'
import { definePicker } from '@/page-kit'
import { stockedItemPicker } from '../settings/rules/stocked-item-picker'
import { receiptPicker } from '../supplies/receipt-picker'

export type HealthRecord = PigImmune & PigPreventionCure

const medicinePicker = definePicker<{ id: Id; name: string; unit?: string }>(
  '/production/pages/workbench/pig_immune/selectGoods',
  stockedItemPicker.event,
)

export const FAMILIES = {
  immunisation: {
    manageType: 1,
    title: '免疫管理',
    detailTitle: '免疫详情',
    formPage: '/production/pages/workbench/pig_immune/add_immue',
    detailPage: '/production/pages/workbench/pig_immune/detail_immune',
    list: farmApi.getPigImmuneList,
    detail: farmApi.getPigImmuneDetail,
    add: farmApi.doAddPigImmune,
    remove: farmApi.doDelPigImmune,
    numberKey: 'immuneNumber',
    object: { label: '免疫对象', key: 'immuneObject', text: 'immuneObjectContent' },
    category: { label: '免疫类型', key: 'immuneType' },
    purpose: { label: '免疫项目', key: 'immuneItem' },
    goods: {
      label: '疫苗名称',
      listLabel: '疫苗名称',
      key: 'vaccineId',
      text: 'vaccineName',
      picker: receiptPicker,
    },
    mode: { label: '免疫方式', key: 'immuneMode' },
  },
  treatment: {
    manageType: 2,
    title: '防治管理',
    detailTitle: '防治详情',
    formPage: '/production/pages/workbench/pig_immune/add_prevention',
    detailPage: '/production/pages/workbench/pig_immune/detail_prevention',
    list: farmApi.getPigPreventionCure,
    detail: farmApi.getPigPreventionCureDetail,
    add: farmApi.doAddPigPreventionCure,
    remove: farmApi.doDelPigPreventionCure,
    numberKey: 'preventionCureNumber',
    object: { label: '防治对象', key: 'preventionCureObject', text: 'preventionCureObjectContent' },
    category: { label: '疾病', key: 'preventionCureDisease' },
    purpose: { label: '症状', key: 'preventionCureSymptom' },
    goods: {
      label: '物品名称',
      listLabel: '药品名称',
      key: 'medicineId',
      text: 'medicineName',
      picker: medicinePicker,
    },
    mode: { label: '用药方式', key: 'medicineMode' },
  },
} as const

export type FamilyName = keyof typeof FAMILIES
export type Family = (typeof FAMILIES)[FamilyName]
