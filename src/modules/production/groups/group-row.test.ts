import { expect, test, vi } from 'vitest'
import { birthOf } from '@/common/dates'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import { useGroupRow } from './group-row'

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
