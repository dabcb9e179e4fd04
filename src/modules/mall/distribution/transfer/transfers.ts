import { hasValue } from '@/common/values'
import { getRechargePackages } from '@/network/http/mall-api/balance'
import { brokerageToBalance, getMyPromotion } from '@/network/http/mall-api/distribution'
import {
  getCommissionSummary,
  getProviderNotices,
  providerBrokerageToBalance,
} from '@/network/http/mall-api/service-provider'
import type { Money } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import type { PagePath } from '@/runtime'
import { MY_PROMOTION, type Family } from '../commission'

interface Transfer {
  title: string
  getAvailable(): Promise<MallAnswer<{ availableBalance?: Money; brokeragePrice?: Money }>>
  /** The query value that saves asking for it. */
  givenAs?: string
  getNotices: typeof getRechargePackages
  send: typeof brokerageToBalance
  /** Where a success leads. Without it the page stays for the next transfer. */
  endsAt?: PagePath
  texts: {
    available: string
    /** Without it the button is grey and silent while there is nothing to move. */
    usedUp?: string
    missing: string
    /** Without it too large an amount is left to the mall. */
    tooMuch?: string
    cancelled?: string
    done: string
  }
}

export const TRANSFERS: Record<Family, Transfer> = {
  provider: {
    title: '转入',
    getAvailable: getCommissionSummary,
    getNotices: getProviderNotices,
    send: providerBrokerageToBalance,
    texts: {
      available: '当前可提现金额为',
      usedUp: '当前可提现金额不足',
      missing: '请输入转入金额',
      tooMuch: '转入金额不能大于当前可提现金额',
      done: '转入余额成功，在我的账户可以查看余额明细',
    },
  },
  promoter: {
    title: '佣金转入',
    getAvailable: getMyPromotion,
    givenAs: 'brokeragePrice',
    getNotices: getRechargePackages,
    send: brokerageToBalance,
    endsAt: MY_PROMOTION,
    texts: { available: '当前佣金为', missing: '请输入金额', cancelled: '已取消', done: '转入成功' },
  },
}

export function transferProblem({ texts }: Transfer, price: number, available: Money | undefined) {
  if (!(price >= 0)) return texts.missing
  if (hasValue(available) && price > Number(available)) return texts.tooMuch
}
