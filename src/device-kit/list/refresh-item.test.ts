/*
 * Pins down how one sparse tower row is mapped for the refresh post.
 */
import { expect, test } from 'vitest'
import { deepCopy } from '@/common/values'
import { fullRefreshItem } from './refresh-item'

test('a row is posted as "Normal", with empty figures as 0 and missing ones as null', () => {
  const row = {
    id: 7,
    tab: 'UnBind',
    residualWeight: '',
    residualVolumeLong: '12.50',
    refreshTime: '2026-03-18',
  }
  // toEqual ignores undefined keys, so of the missing fields only density, turned into null, shows
  // here; refreshTime must not be passed on.
  expect(deepCopy(fullRefreshItem(row))).toEqual({
    id: 7,
    tab: 'Normal',
    density: null,
    residualWeight: 0,
    residualVolumeLong: 12.5,
  })
})
