import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import type { Run } from '@/device-kit'
import { calibrationCards } from './calibration/calibration-cards'
import { boundProblem, dayWheels, turnDay } from './reports/intervals'
import { detailFill, listFill, listStock } from './stock'

test('the list and the detail round a level differently', () => {
  const levels = [null, 0.1, 5, 45, 59, 95, 100, 130]
  expect(levels.map(listFill)).toEqual([0, 10, 10, 50, 60, 100, 100, 100])
  expect(levels.map(detailFill)).toEqual([0, 0, 10, 50, 50, 90, 100, 100])
})

test.each([
  [{ density: '0.00', weight: 5 }, '--'],
  [{ init: 0, weight: '', residualWeight: 0 }, '--'],
  [{ init: 0, weight: '' }, '7T'],
  [{ init: 0, weight: '5' }, '5T'],
  [{ weight: 0 }, '7T'],
])('the stock of %o reads %s', (fields, text) => {
  expect(listStock({ id: 1, init: 1, density: 720, residualWeight: 7, ...fields })).toBe(text)
})

test.each<[string, Run, unknown[][]]>([
  ['offline', { network: '离线' }, [[undefined]]],
  ['never calibrated, first try under way', { init: 0, isFirstInit: true, status: 'running' }, [[undefined]]],
  ['never calibrated, failed', { init: 0, initSuccessId: null }, [['失败', 'ended', 'dust']]],
  ['calibrated', { lastInitId: '1' }, [['已校准', 'dated', 300]]],
  [
    'calibrated, then failed',
    {},
    [
      ['已校准', 'dated', 300],
      ['失败', 'ended', 'dust'],
    ],
  ],
  [
    'calibrated, trying again',
    { status: 'running' },
    [
      ['已校准', 'dated', 300],
      [undefined, undefined, undefined],
    ],
  ],
])('the calibration cards of a silo: %s', (_case, fields, texts) => {
  const run = {
    status: 'completed',
    init: 1,
    initSuccessId: 1,
    lastInitId: 2,
    initVolume: 300,
    initDate: 'dated',
    completedTime: 'ended',
    remark: 'dust',
  }
  expect(calibrationCards({ ...run, ...fields }).map((rows) => rows.map(({ text }) => text))).toEqual(texts)
})

test('the wheels end today, and a turn resets those to its right', () => {
  const now = dayjs('2025-03-05')
  const lengths = (day: string) => dayWheels(dayjs(day), now).map((wheel) => wheel.length)
  expect([lengths('2025-03-01'), lengths('2024-02-01')]).toEqual([
    [6, 3, 5],
    [6, 12, 29],
  ])
  expect(
    [
      [2024, 3, 5],
      [2025, 2, 5],
      [2025, 3, 2],
    ].map((values) => turnDay(now, values).format('YYYY-M-D')),
  ).toEqual(['2024-1-1', '2025-2-1', '2025-3-2'])
})

test('a period is refused when either of its times runs backwards', () => {
  const start = { preLogTime: '2025-03-05 06:00:00', logTime: '2025-03-05 12:00:00' }
  const shorter = { ...start, logTime: '2025-03-05 09:00:00' }
  expect(boundProblem({ start }, 'end', start)).toBeUndefined()
  expect(boundProblem({ start }, 'end', shorter)).toBe('结束日期不能小于开始日期')
  expect(boundProblem({ end: shorter }, 'start', start)).toBe('开始日期不能大于结束日期')
})
