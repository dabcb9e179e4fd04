import { expect, test } from 'vitest'
import { layOver } from './lay-over'

test('a list of records is another one if it names others, however many they are', () => {
  const shown = { sources: [{ id: 1, density: 500 }] }
  const newsOf = (now: { sources: { id: number | string; density: number }[] }) =>
    layOver<typeof now>([{ name: '中转料塔', fields: ['sources'] }], { shown, typed: shown, now }).news
  expect(newsOf({ sources: [{ id: '1', density: 510 }] })).toEqual([])
  expect(newsOf({ sources: [{ id: 2, density: 500 }] })).toEqual(['中转料塔'])
})
