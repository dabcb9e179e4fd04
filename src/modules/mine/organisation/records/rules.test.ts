import { describe, expect, it } from 'vitest'
import { formValidator } from '@/page-kit'
import { companyForm } from '../companies/company'
import { farmForm } from '../farms/farm'
import { personForm } from '../staff/person'
import type { FormKind } from './use-organisation-form'

function problem<Values extends object>({ rules, formats = {} }: FormKind<Values>, values: Values) {
  return [rules, formats].map((round) => formValidator(round)).find((validator) => !validator.check(values))
    ?.errorMsg
}

describe('the organisation forms', () => {
  const person = {
    companyId: 1,
    loginName: 'aB3',
    password: '12345678',
    realName: '周',
    phone: '13900000000',
    nickName: '周',
    roleIds: [1],
    farmIds: [1],
    status: 0,
  }
  it.each([
    [{}, undefined],
    [{ loginName: 'a_b', roleIds: [] }, '请选择所属角色'],
    [{ farmIds: null }, '请选择场地'],
    [{ loginName: 'a_b' }, '登录账号仅允许数字和字母'],
    [{ password: '1234567' }, '密码至少8位字符'],
    [{ password: 'wangjianjun196812' }, '密码不能超过16位'],
    [{ phone: '139-0000000' }, '手机号需11位数字'],
  ])('a person with %j', (change, message) =>
    expect(problem(personForm, { ...person, ...change })).toBe(message),
  )

  it.each([
    ['', '请输入有效范围'],
    ...['0', '-5', '12.5', '1e3'].map((distance): [string, string] => [distance, '有效范围必须是正整数']),
    [12, undefined],
  ])('a range of %j', (distance, message) => expect(problem(farmForm, { distance })).toBe(message))

  it.each([
    [{ enabled: false }, undefined],
    [{ enabled: '' as const, phone: '1' }, '请选择启用状态'],
    [{ parentId: null }, '请输入所属公司'],
    [{ phone: '1390000000' }, '手机号需11位数字'],
  ])('a company with %j', (company, message) => expect(problem(companyForm, company)).toBe(message))
})
