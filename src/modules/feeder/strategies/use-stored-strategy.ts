import { sameId, type Id } from '@/common/values'
import type { PostpartumStrategy } from '@/network/http/farm-api/feeder/strategies.types'
import type { Page } from '@/network/http/farm-api/types'
import { rowsOf, useRemote } from '@/page-kit'
import { STRATEGY_KINDS } from './strategy-kinds'

/**
 * The strategy that an editor changes, as its list has it. Only the list tells whether it is in force, and a colleague
 * may have switched it since the editor was opened.
 */
export function useStoredStrategy<Row extends PostpartumStrategy>(
  kind: keyof typeof STRATEGY_KINDS,
  id?: Id,
  onData?: (row: Row) => void,
) {
  const { load, type } = STRATEGY_KINDS[kind]
  const stored = useRemote(
    async () => {
      const result = await load({ pageNum: 1, pageSize: 1000, type })
      return { ...result, data: rowsOf(result.data as Page<Row>).find((row) => sameId(row.id, id)) }
    },
    { immediate: false, onData: (row) => row && onData?.(row) },
  )
  return { stored, isInForce: () => !!stored.data?.enable }
}
