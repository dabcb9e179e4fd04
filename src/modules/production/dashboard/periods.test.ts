import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { comparedPeriods, lastSevenDays, lastSixMonths, periodSoFar, wholePeriod } from './periods'

test.each([
  ['a Sunday ends its week', periodSoFar('week', dayjs('2025-06-01')), '2025-05-26 2025-06-01'],
  ['a Monday begins its week', periodSoFar('week', dayjs('2025-06-02')), '2025-06-02 2025-06-02'],
  ['a whole week ends on Sunday', wholePeriod('week', dayjs('2025-06-02')), '2025-06-02 2025-06-08'],
  ['a whole month ends on its last day', wholePeriod('month', dayjs('2024-02-10')), '2024-02-01 2024-02-29'],
  ['the last seven days are eight', lastSevenDays(dayjs('2025-06-08')), '2025-06-01 2025-06-08'],
  ['six months cross the year', lastSixMonths(dayjs('2025-03-31')), '2024-10-01 2025-03-31'],
  [
    'a day is compared with the one before',
    comparedPeriods('day', dayjs('2025-03-01')),
    '2025-03-01 2025-03-01 2025-02-28 2025-02-28',
  ],
  [
    'a 31st is compared with the whole month before',
    comparedPeriods('month', dayjs('2025-03-31')),
    '2025-03-01 2025-03-31 2025-02-01 2025-02-28',
  ],
])('%s', (_name, dates, expected) => expect(Object.values(dates).join(' ')).toBe(expected))
