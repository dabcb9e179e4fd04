import { lookUp, PERSON_STATUS } from '@/common/code-tables'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { Person, PersonQuery } from '@/network/http/farm-api/organisation.types'
import { BLANK_AROUND_PASSWORD, PASSWORD_TOO_LONG } from '@/modules/shell'
import type { Line } from '@/page-kit'
import type { ListKind } from '../lists/list-kind'
import { elevenDigits, filledWhereHeld, shaped } from '../records/rules'
import type { FormKind } from '../records/use-organisation-form'

const ACTIVE = 1

export const personStatusLine = ({ status }: Person, fallback?: string): Line => [
  '状态',
  lookUp(PERSON_STATUS, status),
  { fallback, color: sameId(status, ACTIVE) ? 'var(--color-success)' : 'var(--color-text-muted)' },
]

export const personList: ListKind<Person, PersonQuery> = {
  load: farmApi.getListPerson,
  filters: { phone: '手机号', loginName: '账号', realName: '真实姓名' },
  card: (person) => ({
    title: ['真实姓名', person.realName],
    lines: [
      ['所属公司', person.companyName, { wide: true }],
      ['手机号', person.phone],
      personStatusLine(person),
    ],
  }),
  detailPath: '/mine/pages/person/detailPerson',
  formPath: '/mine/pages/person/addPerson',
}

export const personForm: FormKind<Person> = {
  blank: (owner) => ({
    id: '',
    ...owner,
    loginName: '',
    password: '',
    realName: '',
    phone: '',
    nickName: '',
    roleIds: [],
    farmIds: [],
    status: '',
  }),
  load: farmApi.deatilPerson,
  // A password is only ever sent for a new person.
  adopt: (person) => ({ ...person, password: undefined }),
  parts: [
    { name: '登录账号', fields: ['loginName'] },
    { name: '真实姓名', fields: ['realName'] },
    { name: '手机号码', fields: ['phone'] },
    { name: '用户昵称', fields: ['nickName'] },
    { name: '所属角色', fields: ['roleIds'] },
    { name: '场地', fields: ['farmIds'] },
    { name: '用户状态', fields: ['status'], text: ({ status }) => lookUp(PERSON_STATUS, status) },
  ],
  rules: filledWhereHeld({
    companyId: '请输入公司姓名',
    loginName: '请输入登录账号',
    password: '请输入账号密码',
    realName: '请输入真实姓名',
    phone: '请输入手机号',
    nickName: '请输入用户昵称',
    roleIds: '请选择所属角色',
    farmIds: '请选择场地',
    status: '请选择状态',
  }),
  formats: {
    loginName: shaped(/^[a-z\d]+$/i, '登录账号仅允许数字和字母'),
    password: () =>
      shaped(/^.{8,}$/, '密码至少8位字符')()
        .matches(/^.{0,16}$/, PASSWORD_TOO_LONG)
        .matches(/^\S.*\S$/, BLANK_AROUND_PASSWORD),
    phone: elevenDigits,
  },
  add: farmApi.addPerson,
  edit: farmApi.editPerson,
}
