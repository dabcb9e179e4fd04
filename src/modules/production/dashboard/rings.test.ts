import { expect, test } from 'vitest'
import { ringOption, type Ring } from './charts'
import { periodSoFar } from './periods'
import { herdRing, leaveRings, productionRings } from './rings'

const legend = ({ title, subtitle, segments }: Ring) =>
  [`${subtitle}${title}`, ...segments.map(({ name, value }) => name + value)].join(' ')

test('herd kinds lead to their archives in whatever order they come', () => {
  const ring = herdRing({ boar: 2, columns: 9, unheardOf: 1, sow: 7 })
  expect(legend(ring)).toBe('总存栏9 公猪2 母猪7')
  expect(ring.segments.map(({ link }) => link?.query)).toEqual([{ type: 1 }, undefined])
})

test('a herd of none is a grey ring that keeps its legend', () => {
  const ring = herdRing({ columns: 0, sow: 0, boar: null })
  expect(legend(ring)).toBe('总存栏0 母猪0 公猪0')
  expect(ringOption(ring.segments).series).toMatchObject({ data: [{ itemStyle: { color: '#e5e5e5' } }] })
})

test('a production ring has its count in the centre, and filters its lists by its period', () => {
  const rings = productionRings({ mating: { week: { count: 7, jc: 3, tc: 4 } } }, 'mating')
  expect(rings.map(legend)).toEqual(['今日--', '本周7 经产3 头产4', '当月--'])
  expect(rings[1]?.segments[0]?.link?.query).toEqual({ parityType: 2, rangeTime: periodSoFar('week') })
})

test('leave keys are sorted by the parts that they contain', () => {
  const rings = leaveRings(
    { deadAmoy: { day: { count: 10, swzz: 1, piggysw: 2, ttfz: 3, childtt: 4 } } },
    'day',
  )
  expect(rings.map(legend)).toEqual(['死亡3 种猪1 哺乳仔猪2', '淘汰7 肥猪3 保育仔猪4', '其他0'])
  expect(rings[1]?.segments[0]?.link).toMatchObject({
    url: '/production/pages/workbench/pig_pork_leave/index',
    query: { leaveType: 2 },
  })
})
