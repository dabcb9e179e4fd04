/*
 * Checks the texts with which withdrawal amounts and payees are refused, and the order in which
 * they come.
 */
import { expect, test } from 'vitest'
import { amountProblem, payeeProblem } from './withdrawal-rules'

/**
 * Limits are strings on purpose: compared as text, '9.99' would not be below '10', nor '100' above
 * '99.50'.
 */
const LIMITS = { minPrice: '10', brokerage: '99.50' }

// '1e2' is a number to JavaScript but fails the digit pattern, while '100.' passes it. Null limits
// check nothing.
test.each([
  ['provider', '', LIMITS, '请填写提现金额'],
  ['provider', '.5', LIMITS, '提现金额只允许输入两位小数'],
  ['provider', 0, LIMITS, '提现金额不能低于10'],
  ['provider', '9.99', LIMITS, '提现金额不能低于10'],
  ['provider', '100', LIMITS, '提现金额不能大于当前可提现金额'],
  ['provider', '99.5', LIMITS, undefined],
  ['provider', '100.', { minPrice: null, brokerage: null }, undefined],
  ['promoter', '10.123', LIMITS, '结算金额保留2位小数'],
  ['promoter', '1e2', LIMITS, '结算金额保留2位小数'],
  ['promoter', '100', LIMITS, undefined],
] as const)('a %s asks for %j within %j: %s', (family, amount, limits, problem) => {
  expect(amountProblem(family, amount, limits)).toBe(problem)
})

test('a wallet is asked for its account, then the name, then the collection code', () => {
  const problem = (alipayAccount: string, realName: string) =>
    payeeProblem({ type: 'alipay', alipayAccount, realName, paymentCode: '' })
  // With 22 characters it exceeds the limit of 20, which is reported before the missing collection
  // code.
  const address = 'wangshufen1956@163.com'
  expect([problem('', ''), problem(address, 'b'), problem('a', ''), problem('a', 'b')]).toEqual([
    '请填写支付宝账号',
    '支付宝账号不能超过20位，可填写绑定的手机号',
    '请填写真实姓名',
    '请填写支付宝收款码',
  ])
})
