import { expect, test } from 'vitest'
import { dropRepeated, mergeMonths } from './month-groups'

test('an entry that a refund has pushed onto the next page stands once, and two alike on one page stay', () => {
  const [refund, paid, paidAgain, recharge] = [89, -257, -257, 500].map((amount) => ({ amount }))
  const pages = [
    { month: '2026-12', list: [refund, paid, paidAgain] },
    { month: '2026-12', list: [{ ...paidAgain }] },
    { month: '2026-11', list: [recharge] },
  ]
  const arrived = dropRepeated(pages)
  expect(arrived).toEqual([pages[0], pages[2]])
  expect(mergeMonths(arrived).map(({ list }) => list.length)).toEqual([3, 1])
})
