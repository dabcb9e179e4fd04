import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { birthOf } from '@/common/dates'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import { success } from '@/network/http/farm-result'
import { currentDialog } from '@/runtime/dialogs'
import { lookAtGroup, useGroupRow } from './group-row'

interface Values {
  id?: unknown
  name?: string
  birth?: string
}

test('another group brings its own birthday, even when it is chosen after midnight', async () => {
  vi.useFakeTimers({ now: new Date(2024, 4, 31, 23) })
  const given = { id: 1, name: 'A', dayAge: 40 } as GroupEntry
  const picker = { open: () => Promise.resolve({ id: 2, name: 'B', dayAge: 61 } as GroupEntry) }
  const row = useGroupRow<Values>(
    { picker, given },
    {
      key: 'id',
      text: 'name',
      label: '群号',
      required: '',
      valuesOf: ({ id, name, dayAge }) => ({ id, name, birth: birthOf(dayAge) }),
    },
  )
  const values: Values = { ...row.preset }
  vi.setSystemTime(new Date(2024, 5, 1, 1))
  const [field] = row.fields(values)
  if (field && 'open' in field) await field.open()
  expect(values).toEqual({ id: 2, name: 'B', birth: '2024-04-01' })
  vi.useRealTimers()
})

test('only a group that has changed since it was chosen holds a save up, and what is left out has not', async () => {
  const known = { id: 1, name: 'A', number: 50, pigHouseId: 7, pigHouseName: '一舍' } as GroupEntry
  for (const [now, told, taken] of [
    [{ number: '50' }],
    [{ number: null }],
    [{ number: 48 }, '猪群头数已更新为48头，请确认后再保存', { number: 48 }],
    [
      { number: null, pigHouseId: 8, pigHouseName: '二舍' },
      '猪群已转至二舍，请确认后再保存',
      { number: 50, pigHouseId: 8 },
    ],
    // Its house has been renamed.
    [{ pigHouseName: '育肥A舍' }],
  ] as const) {
    const take = vi.fn()
    const maySend = lookAtGroup(
      () => Promise.resolve(success({ rows: [{ ...known, ...now } as GroupEntry], total: 1 })),
      () => known,
      take,
    )({})
    await flushPromises()
    expect(currentDialog.value?.content).toBe(told)
    currentDialog.value?.answer(true)
    expect(await maySend).toBe(!told)
    expect(take.mock.calls).toEqual(taken ? [[{}, expect.objectContaining(taken)]] : [])
  }
})
