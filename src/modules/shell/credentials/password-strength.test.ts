import { expect, test } from 'vitest'
import { ratePassword } from './password-strength'

test.each([
  ['', 0],
  ['a1!b2@c', 1],
  ['onlyLettersHoweverLong', 1],
  ['1234567890', 1],
  ['letters1234', 2],
  ['abcd!@#$', 2],
  ['1234 678!', 2],
  ['!!!!!!!!', 3],
  ['-_-_-_-_', 3],
  ['abcdefgh!@', 3],
  ['letters123!', 3],
  ['ninechars ', undefined],
  ['[[[[[[[[', undefined],
])('%j rates %s', (password, strength) => expect(ratePassword(password)).toBe(strength))
