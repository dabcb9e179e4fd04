import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { effectScope, ref } from 'vue'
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

test('switched on again, the list reads what it has missed', async () => {
  const isLive = ref(true)
  let state = '测量中'
  const load = () => Promise.resolve(success([state]))
  const scope = effectScope()
  const list = scope.run(() => useLiveRows(load, { follow() {}, isLive: () => isLive.value }))!
  await flushPromises()

  isLive.value = false
  state = '通过'
  await flushPromises()
  expect(list.rows).toEqual(['测量中'])
  isLive.value = true
  await flushPromises()
  expect(list.rows).toEqual(['通过'])
  scope.stop()
})
