/*
 * Checks how a block's settings become a goods query, both through `selectionOf` and from a tab's
 * own selection.
 */
import { expect, test } from 'vitest'
import { goodsQuery, selectionOf } from './goods-query'

const listQuery = (source: number, merId: number, sort?: number) =>
  goodsQuery(
    selectionOf(
      {
        tabConfig: { tabVal: source },
        goodsSort: { tabVal: sort },
        numConfig: { val: 6 },
        selectConfig: { activeValue: [1, 2] },
        activeValueBrand: { activeValue: [3] },
        activeValueMer: { activeValue: [4, 5] },
      },
      merId,
    ),
    merId,
  )

const EMPTY = { cid: '', cids: '', brandId: '', merId: '' }
const UNSORTED = { page: 1, limit: 6, priceOrder: '', salesOrder: '' }

// In shop 7, source 2 is turned into categories, so the ids 1 and 2 are sent as `cids` and brand 3
// is dropped. An undefined sort goes by price.
test.each([
  [1, 0, 0, { ...EMPTY, cid: '1,2' }],
  [2, 0, 1, { ...EMPTY, brandId: '3', salesOrder: 'desc' }],
  [3, 0, 2, { ...EMPTY, merId: '4,5', priceOrder: 'desc' }],
  [2, 7, undefined, { cids: '1,2', merId: 7, priceOrder: 'desc' }],
])('a goods list of source %i in shop %i, sorted by %s', (source, merId, sort, query) =>
  expect(listQuery(source, merId, sort)).toEqual({ ...UNSORTED, ...query }),
)

// A tab skips `selectionOf`, so its index stays 2, matches no category source and leaves `cids`
// empty.
test('in a shop, a brand tab lists all its goods', () =>
  expect(goodsQuery({ activeProTabIndex: 2, activeValue: 3, goodsSort: 0, num: 6 }, 7)).toEqual({
    ...UNSORTED,
    cids: '',
    merId: 7,
  }))
