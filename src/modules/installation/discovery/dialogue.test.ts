/*
 * Tests the Bluetooth set-up dialogue against a simulated clock, and beside it the reading of
 * replies, the choice of characteristics and the ranking of found devices. `begin` starts a
 * dialogue over mocks; a test then moves time with `pass`, feeds replies to `receive`, and looks
 * at `write` and `ended`. Each frame is held back for 3 s, so a test that needs it written has to
 * pass that time first.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { BluetoothConnection } from '@/platform'
import { createDialogue, type Outcome } from './dialogue'
import { mergeReport } from './found-devices'
import { stepAfter, type SetUpOrder } from './frames'
import { findSetUpChannel } from './set-up-channel'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The async form also lets promise callbacks run between timers. The dialogue needs that to get
 * from a finished write to its next timer.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)
const reply = (value: unknown, state: unknown = '1') => JSON.stringify({ code: 200, state, value })
const BINDING: SetUpOrder = { netType: '1', changesNetwork: false }
const LINK_FAILED = { problem: '设备蓝牙连接失败，请重试' }

function begin(order: Partial<SetUpOrder> = {}, isIos = false) {
  const write = vi.fn<(frame: string) => Promise<void>>(async () => {})
  const ended = vi.fn<(outcome: Outcome) => void>()
  // Keeps the contract of `after` by returning a function that cancels. The fake timers have to be
  // in place before `begin`, or this would wait in real time.
  function after(ms: number, action: () => void) {
    const timer = setTimeout(action, ms)
    return () => clearTimeout(timer)
  }
  const { start, receive, isEnding } = createDialogue({ ...BINDING, ...order }, { write, after, isIos })
  void start().then(ended)
  return { write, ended, receive, isEnding }
}

it('asks a first-generation tower for nothing but its number, with the pauses that it needs', async () => {
  const { write, ended, receive, isEnding } = begin({ speaksBareText: true, netType: '2' })
  await pass(2999)
  expect(write).not.toHaveBeenCalled()
  await pass(1)
  expect(isEnding()).toBe(false)
  receive('LT1')
  expect(isEnding()).toBe(true)
  // The phase is already 'acknowledging', so this second number is ignored and the outcome stays
  // LT1.
  receive('LT2')
  // The 3000 ms before the acknowledgement and the 1000 ms after it make 4000, so at 3999 the
  // dialogue is still open.
  await pass(3999)
  expect(write.mock.calls.flat()).toEqual(['{"get":"deviceid"}', '{"receive":"success"}'])
  expect(ended).not.toHaveBeenCalled()
  await pass(1)
  expect(ended).toHaveBeenCalledWith({ deviceNumber: 'LT1' })
  expect(isEnding()).toBe(false)
})

it('gives each frame 30 s for a reply that it understands', async () => {
  const { ended, receive } = begin()
  await pass(20_000)
  // This reply is understood, so the next frame gets a fresh 30 s. The 'busy' below is not and
  // renews nothing, so the failure comes 20 + 30 = 50 s after the start.
  receive(reply('set mode:1 success'))
  await pass(29_999)
  receive(reply('busy'))
  expect(ended).not.toHaveBeenCalled()
  await pass(1)
  expect(ended).toHaveBeenCalledWith(LINK_FAILED)
})

it('leaves no timer behind after a failure, and answers no further reply', async () => {
  const { ended, receive } = begin()
  await pass(3000)
  receive(reply('set mode:1 faild'))
  receive(reply('set mode:1 success'))
  await pass(0)
  expect(ended).toHaveBeenCalledWith({ problem: '设置4G模式失败，请稍后再试。' })
  // The 30 s limit of the frame was still pending when the failure came, and `end` has to cancel
  // it.
  expect(vi.getTimerCount()).toBe(0)
})

it.each([
  { isIos: false, wait: 3000, outcome: LINK_FAILED },
  { isIos: true, wait: 9000, outcome: { deviceNumber: 'N1' } },
])('after a failed acknowledgement, with iOS $isIos', async ({ isIos, wait, outcome }) => {
  // Without iOS the rejected write ends the dialogue at 3000 ms. On iOS the rejection is ignored:
  // 3000 before the write, 5000 of waiting and 1000 before the end make 9000.
  const { write, ended, receive } = begin({}, isIos)
  await pass(3000)
  write.mockRejectedValue(new Error('Not connected'))
  receive(reply('N1', 0))
  await pass(wait - 1)
  expect(ended).not.toHaveBeenCalled()
  await pass(1)
  expect(ended).toHaveBeenCalledWith(outcome)
})

it.each([
  ['{"value":"x"}', '连接失败，请重试～', undefined],
  [reply('sim faild'), '【sim faild】连接失败，请重试～', '【sim faild】模式设置失败，请重试～'],
  [reply('set mode:3 success'), undefined, undefined],
  [reply(7, '0'), undefined, undefined],
  ['not json', undefined, undefined],
])('reads the reply %s', (text, binding, changing) => {
  // An undefined expectation means that the reply leads to no step, on which a dialogue goes on
  // waiting.
  expect(stepAfter(text, BINDING)).toEqual(binding && { problem: binding })
  expect(stepAfter(text, { ...BINDING, changesNetwork: true })).toEqual(changing && { problem: changing })
})

it('takes the last writable characteristic, and the last that only notifies', async () => {
  const characteristic = (uuid: string, write: boolean, notify: boolean) => ({
    uuid,
    properties: { write, notify },
  })
  // 'both' is taken for writing as the last writable one, but passed over for listening because it
  // also writes, which leaves 'n2'.
  const characteristics = [
    characteristic('w', true, false),
    characteristic('n1', false, true),
    characteristic('n2', false, true),
    characteristic('both', true, true),
  ]
  const connection = {
    services: async () => [{ uuid: '55535343-fe7d-4ae5-8fa9-9fafd205e455', characteristics }],
    write: vi.fn(),
    notify: vi.fn(),
    disconnect: vi.fn(),
  } satisfies BluetoothConnection
  const channel = await findSetUpChannel(connection)
  await channel.sendMSG('x')
  await channel.readMSG(() => {})
  expect([connection.write.mock.lastCall?.[1], connection.notify.mock.lastCall?.[1]]).toEqual(['both', 'n2'])
})

it('ranks the devices of a report, and never moves a row', () => {
  const heard = (deviceId: string, RSSI?: number) => ({ deviceId, localName: `t_wg${deviceId}`, RSSI })
  const first = mergeReport([], [heard('a'), heard('b', -70), heard('c', -50), { deviceId: 'x' }], ['T_WG'])
  // Strength orders only rows that arrive together: -50, -70 and none gave C, B, A. Now B rises to
  // -30 and D enters at -20, yet B keeps its place and D goes last, once though heard twice. 'x'
  // has no name and got no row.
  const second = mergeReport(first, [heard('d', -20), heard('b', -30), heard('d', -21)], ['T_WG'])
  expect(second.map(({ localName }) => localName)).toEqual(['T_WGC', 'T_WGB', 'T_WGA', 'T_WGD'])
})
