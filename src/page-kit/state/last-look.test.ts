import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { appHidden, appShown } from '@/runtime'
import { currentDialog } from '@/runtime/dialogs'
import { lastLook } from './last-look'

type Answer = FarmResult<{ left: number }>
const never = new Promise<Answer>(() => {})

test('a save waits only for news, which is told once', async () => {
  vi.useFakeTimers()
  let answer: Answer | Promise<Answer>
  const maySend = lastLook(
    async () => answer,
    ({ left }, known: number) => [left !== known && `还剩${left}瓶`],
  )
  for (const [now, told] of [
    [success({ left: 3 }), undefined],
    [success({ left: 2 }), '还剩2瓶，请确认后再保存'],
    [success({ left: 2 }), undefined],
    [success({ left: 1 }), '还剩1瓶，请确认后再保存'],
    [failure('没有权限'), undefined],
    [success<never>(), undefined],
    [never, undefined],
  ] as const) {
    answer = now
    const isSent = maySend(3)
    await vi.advanceTimersByTimeAsync(5000)
    expect(currentDialog.value?.content).toBe(told)
    currentDialog.value?.answer(true)
    expect(await isSent).toBe(!told)
  }
  vi.useRealTimers()
})

test('nothing is sent for a user who has locked the phone meanwhile', async () => {
  const isSent = lastLook(
    async () => success({ left: 3 }),
    () => [],
  )()
  appHidden.emit()
  appShown.emit()
  await flushPromises()
  currentDialog.value?.answer(true)
  expect(await isSent).toBe(false)
})
