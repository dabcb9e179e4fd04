import { expect, test, vi } from 'vitest'
import { farmApi } from '@/network/http/farm-api'
import { failure } from '@/network/http/farm-result'
import { system } from '@/platform'
import { toast } from '@/runtime/dialogs'
import { askForVersion, waitForNetwork } from './launch-steps'

test('a wait for the network outlasts failed checks, and tells the user once', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(system, 'isOnline')
    .mockResolvedValueOnce(false)
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue(true)
  const sleep = vi.fn(async () => {})
  await waitForNetwork(sleep)
  expect(sleep.mock.calls).toEqual([[5000], [5000]])
  expect(toast.value?.text).toBe('设备未连接到网络')
})

test.each([
  { failures: 2, requests: 3, answered: true },
  { failures: 20, requests: 11, answered: false },
])('$failures failures lead to $requests version requests', async ({ failures, requests, answered }) => {
  let asked = 0
  vi.spyOn(farmApi, 'getVersion').mockImplementation(async () =>
    ++asked > failures ? { isOk: true, code: 200, msg: '' } : failure(),
  )
  const sleep = async (ms: number) => (ms > 2000 ? new Promise<void>(() => {}) : undefined)
  expect(!!(await askForVersion(sleep))).toBe(answered)
  expect(asked).toBe(requests)
})
