import { expect, test } from 'vitest'
import { flashSaleAt, galleryOf, readGoodsLink, unixSeconds } from './goods-rules'
import { purchaseButtons, type Offer } from './purchase-buttons'

test('a scanned code replaces the goods of the link, and a list hands over its sale', () => {
  const scanned = { id: '9', marketingType: 2, promoter: '4', groupActivityId: '7', groupRecordId: 31 }
  for (const scene of ['id=9&mt=2&sd=4&gd=7&rd=31', encodeURIComponent('id=9&mt=2&sd=4&gd=7&rd=31')])
    expect(readGoodsLink({ id: '1', mt: '1', scene })).toEqual(scanned)
  expect(readGoodsLink({ id: '1', scene: '%E0' }).id).toBe('')
  expect(readGoodsLink({ id: '1', mt: '1', status: '2', datatime: '900' }).sale).toEqual({
    status: 2,
    time: 900,
  })
})

test.each([
  [4999, 2, 5],
  [5000, 1, 9],
  [9000, 0, 0],
])('at %i ms a flash sale has status %i and counts to %i', (now, status, time) => {
  expect(flashSaleAt(now, { startTimeStamp: 5000, endTimeStamp: 9000 })).toEqual({ status, time })
})

test('only a first entry is the video', () => {
  expect(galleryOf('["a.MP4","b.jpg"]')).toEqual({ video: 'a.MP4', pictures: ['b.jpg'] })
  expect(galleryOf('["b.jpg","a.MP4"]')).toEqual({ pictures: ['b.jpg', 'a.MP4'] })
  expect(galleryOf('[broken')).toEqual({ pictures: [] })
})

test("a group's end is read in any form", () => {
  const forms = [1_800_000_000, 1_800_000_000_000, '1800000000000', '2027-01-15T08:00:00Z']
  expect(forms.map(unixSeconds)).toEqual(forms.map(() => 1_800_000_000))
})

const ORDINARY: Offer = {
  ...{ marketingType: 0, productType: 0, stock: 5, groupStock: 5, saleStatus: 0, buyLimitCount: -1 },
  ...{ hasOrderForm: false, isOnShelf: true, lacksPoints: false, isJoiningGroup: false },
}

test.each<[Partial<Offer>, string]>([
  [{}, '加入购物车:cart 立即购买:buy'],
  [{ hasOrderForm: true }, '立即购买:buy'],
  [{ productType: 4 }, '立即购买:buy'],
  [{ productType: 1 }, '立即兑换:buy'],
  [{ productType: 1, lacksPoints: true }, '立即兑换:grey'],
  [{ marketingType: 1, saleStatus: 1 }, '立即购买:buy'],
  [{ marketingType: 1, saleStatus: 1, stock: 0 }, '已售罄:grey'],
  [{ marketingType: 1, saleStatus: 2 }, '直接购买:ordinary 活动未开始:grey'],
  [{ marketingType: 1, saleStatus: 0 }, '直接购买:ordinary 活动已结束:grey'],
  [{ marketingType: 2 }, '单独购买:ordinary 立即开团:buy'],
  [{ marketingType: 2, isOnShelf: false }, '立即开团:buy'],
  [{ marketingType: 2, isJoiningGroup: true }, '立即参团:buy'],
  [{ marketingType: 2, buyLimitCount: 0 }, '超出限购数量:grey'],
  [{ marketingType: 2, groupStock: 0 }, ''],
])('the bar for %o is "%s"', (offer, bar) => {
  const buttons = purchaseButtons({ ...ORDINARY, ...offer })
  expect(buttons.map(({ text, action }) => `${text}:${action ?? 'grey'}`).join(' ')).toBe(bar)
})
