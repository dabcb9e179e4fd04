/*
 * Checks the layout arithmetic for menu paging, cube row heights and hot area scaling.
 */
import { expect, test } from 'vitest'
import { cubeLayout, hotAreaBox, menuLayout } from './layouts'

test.each([
  [1, 0, 0, [6, 6, 6, 3]],
  [1, 1, 1, [12, 9]],
  [1, 2, 2, [20, 1]],
  [0, 0, 0, [21]],
])('a menu in mode %i with columns %i and rows %i has pages of %j', (mode, columns, rows, sizes) => {
  // Entry 4 is hidden, which leaves 21. With 3 columns and 2 rows a page holds 6, hence 6, 6, 6
  // and 3.
  const list = Array.from({ length: 22 }, (_, index) => ({ status: index !== 4 }))
  const { pages } = menuLayout({
    menuConfig: { list },
    tabConfig: { tabVal: mode },
    number: { tabVal: columns },
    rowsNum: { tabVal: rows },
  })
  expect(pages.map(({ length }) => length)).toEqual(sizes)
})

/**
 * In layout 1 at margin 10 a picture is drawn 750 / 2 - 20 = 355 wide, so the taller one gives 600
 * * 355 / 750 = 284.
 */
const SIZED = [300, 600].map((height) => ({ width: 750, height }))

test.each([
  [1, 10, SIZED, 284],
  [0, 0, SIZED, 600],
  [4, 0, SIZED, 150],
  [5, 0, [{}], 187.5],
  [3, 0, [{}], 187.5],
  [1, 0, [{ width: 0, height: 9 }], undefined],
  [6, 0, SIZED, undefined],
  [3, 0, [], undefined],
])('cube layout %i at margin %i', (tabVal, val, picList, rowHeight) =>
  expect(cubeLayout({ tabConfig: { tabVal }, lrConfig: { val }, picStyle: { picList } })?.rowHeight).toBe(
    rowHeight,
  ),
)

test('a hot area shrinks with its picture', () => {
  // The scale is (750 - 40) / 456, and the missing top counts as 0.
  const [left, top, width] = hotAreaBox({ starX: 100, areaWidth: 456 }, { lrConfig: { val: 10 } })
  expect(left).toBeCloseTo(155.7)
  expect([top, width]).toEqual([0, 710])
})
