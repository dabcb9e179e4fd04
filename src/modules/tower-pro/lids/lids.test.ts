import { describe, expect, test } from 'vitest'
import { today } from '@/common/dates'
import type { Run } from '@/device-kit'
import { getDistance, isUnlimited, isWithin } from './distance'
import { handedOverScreen, ordinaryScreen, type LidButton } from './lid-screen'
import { Lid, lidStateOf } from './lid-state'

test('a lid’s state is read from a number, numeric text or a name', () => {
  expect([4, '4', 'OPEN', 0, 9, '', null, 'AJAR'].map(lidStateOf)).toEqual([
    4,
    4,
    4,
    0,
    ...Array(4).fill(undefined),
  ])
})

describe('the buttons of the two pages', () => {
  const before = { startupMode: '开盖前测量', beginTime: `${today()} 00:00:01` }
  const failed = { ...before, status: 'exception' }

  test.each<[number | undefined, Run, LidButton[], LidButton[]]>([
    [Lid.closed, {}, ['open'], ['open']],
    [Lid.closed, { ...before, status: 'running' }, ['running'], ['running']],
    [Lid.closed, { startupMode: '手动', status: 'running' }, ['close'], []],
    [Lid.closed, failed, ['force', 'retry'], ['force', 'retry']],
    [Lid.closed, { ...failed, beginTime: '2020-01-01 08:00:00' }, ['open'], ['open']],
    [Lid.closed, { ...failed, beginTime: null }, ['open'], ['open']],
    [Lid.closed, { ...failed, startupMode: '关盖后测量' }, ['open'], ['open']],
    [Lid.hovering, failed, ['close', 'open'], ['close', 'open']],
    [Lid.fault, {}, [], []],
    [undefined, {}, [], []],
  ])('lid %s after %j', (lid, run, ordinary, handedOver) => {
    expect(ordinaryScreen({ lid, run }).buttons).toEqual(ordinary)
    expect(handedOverScreen({ lid, run }).buttons).toEqual(handedOver)
  })

  test('only the stop is offered before the run is read, or while the radar is busy', () => {
    const closing = { lid: Lid.closing, run: {}, loading: true, deviceStatus: '测量中' }
    expect(handedOverScreen(closing).buttons).toEqual(['stop'])
    expect(handedOverScreen({ lid: Lid.open, run: {}, loading: true }).buttons).toEqual([])
    expect(handedOverScreen({ lid: Lid.open, run: {}, deviceStatus: '测量中' }).buttons).toEqual([])
  })
})

test('the range includes its edge, and only a 0 lifts it', () => {
  const [farm, phone] = [
    { longitude: '112', latitude: '32' },
    { longitude: 112.001, latitude: 32.001 },
  ]
  const distance = getDistance(phone, farm)
  expect(distance).toBeCloseTo(145.8, 1)
  expect([distance, distance - 1].map((metres) => isWithin({ ...farm, distance: metres }, phone))).toEqual([
    true,
    false,
  ])
  expect(isWithin({ distance: 500 }, phone)).toBe(false)
  expect([0, '0', 1, '', undefined].map((scopeLimit) => isUnlimited({ scopeLimit }))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
})
