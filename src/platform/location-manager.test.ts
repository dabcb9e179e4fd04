import { Capacitor } from '@capacitor/core'
import { afterEach, expect, test, vi } from 'vitest'
import { geolocation } from './location'
import { requestLocation, type LocationFailure } from './location-manager'
import { permissions } from './permissions'

const POSITION = { latitude: 32.9, longitude: 112.3 }
const fail = () => Promise.reject(new Error('unavailable'))

afterEach(() => vi.restoreAllMocks())

test.each([
  { state: 'granted', answer: undefined, reads: true, outcome: POSITION },
  { state: 'granted', answer: undefined, reads: false, outcome: 1002 },
  { state: 'undecided', answer: 'granted', reads: true, outcome: POSITION },
  { state: 'undecided', answer: 'denied', reads: true, outcome: 1001 },
  { state: 'undecided', answer: undefined, reads: true, outcome: POSITION },
  { state: 'denied', answer: undefined, reads: true, outcome: 1001 },
  { state: 'off', answer: undefined, reads: true, outcome: 1002 },
] as const)(
  'permission $state, prompt $answer, read works: $reads',
  async ({ state, answer, reads, outcome }) => {
    vi.spyOn(permissions, 'state').mockResolvedValue(state)
    vi.spyOn(permissions, 'request').mockImplementation(async () => answer ?? fail())
    vi.spyOn(geolocation, 'position').mockImplementation(async () => (reads ? POSITION : fail()))
    expect(await requestLocation().catch(({ code }: LocationFailure) => code)).toEqual(outcome)
  },
)

test.each([
  { metres: [1500, 20], taken: 20 },
  { metres: [1500, 900, 1200], taken: 900 },
])('of places that are $metres m off, Android’s best is taken', async ({ metres, taken }) => {
  vi.useFakeTimers()
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const watchPosition = (tell: PositionCallback) =>
    metres.forEach((accuracy) =>
      setTimeout(tell, 1000, { coords: { accuracy, latitude: accuracy, longitude: 0 } }),
    )
  vi.stubGlobal('navigator', { geolocation: { watchPosition, clearWatch() {} } })
  const position = geolocation.position()
  await vi.runAllTimersAsync()
  expect((await position).latitude).toBe(taken)
})
