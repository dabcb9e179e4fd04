/*
 * Checks that `mergeMonths` joins the lists of equal months in order and keeps repeated entries,
 * here the second -257.
 */
import { expect, test } from 'vitest'
import { mergeMonths } from './month-groups'

test('a month that goes on in a later page is headed once', () => {
  const [december, decemberToo, november] = [
    { month: '2026-12', list: [-257, 89] },
    { month: '2026-12', list: [-257] },
    { month: '2026-11', list: [500] },
  ]
  const merged = mergeMonths([december, decemberToo, november])
  expect(merged).toEqual([{ month: '2026-12', list: [-257, 89, -257] }, november])
})
