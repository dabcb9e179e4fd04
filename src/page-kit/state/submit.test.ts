import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { currentDialog } from '@/runtime/dialogs'
import { submit } from './submit'
import { useAction } from './use-action'

test('after a lost answer only the same row asks before it sends again, whatever happens to others', async () => {
  const send = vi.fn<(id: number) => Promise<FarmResult>>(async () => success())
  const feed = useAction((row: { id: number }) => submit(() => send(row.id)))
  const answer = (text: string, confirmed: boolean) => {
    expect(currentDialog.value?.content).toContain(text)
    currentDialog.value?.answer(confirmed)
    return flushPromises()
  }

  send.mockResolvedValueOnce(failure('', { unanswered: 'in doubt' }))
  void feed({ id: 1 })
  await flushPromises()
  await answer('可能已经成功', true)
  await feed({ id: 2 })
  void feed({ id: 1 })
  await flushPromises()
  await answer('再次提交', false)
  expect(send.mock.calls).toEqual([[1], [2]])

  void feed({ id: 1 })
  await flushPromises()
  await answer('再次提交', true)
  await feed({ id: 1 })
  expect(send.mock.calls).toEqual([[1], [2], [1], [1]])
})
