import { expect, test } from 'vitest'
import type { LactationRow, SurvivalRow } from '@/network/http/farm-api/production/statistics.types'
import { columns, labelBlocks, matingOutcomes, parities, sowStates } from './layouts'
import type { Table } from './table'

const lines = ({ sections }: Table) =>
  sections.flatMap((section) => section.lines.map((line) => line.map(({ text }) => text ?? '').join('|')))

test('columns show what came, and the last row is the total even when it is alone', () => {
  const layOut = columns<LactationRow>(
    [
      ['天数', 'avgLactationDays'],
      ['头数', 'weanedNumber'],
    ],
    { headersNeedRows: true },
  )
  const table = layOut([{ month: '小计', avgLactationDays: '24.50' }])
  expect(lines(table)).toEqual(['小计|24.50|'])
  expect(table.sections[0]?.isTotal).toBe(true)
  expect(layOut([]).headers).toEqual([])
})

test('blocks rename the subtotal, and keep the percent sign of a rate that is 0 or missing', () => {
  const layOut = labelBlocks<SurvivalRow>([
    ['期初数', 'startNum'],
    ['成活率', 'liveRate', 'percent'],
  ])
  const table = layOut([{ month: '2024-03', startNum: 0, liveRate: 0 }, { month: '小计' }])
  expect(lines(table)).toEqual(['2024-03|期初数|0', '成活率|0%', '合计|期初数|', '成活率|%'])
  expect(table.sections.map(({ isTotal }) => isTotal)).toEqual([false, true])

  const outcomes = matingOutcomes([{ month: '小计', fml: 85.5, pz_hb: 1, pz_jc: 2, pz_xj: 3, dfm_jc: 4 }])
  expect([lines(outcomes)[0], lines(outcomes)[7]]).toEqual(['合计|配种|1|2|3|85.5%', '待分娩||4|'])
})

test('the fixed tables keep their lines without a record', () => {
  expect(lines(parities([{ numOver7: 2, percentageOver7: 2.5 }, { numOver7: 9 }])).at(-1)).toBe(
    '7胎以上|2|2.5%',
  )
  expect(lines(parities([]))).toHaveLength(9)
  expect(sowStates([]).sections.at(-1)?.lines).toEqual([[{ text: '合计', tone: 'accent' }, { text: '-' }]])
})
