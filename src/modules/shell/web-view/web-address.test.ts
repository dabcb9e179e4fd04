/*
 * Checks which links `allowedAddress` lets through, plain or percent-encoded, with and without a
 * space.
 */
import { expect, test } from 'vitest'
import { allowedAddress } from './web-address'

const GUIDE = 'https://docs.example.com/guide'

// Parsing resolves `guide/../private` to `/private`, which lies outside the space; `guides/3`
// fails because a slash must follow `guide`.
test.each([
  ['https://a.example.com/x?q=a%26b', undefined, 'https://a.example.com/x?q=a%26b'],
  ['https%3A%2F%2Fa.example.com%2Fx', undefined, 'https://a.example.com/x'],
  ['javascript:alert(1)', undefined, undefined],
  ['file%3A%2F%2F%2Fetc', undefined, undefined],
  ['%E0%A4%A', undefined, undefined],
  [`${GUIDE}/3`, GUIDE, `${GUIDE}/3`],
  [`${GUIDE}/../private`, GUIDE, undefined],
  [`${GUIDE}s/3`, GUIDE, undefined],
])('%s within %s', (given, space, expected) => {
  expect(allowedAddress(given, space)?.href).toBe(expected)
})
