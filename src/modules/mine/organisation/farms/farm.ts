import { FAC_TYPE, lookUp } from '@/common/code-tables'
import { farmApi } from '@/network/http/farm-api'
import type { Farm, FarmQuery } from '@/network/http/farm-api/organisation.types'
import type { ListKind } from '../lists/list-kind'
import { filled, shaped } from '../records/rules'
import type { FormKind } from '../records/use-organisation-form'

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
