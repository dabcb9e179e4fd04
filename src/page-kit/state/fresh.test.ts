import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { answerLost } from '@/runtime'
import { whenFresh } from './fresh'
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
  const record = useRemote(() => new Promise<FarmResult<string>>((resolve) => answers.push(resolve)))
  await vi.advanceTimersByTimeAsync(6000)
  for (const [data, outdated] of [
    ['before', true],
    ['after', false],
  ] as const) {
    answers.shift()?.(success(data))
    await vi.advanceTimersByTimeAsync(0)
    expect(record).toMatchObject({ data, outdated })
  }
  vi.useRealTimers()
})

test('a reload whose answer never comes is sent once more', async () => {
  vi.useFakeTimers()
  const answers: ((result: FarmResult<string>) => void)[] = []
  const record = useRemote(() => new Promise<FarmResult<string>>((resolve) => answers.push(resolve)))
  answers.shift()?.(success('before'))
  await vi.advanceTimersByTimeAsync(20_000)
  expect(answers).toHaveLength(0)
  void record.reload()
  const fresh = whenFresh(record)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(answers).toHaveLength(2)
  answers[1]?.(success('after'))
  expect(await fresh).toBe(true)
  answers[0]?.(success('late'))
  await vi.advanceTimersByTimeAsync(0)
  expect(record.data).toBe('after')
  vi.useRealTimers()
})
