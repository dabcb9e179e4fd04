import { expect, test } from 'vitest'
import { furtherRowsProblem, rowsProblem } from './pen-layout'

test.each([
  [[], '请添加排栏分布'],
  [['A:0', ':5'], '请填写排号'],
  [['A:05'], '栏数为1~999之间整数'],
  [['A:1000'], '栏数为1~999之间整数'],
  [['A1:5', 'A1:6'], '排号存在重复项！'],
  [['A:1', 'a:999'], undefined],
])('the rows %j give %s', (rows, problem) => {
  const parsed = rows.map((text) => text.split(':')).map(([row = '', columns = '']) => ({ row, columns }))
  expect(rowsProblem(parsed)).toBe(problem)
})

test.each([
  [0, '', '', '请输入添加排号数量'],
  [0, '0', '', '请输入添加栏位数量'],
  [0, '0', '0', '请输入有效的正整数作为排号数量'],
  [0, '2', '1.5', '请输入有效的正整数作为栏位数量'],
  [0, '100', '8', '排号数量不能大于100行'],
  [0, '99', '8', undefined],
  [950, '51', '8', '总排栏数不能超过1000条'],
  [950, '50', '8', undefined],
])('with %i rows standing, adding "%s" of "%s" pens gives %s', (standing, count, columns, problem) => {
  expect(furtherRowsProblem(standing, count, columns)).toBe(problem)
})
