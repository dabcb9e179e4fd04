import { expect, test } from 'vitest'
import { nextSteps, plainId } from './links'

test.each([
  [2, 1, '去配种'],
  [2, 2, '去妊检'],
  [2, 4, '去配种 去妊检'],
  [2, 6, '去妊检 去分娩'],
  [2, 7, '去断奶'],
  [2, 8, '去配种'],
  [1, 1, ''],
])('a pig of type %i in state %i is offered "%s"', (type, pigStatus, offered) => {
  expect(
    nextSteps({ type, pigStatus })
      .map(({ text }) => text)
      .join(' '),
  ).toBe(offered)
})

test('only a plain id is taken from a link', () => {
  expect(plainId('1873460012')).toBe('1873460012')
  for (const text of [undefined, '', '..', '../user', '7?x=1', '/admin', '7%2F', '7\n'])
    expect(plainId(text)).toBeUndefined()
})
