import { farmApi } from '@/network/http/farm-api'
import type { Company, CompanyQuery } from '@/network/http/farm-api/organisation.types'
import type { ListKind } from '../lists/list-kind'
import { elevenDigits, filled } from '../records/rules'
import type { FormKind } from '../records/use-organisation-form'

const PRODUCTION_MODULE = 33

export const companyList: ListKind<Company, CompanyQuery> = {
  load: farmApi.getListCompany,
  filters: { name: '公司名称', contactName: '管理员姓名', phone: '管理员手机号' },
  card: ({ name, parentCompanyNames, contactName, phone, enabled }) => ({
    title: ['公司名称', name],
    lines: [
      ['所属公司', parentCompanyNames, { wide: true }],
      ['管理员姓名', contactName],
      ['管理员手机号', phone],
      ['是否启用', enabled ? '是' : '否'],
    ],
  }),
  detailPath: '/mine/pages/company/detail',
  formPath: '/mine/pages/company/add',
  changesTree: true,
}

export const regionText = ({ provinceName, cityName, areaName }: Company) =>
  [provinceName, cityName, areaName].filter(Boolean).join('/')

export const companyForm: FormKind<Company> = {
  blank: ({ companyId, companyName }) => ({
    id: '',
    parentId: companyId,
    parentCompanyNames: companyName,
    name: '',
    contactName: '',
    phone: '',
    provinceId: '',
    cityId: '',
    areaId: '',
    region: [],
    address: '',
    enabled: '',
    remark: '',
    flag: true,
    authData: [{ enabled: true, moduleId: PRODUCTION_MODULE }],
  }),
  load: farmApi.deatilCompany,
  adopt: (company) => ({ ...company, flag: true }),
  parts: [
    { name: '公司名称', fields: ['name'] },
    {
      name: '公司地址',
      fields: ['provinceId', 'cityId', 'areaId', 'region', 'provinceName', 'cityName', 'areaName'],
      by: ['areaId'],
      text: regionText,
    },
    { name: '详细地址', fields: ['address'] },
    { name: '是否启用', fields: ['enabled'], text: ({ enabled }) => (enabled ? '是' : '否') },
    { name: '备注', fields: ['remark'] },
  ],
  rules: {
    name: filled('请输入公司名称'),
    parentId: filled('请输入所属公司'),
    contactName: filled('请输入管理员姓名'),
    areaId: filled('请选择公司地址'),
    phone: filled('请输入手机号'),
    enabled: filled('请选择启用状态'),
  },
  formats: { phone: elevenDigits },
  add: farmApi.addCompany,
  edit: farmApi.editCompany,
}
