import { expect, test } from 'vitest'
import { layOver } from './lay-over'

test('a list of records is another one if it names others, however many they are', () => {
  const shown = { sources: [{ id: 1, density: 500 }] }
  const newsOf = (now: { sources: { id: number | string; density: number }[] }) =>
    layOver<typeof now>([{ name: '中转料塔', fields: ['sources'] }], { shown, typed: shown, now }).news
  expect(newsOf({ sources: [{ id: '1', density: 510 }] })).toEqual([])
  expect(newsOf({ sources: [{ id: 2, density: 500 }] })).toEqual(['中转料塔'])
})

test('what an answer leaves out has not changed', () => {
  const shown = { name: '1号塔', remark: '待复核' }
  const now: Partial<typeof shown> = { name: '2号塔', remark: undefined }
  const parts = [{ name: '备注', fields: ['remark' as const] }]
  expect(layOver<typeof now>(parts, { shown, typed: shown, now })).toEqual({
    row: { name: '2号塔', remark: '待复核' },
    news: [],
    clashes: [],
  })
})

test('what the user has emptied stays empty', () => {
  const shown: { target?: number } = { target: 6 }
  const typed = { target: undefined }
  expect(layOver([], { shown, typed, now: shown }).row).toEqual({})
  expect(layOver([], { shown, typed: {}, now: shown }).row).toEqual({})
})

test('records without ids are others once they hold something else', () => {
  const stored = (feed: number | string, start: string, water: string | null = null) => ({
    stages: [{ feed, times: [{ id: 1, start, water }] }],
  })
  const shown = stored(3100, '06:30')
  const newsOf = (now: typeof shown) =>
    layOver<typeof now>([{ name: '饲喂配置', fields: ['stages'] }], { shown, typed: shown, now }).news
  expect(newsOf(stored('3100', '06:30', ''))).toEqual([])
  expect(newsOf(stored(3900, '06:30'))).toEqual(['饲喂配置'])
  expect(newsOf(stored(3100, '07:00'))).toEqual(['饲喂配置'])
})

test('records that two people have edited in place clash, though they are the same', () => {
  const at = (start: string, id: number | string = 1) => ({ times: [{ id, start }] })
  const clashesOf = (typed: string, now: ReturnType<typeof at>) =>
    layOver<ReturnType<typeof at>>(
      [{ name: '饲喂时间', fields: ['times'] }],
      { shown: at('05:00'), typed: at(typed), now },
      undefined,
      JSON.stringify,
    ).clashes
  expect(clashesOf('05:30', at('06:00'))).toEqual(['饲喂时间（1个）'])
  expect(clashesOf('05:30', at('05:00', '1'))).toEqual([])
  expect(clashesOf('05:00', at('06:00'))).toEqual([])
})
