import { expect, test } from 'vitest'
import { digitsOnly, numberMask } from '@/common/number-mask'
import { readFigure } from './figure-entry'

const count = numberMask({ digits: 3 })
const share = numberMask({ digits: 3, max: 100 })
const weight = numberMask({ digits: 4, decimals: 1 })

test.each([
  ['', count, ''],
  ['007', count, '7'],
  ['12.', count, '12'],
  ['12.5', count, '12', '小数过多，按12填写'],
  ['1234', count, '', '输入的数字不能大于 999'],
  ['101', share, '', '输入的数字不能大于 100'],
  ['0.', weight, '0'],
  ['.5', weight, '0.5'],
  ['8,5', weight, '8.5'],
  ['8。5', weight, '8.5'],
  ['１２.5', weight, '12.5'],
  ['￥1,234.5元', weight, '1234.5'],
  ['12.50', weight, '12.5'],
  ['12.54', weight, '12.5', '小数过多，按12.5填写'],
  ['12345.6', weight, '', '输入的数字不能大于 9999'],
  ['12-13', weight, '', '请只填写数字'],
  ['6228 4804-02', digitsOnly, '6228480402'],
  ['00420', digitsOnly, '00420'],
  ['6228 4804 0256', digitsOnly, '', '位数过多，请核对'],
])('%j counts as it was meant, or not at all', (text, mask, value, note?: string) =>
  expect(readFigure(text, mask, 10)).toEqual({ value, note }),
)
