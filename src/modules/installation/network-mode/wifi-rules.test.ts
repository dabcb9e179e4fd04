import { expect, it } from 'vitest'
import { networkNames, passwordProblem } from './wifi-rules'

const SCAN = ['A', 'B', 'A', '', 'C'].map((SSID) => ({ SSID, signalStrength: -60 }))

it.each([
  [undefined, ['C', 'A', 'B']],
  ['C', ['A', 'B', 'C']],
  ['unheard', ['C', 'A', 'B', 'unheard']],
])('lists each named network once while the phone is on %s', (connected, names) => {
  expect(networkNames(SCAN, connected)).toEqual(names)
})

it.each([
  ['', '请输入WIFI密码'],
  ['123 567', 'WIFI密码长度不能小于8位'],
  ['1234 678', 'WIFI密码不允许有空格'],
  ['a&=#%"\\8', undefined],
])('judges the password "%s"', (password, problem) => {
  expect(passwordProblem(password)).toBe(problem)
})
