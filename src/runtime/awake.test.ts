/*
 * Runs the waiting indicator and `keepPageAwake` on a fake clock against a fake wake lock, with
 * `held` showing which locks are still in force. Time moves only through `pass`, so each
 * expectation rests on the seconds before it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { keepPageAwake } from './awake'
import { withLoading, withWaiting } from './dialogs'

/** The locks that the phone has granted and neither got back nor taken back. */
const held = new Set<object>()
async function grant() {
  const lock = { release: async () => void held.delete(lock) }
  held.add(lock)
  return lock
}
const request = vi.fn(grant)
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { wakeLock: { request } })
})
afterEach(() => vi.useRealTimers())

test('the phone stays awake through all the steps that its user waits for, and no longer', async () => {
  const step = () => new Promise((resolve) => setTimeout(resolve, 40_000))
  void withLoading('定位中', step).then(() => withWaiting('请稍候', step))
  await pass(45)
  expect(request).toHaveBeenCalledTimes(2)
  // The first step's release, due at 43 s, found the second step's need from 40 s and freed
  // nothing.
  expect(held.size).toBe(2)
  // So it does when it is locked.
  held.clear()
  document.dispatchEvent(new Event('visibilitychange'))
  await pass(30)
  expect(held.size).toBe(1)
  // The second step ends at 80 s and its release runs at 83.
  await pass(10)
  expect(held.size).toBe(0)

  const page = effectScope()
  page.run(keepPageAwake)
  await pass(170)
  expect(held.size).toBe(1)
  // The limit falls at 180 s and the release at 183, within these 190.
  await pass(20)
  expect(held.size).toBe(0)
  page.run(keepPageAwake)
  page.stop()
  await pass(4)
  expect(held.size).toBe(0)
})

test('a phone that refuses, grants too late or knows no such lock holds nobody up', async () => {
  request.mockRejectedValueOnce(new Error('NotAllowedError'))
  // This lock arrives at 9 s, after the release at 3 s, which still frees it by waiting on its
  // promise.
  request.mockImplementationOnce(() => new Promise((late) => setTimeout(() => late(grant()), 9000)))
  for (const wakeLock of [{ request }, { request }, undefined]) {
    vi.stubGlobal('navigator', { wakeLock })
    expect(await withWaiting('请稍候', async () => 'done')).toBe('done')
    await pass(20)
    expect(held.size).toBe(0)
  }
})
