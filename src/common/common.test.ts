import { expect, test, vi } from 'vitest'
import { moneyParts } from './money'
import { figureIn, numberMask, phoneDigits } from './number-mask'
import { syncObject } from './sync-object'
import { queue, rateLimit } from './timing'
import { compareVersions } from './values'

test.each([
  ['2.0.9', '2.0.10', -1],
  ['17.5', '17.5.0', 0],
  ['18', '17.5.1', 1],
])('version %s against %s', (a, b, order) => expect(compareVersions(a, b)).toBe(order))

test.each([
  [12.5, '12', '5'],
  ['12.05', '12', '05'],
  [1.005, '1', '01'],
  [-1234567.996, '-1,234,568', ''],
  [undefined, '0', ''],
])('%s as money', (amount, integer, decimals) => expect(moneyParts(amount)).toEqual({ integer, decimals }))

test.each([
  ['-0012a3.4.56', '123.45'],
  ['.5', '0.5'],
  ['7.', '7.'],
  ['999', '500'],
  ['', ''],
])('%j is masked to %j', (typed, masked) =>
  expect(numberMask({ digits: 3, decimals: 2, max: 500 })(typed)).toBe(masked),
)

test.each([
  ['￥1,234.56元', '1234.56'],
  ['1，234，567', '1234567'],
  ['１２.５', '12.5'],
  ['8,5', '8.5'],
  ['0,125', '0.125'],
  ['约 12.5kg', '12.5'],
  ['１２。５千克', '12.5'],
  ['600公斤', '600'],
  ['.', '.'],
  ['', ''],
  ...[
    '7,700',
    '1.2.3',
    '1.234,56',
    '12,34,5',
    '-5',
    '10~12',
    '2026-05-01',
    '1.2万',
    '3栏5头',
    '250斤',
    '250 260',
  ].map((text) => [text]),
])('%j says the figure %j', (text, figure) => expect(figureIn(text!)).toBe(figure))

test('a phone number is pasted with blanks or with the code of its country', () =>
  expect(['138 0013-8000', '+86 13800138000', '008613800138000'].map(phoneDigits)).toEqual(
    Array(3).fill('13800138000'),
  ))

test('syncObject keeps the types and fields of its target', () => {
  const row = { name: 'a', weight: 1, on: false, feed: { density: 0 }, typeId: '', open: undefined }
  syncObject(row, {
    name: null,
    weight: '2.5',
    on: 'false',
    feed: { density: '600', extra: 1 },
    open: 3,
    extra: 1,
  })
  syncObject(row, { id: 9, name: 'ignored' }, { typeId: 'id' })
  expect(row).toEqual({ name: '', weight: 2.5, on: true, feed: { density: 600 }, typeId: '9', open: 3 })
})

test('rateLimit runs the last call of a burst', () => {
  vi.useFakeTimers()
  const search = vi.fn()
  const limited = rateLimit(search, 300)
  for (const text of ['a', 'ab']) limited(text)
  vi.runAllTimers()
  vi.useRealTimers()
  expect(search).toHaveBeenCalledExactlyOnceWith('ab')
})

test('queued tasks run in turn; only a waiting one can be withdrawn', () => {
  const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()]
  const withdrawals = [first, second].map(queue)
  queue(third)
  for (const withdraw of withdrawals) withdraw()
  expect(third).not.toHaveBeenCalled()
  first.mock.calls[0]?.[0]()
  expect([second, third].map((task) => task.mock.calls.length)).toEqual([0, 1])
})
