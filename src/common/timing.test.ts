import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { coalesce, rateLimit, throttle } from './timing'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  ['throttle', throttle, [0, 500, 501], [0, 501]],
  ['rateLimit', rateLimit, [0, 400, 1000], [400, 1000]],
])('%s over 500 ms', (_name, limit, calls, expected) => {
  const ran: number[] = []
  const limited = limit((at: number) => ran.push(at), 500)
  for (const at of calls) setTimeout(limited, at, at)
  vi.runAllTimers()
  expect(ran).toEqual(expected)
})

test('calls during a run share one trailing run, even when the first fails', async () => {
  const action = vi.fn().mockRejectedValueOnce('lost').mockResolvedValueOnce(2).mockResolvedValueOnce(3)
  const run = coalesce(action)
  expect(await Promise.all([run().catch(String), run(), run()])).toEqual(['lost', 2, 2])
  expect(await run()).toBe(3)
})
