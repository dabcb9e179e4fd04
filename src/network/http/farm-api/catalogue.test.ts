import { expect, test } from 'vitest'
import { farmApi } from '.'
import { defaults, fixed, nothing, omitEmpty } from './operations'

const files = import.meta.glob<{ default?: object }>(['./**/*.ts', '!**/*.test.ts'], { eager: true })

test('every family is in the catalogue, and no operation replaces another of its name', () => {
  const names = Object.values(files).flatMap((file) => Object.keys(file.default ?? {}))
  expect(names.toSorted()).toEqual(Object.keys(farmApi).toSorted())
})

test.each([
  ['a fixed value holds', fixed({ type: 2 }), { type: 1, page: 1 }, { type: 2, page: 1 }],
  ['a default fills a gap', defaults({ a: '', b: '' }), { a: undefined, b: 'x' }, { a: '', b: 'x' }],
  [
    '0 and false are not empty',
    omitEmpty('a', 'b', 'c'),
    { a: '', b: 0, c: false, d: '' },
    { b: 0, c: false, d: '' },
  ],
  ['a record is dropped', nothing, { a: 1 }, {}],
])('%s', (_name, shape, given, sent) => expect(shape(given)).toStrictEqual(sent))
