import { FAC_TYPE, FARM_SIZE, FARM_TYPE, lookUp } from '@/common/code-tables'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { Farm, FarmQuery } from '@/network/http/farm-api/organisation.types'
import type { ListKind } from '../lists/list-kind'
import { filled, shaped } from '../records/rules'
import type { FormKind } from '../records/use-organisation-form'

/** The `scopeLimit` of a farm whose lids may only be worked near it. */
export const HAS_RANGE = 1

export const farmList: ListKind<Farm, FarmQuery> = {
  load: farmApi.getListFarm,
  filters: { name: '场地名称' },
  card: ({ name, facilityType, companyName, cityName, principal }) => ({
    title: ['场地名称', name],
    lines: [
      ['所属公司', companyName, { wide: true }],
      ['场地类型', lookUp(FAC_TYPE, facilityType)],
      ['所在城市', cityName],
      ['负责人', principal],
    ],
  }),
  detailPath: '/mine/pages/farm/detail',
  formPath: '/mine/pages/farm/add',
}

export const farmForm: FormKind<Farm> = {
  blank: (owner) => ({
    id: '',
    ...owner,
    name: '',
    facilityType: '',
    type: '',
    level: '',
    principalId: '',
    provinceId: '',
    cityId: '',
    address: '',
    latitude: '',
    longitude: '',
    pigTypeId: '',
    pigTypeName: '',
    scopeLimit: '',
    distance: '',
    remark: '',
  }),
  load: farmApi.deatilFarm,
  parts: [
    { name: '场地名称', fields: ['name'] },
    {
      name: '场地类型',
      fields: ['facilityType'],
      text: ({ facilityType }) => lookUp(FAC_TYPE, facilityType),
    },
    { name: '猪场类型', fields: ['type'], text: ({ type }) => lookUp(FARM_TYPE, type) },
    { name: '猪场规模', fields: ['level'], text: ({ level }) => lookUp(FARM_SIZE, level) },
    {
      name: '负责人',
      fields: ['principalId', 'principal'],
      by: ['principalId'],
      text: ({ principal }) => principal,
    },
    {
      name: '所在城市',
      fields: ['provinceId', 'cityId', 'cityName'],
      by: ['cityId'],
      text: ({ cityName }) => cityName,
    },
    { name: '详细地址', fields: ['address'] },
    {
      name: '开关操作范围限制',
      fields: ['scopeLimit', 'distance'],
      text: ({ scopeLimit, distance }) => (sameId(scopeLimit, HAS_RANGE) ? `${distance}米` : '否'),
    },
    { name: '备注', fields: ['remark'] },
  ],
  // The last three count only while the form shows their fields.
  rules: {
    name: filled('请输入场地名称'),
    facilityType: filled('请选择场地类型'),
    cityId: filled('请选择所在城市'),
    type: filled('请选择猪场类型'),
    scopeLimit: filled('请选择开关盖操作限制'),
    distance: filled('请输入有效范围'),
  },
  formats: { distance: shaped(/^0*[1-9]\d*$/, '有效范围必须是正整数') },
  add: farmApi.addFarm,
  edit: farmApi.editFarm,
}
