import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { answerLost, appHidden, appShown, withLoading } from '@/runtime'
import { currentWait, toast } from '@/runtime/dialogs'
import { whenFresh, whenReadAgain } from './fresh'
import { untilEdited } from './until-edited'
import { useRemote } from './use-remote'

test('waiting for a fresh record ends with every outcome, and tells of a record that has changed', async () => {
  const answers: ((result: FarmResult<number>) => void)[] = []
  const record = useRemote(() => new Promise<FarmResult<number>>((resolve) => answers.push(resolve)))
  const answer = async (result: FarmResult<number>) => {
    answers.shift()?.(result)
    await flushPromises()
  }
  await answer(success(1))
  expect(await whenFresh(record)).toBe(true)

  void record.reload()
  const underWay = whenFresh(record)
  await answer(failure('网络异常'))
  expect(await underWay).toBe(false)
  expect(record).toMatchObject({ status: 'content', data: 1, outdated: true })

  const again = whenFresh(record, () => record.data)
  await answer(success(1))
  expect(await again).toBe(true)
  void record.reload()
  const changed = whenFresh(record, () => record.data)
  await answer(success(2))
  expect(await changed).toBe(false)
})

test('a write goes out only if what it hangs on can be read once more, and says the same to a user who stayed', async () => {
  type Answer = FarmResult<{ left: number; at: number }>
  const answers: ((result: Answer) => void)[] = []
  const read = () => new Promise<Answer>((resolve) => answers.push(resolve))
  const record = useRemote(read, { coalesced: true })
  const answer = async (result: Answer) => {
    answers.shift()?.(result)
    await flushPromises()
  }
  await answer(success({ left: 3, at: 1 }))
  const toasted = () => toast.value?.text
  for (const [result, isSent, told] of [
    [success({ left: 3, at: 2 }), true, undefined],
    [success({ left: 2, at: 3 }), false, '内容已更新，请再点一次'],
    [failure('网络异常'), false, '操作未提交：网络异常'],
    [success<never>(), false, '操作未提交：未找到该记录，可能已被删除'],
  ] as const) {
    toast.value = undefined
    const mayBeSent = whenReadAgain(record, () => record.data?.left)
    await answer(result)
    expect([await mayBeSent, toasted()]).toEqual([isSent, told])
  }

  const stillGone = whenReadAgain(record)
  await answer(success<never>())
  expect(await stillGone).toBe(false)
  const backAgain = whenReadAgain(record)
  await answer(success({ left: 1, at: 3 }))
  expect(await backAgain).toBe(true)

  void record.reload()
  await answer(success({ left: 1, at: 4 }))
  void record.reload()
  const behindAnother = whenReadAgain(record, () => record.data?.left)
  await answer(success({ left: 1, at: 5 }))
  await answer(success({ left: 0, at: 6 }))
  expect(await behindAnother).toBe(false)

  const locked = whenReadAgain(record)
  appHidden.emit()
  appShown.emit()
  await answer(success({ left: 0, at: 7 }))
  expect(await locked).toBe(false)
})

test('a form takes in what is read until the user changes it, and again once that is saved', () => {
  let values = { name: '' }
  const fill = untilEdited<string>(
    () => values,
    (name) => (values = { name }),
  )
  fill('stored')
  fill('newer')
  expect(values.name).toBe('newer')
  const withOpenDialog = values
  fill('newer')
  expect(values).toBe(withOpenDialog)
  values.name = 'typed'
  fill('newest')
  expect(values.name).toBe('typed')
  fill.restart()
  fill('newest')
  expect(values.name).toBe('newest')
})

test('a slow read that began before a lost write could have been carried out is followed by another', async () => {
  vi.useFakeTimers()
  const answers: ((result: FarmResult<string>) => void)[] = []
  answerLost.emit()
  const read = () => new Promise<FarmResult<string>>((resolve) => answers.push(resolve))
  const record = useRemote(() => withLoading('读取中', read))
  const mayBeSent = vi.fn()
  void whenFresh(record).then(mayBeSent)
  await vi.advanceTimersByTimeAsync(6000)
  for (const [data, outdated] of [
    ['before', true],
    ['after', false],
  ] as const) {
    expect(mayBeSent).not.toHaveBeenCalled()
    answers.shift()?.(success(data))
    await vi.advanceTimersByTimeAsync(0)
    expect(record).toMatchObject({ data, outdated })
    expect(currentWait.value?.text).not.toBe('读取中')
  }
  expect(mayBeSent).toHaveBeenCalledWith(true)
  vi.useRealTimers()
})

test('whoever waits for a read whose page has closed is told at once that nothing may be sent', async () => {
  const answers: ((result: FarmResult<number>) => void)[] = []
  const scope = effectScope()
  const read = () => new Promise<FarmResult<number>>((resolve) => answers.push(resolve))
  const record = scope.run(() => useRemote(read))!
  answers.shift()?.(success(1))
  await flushPromises()
  const mayBeSent = whenReadAgain(record)
  scope.stop()
  answers.shift()?.(success(1))
  expect(await mayBeSent).toBe(false)
})

test('the read before a write is sent once more if no answer comes, even if it is the first of its record', async () => {
  vi.useFakeTimers()
  const fetched = vi.fn(() => new Promise(() => {}))
  vi.stubGlobal('fetch', fetched)
  void whenReadAgain(useRemote(() => farmApi.getPrenatalList(), { immediate: false }))
  await vi.advanceTimersByTimeAsync(9000)
  expect(fetched).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})
