import { expect, test } from 'vitest'
import { measureTip } from './measures'

const volume = { name: '采精量' }
const deformity = { name: '畸形率', max: 100, zeroAllowed: true }

test.each([
  [deformity, '0', undefined],
  [deformity, '100', undefined],
  [deformity, '100.5', '畸形率不能超过等于100'],
  [volume, '1.2345', undefined],
  [volume, '0', '采精量必须大于0'],
  [volume, '', '请输入采精量'],
])('%o typed as %j', (measure, typed, tip) => expect(measureTip(measure, typed)).toBe(tip))
