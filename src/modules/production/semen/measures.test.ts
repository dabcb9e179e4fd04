import { expect, test } from 'vitest'
import { cleanMeasure, measureTip } from './measures'

const volume = { name: '采精量' }
const deformity = { name: '畸形率', max: 100, decimals: 2, zeroAllowed: true }

test.each([
  [deformity, '12.345', '12.34', undefined],
  [deformity, '0', '0', undefined],
  [deformity, '100', '100', undefined],
  [deformity, '100.5', '100.5', '畸形率不能超过等于100'],
  [volume, '1.2345.3', '1.2345', undefined],
  [volume, '-.5ml', '0.5', undefined],
  [volume, '0.', '0.', '采精量必须大于0'],
  [volume, 'abc', '', '请输入采精量'],
])('%o typed as %s', (measure, typed, cleaned, tip) => {
  expect(cleanMeasure(measure, typed)).toBe(cleaned)
  expect(measureTip(measure, cleaned)).toBe(tip)
})
