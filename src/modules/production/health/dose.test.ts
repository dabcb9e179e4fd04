import { expect, test } from 'vitest'
import { doseMask } from './dose'

test.each([
  ['000', '1'],
  ['007', '007'],
  ['123456', '99999'],
  ['-1a2', '12'],
  ['1.5', '1'],
  ['.5', '1'],
  ['', ''],
])('%j is the dose %j', (typed, dose) => expect(doseMask(typed)).toBe(dose))
