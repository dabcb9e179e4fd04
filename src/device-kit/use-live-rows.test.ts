import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { success, type FarmResult } from '@/network/http/farm-result'
import { reconnected } from '@/network/mqtt/client'
import { appShown } from '@/runtime'
import { useLiveRows } from './use-live-rows'

test('a long list is never read twice at once, and again after the broker was away', async () => {
  const answers: ((result: FarmResult<string[]>) => void)[] = []
  const answer = async () => {
    for (const send of answers.splice(0)) send(success(['host']))
    await flushPromises()
  }
  const scope = effectScope()
  const load = () => new Promise<FarmResult<string[]>>((resolve) => answers.push(resolve))
  const list = scope.run(() => useLiveRows(load, { follow() {} }))!
  await answer()

  void list.reload()
  appShown.emit()
  reconnected.emit()
  await flushPromises()
  expect(answers).toHaveLength(1)
  await answer()
  expect(answers).toHaveLength(1)

  reconnected.emit()
  scope.stop()
  await answer()
  expect(answers).toHaveLength(0)
})
