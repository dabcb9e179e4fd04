import { expect, test, vi } from 'vitest'
import { planVisit } from './web-address'

vi.mock('@/common/settings', () => ({
  settings: {
    privacyPolicyUrl: 'https://www.example.com/privacy',
    pointCloudPageUrl: 'https://www.example.com/Three',
    userGuideUrl: 'https://docs.example.com/guide',
  },
}))

const GUIDE = 'https://docs.example.com/guide'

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
  expect(planVisit(given, { space })?.url.href).toBe(expected)
})

test.each([
  ['https://www.example.com/news', true],
  [`${GUIDE}/3`, true],
  ['https://docs.example.com/stranger', false],
  ['https://www.example.com.evil.test/', false],
  ['https://www.example.com@evil.test/', false],
])('%s is shown within the app: %s', (given, isShown) => {
  expect(!!planVisit(given, { isFromOutside: true })).toBe(isShown)
  expect(planVisit(given)?.leavesApp).toBe(!isShown)
})

test('a page has its own origin only where it cannot get to the app’s', () => {
  expect(planVisit('https://www.example.com/Three?id=1')?.keepsOrigin).toBe(true)
  expect(planVisit(`${location.origin}/guide/1`, { space: `${location.origin}/guide` })?.keepsOrigin).toBe(
    false,
  )
})
