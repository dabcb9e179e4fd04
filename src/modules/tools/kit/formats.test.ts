import { expect, test } from 'vitest'
import { formatDuration, formatMinutes } from './formats'

test.each([
  [0, '--', '--'],
  [60, '60s', '60s'],
  [61, '1min1s', '1min1s'],
  [3600, '60min0s', '60min0s'],
  [3660, '1h60s', '61min0s'],
  [7200, '2h', '120min0s'],
  [86_400, '24h', '1440min0s'],
  [90_061, '1d1h1min1s', '1501min1s'],
  [172_800, '2d', '2880min0s'],
])('%i seconds are %s, or %s', (seconds, duration, minutes) =>
  expect([formatDuration(seconds), formatMinutes(seconds)]).toEqual([duration, minutes]),
)
