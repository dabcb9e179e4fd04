import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { success, type FarmResult } from '@/network/http/farm-result'
import { useListTotal } from './use-list-total'

test('the last total is out of date while the rows of another filter are on their way', async () => {
  let deliver = () => {}
  const { total, load } = useListTotal(
    (count: number) =>
      new Promise<FarmResult<number[]>>((resolve) => (deliver = () => resolve(success([count])))),
    async (count) => success(count),
  )
  for (const count of [7, 9]) {
    void load(count)
    expect(total.fresh).toBe(false)
    deliver()
    await flushPromises()
    expect(total).toMatchObject({ data: count, fresh: true })
  }
})
