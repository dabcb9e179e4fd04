// What the commission pages load when a link opens them. Few links do, so it stays out of the route table.
import { getMyPromotion } from '@/network/http/mall-api/distribution'
import { getCommissionSummary, getStanding } from '@/network/http/mall-api/service-provider'
import type { Query } from '@/runtime'

export const providerStanding = async () => ({ isServiceProviderInfo: (await getStanding()).data })

export const providerCommission = async () => ({ data: (await getCommissionSummary()).data })

export async function promoterCommission({ type }: Query) {
  const { settledCommissionPrice, brokeragePrice } = (await getMyPromotion()).data ?? {}
  return { type, extractCount: settledCommissionPrice, commissionCount: brokeragePrice }
}
