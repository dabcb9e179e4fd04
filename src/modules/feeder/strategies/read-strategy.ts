import { sameId, type Id } from '@/common/values'
import type { FeedingStage, PostpartumStrategy } from '@/network/http/farm-api/feeder/strategies.types'
import type { Page } from '@/network/http/farm-api/types'
import { joinFarmRequests, type FarmResult } from '@/network/http/farm-result'
import { rowsOf } from '@/page-kit'
import { STRATEGY_KINDS } from './strategy-kinds'

/** A strategy as its list has it, since only the list tells whether it is in force. */
export async function readStrategy<Row extends PostpartumStrategy>(
  kind: keyof typeof STRATEGY_KINDS,
  id?: Id,
): Promise<FarmResult<Row>> {
  const { load, type } = STRATEGY_KINDS[kind]
  const result = await load({ pageNum: 1, pageSize: 1000, type })
  return { ...result, data: rowsOf(result.data as Page<Row>).find((row) => sameId(row.id, id)) }
}

/**
 * One for the days after farrowing, with its stages, which the list leaves out. What the list does not say is as its page
 * was opened with.
 */
export async function readWithStages<Stage extends FeedingStage>(
  kind: 'freeEating' | 'byAge',
  query: Record<string, string | undefined>,
  stages: Promise<FarmResult<Stage[]>>,
) {
  const { data, ...result } = await joinFarmRequests([readStrategy(kind, query.id), stages])
  const [row, loaded] = data ?? []
  const detail = loaded?.map((stage) => ({ ...stage, times: stage.times ?? [] }))
  return { ...result, data: detail && { ...query, enable: query.enable === 'true', ...row, detail } }
}
