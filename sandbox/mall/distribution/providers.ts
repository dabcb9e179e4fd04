/*
 * Keeps each account's provider record and derives its achievement from it. Only the number of
 * invited companies is stored; companiesOf generates the companies from that number and
 * achievementOf adds up their pigs, so changing invited changes the list, the totals and the
 * eligibility together.
 */
import type { BankCard, InvitedCompany } from '@/network/http/mall-api/service-provider'
import type { Account } from '../../accounts/directory'
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'

/** An account's place in the service providers' programme. */
interface Provider {
  isProvider: boolean
  /** Who invited it; 0 for nobody. */
  serviceUid: number
  /** How many companies it has invited. */
  invited: number
  cards: BankCard[]
}

/**
 * Both must be met. Four generated companies already have 2070 pigs, so in practice the fifth
 * company decides.
 */
export const THRESHOLDS = { total: 5, totalPig: 2000 }

const providers = defineState(() => new Map<number, Provider>())

/** `demo` is a provider, `partner` may apply, and the others have some way to go. */
export function providerOf(world: World, { id, loginName }: Account): Provider {
  // Made within the call, so that accounts never share one card object that an edit would change
  // for all.
  const card = {
    id: 1,
    realName: '王建国',
    bankName: '中国农业银行',
    cardNumber: '6228480000000004417',
    idCard: '411300198001010010',
  }
  const provider =
    providers(world).get(id) ??
    (loginName === 'demo'
      ? { isProvider: true, serviceUid: 901, invited: 14, cards: [card] }
      : { isProvider: false, serviceUid: 0, invited: loginName === 'partner' ? 6 : 2, cards: [] })
  // Storing the first record is what lets later changes to it last, since callers modify the
  // returned object.
  providers(world).set(id, provider)
  return provider
}

export const companiesOf = ({ invited }: Provider) =>
  times(invited, (index) => {
    // Lists of five and three names give 15 different pairs before one repeats, enough for the 14
    // companies of `demo`.
    const name =
      cycle(['唐河', '社旗', '方城', '镇平', '内乡'], index) + cycle(['丰源', '兴牧', '绿野'], index)
    return {
      companyName: `${name}养殖有限公司`,
      pigFarmName: index % 4 === 3 ? '' : `${name}一场`,
      pigNumber: 420 + 65 * index,
      phone: String(13937700100 + index),
      registerTime: `${daysAgo(3 + 8 * index)} 09:${15 + index}:02.0`,
    } satisfies InvitedCompany
  })

export function achievementOf(provider: Provider) {
  const total = provider.invited
  const totalPig = companiesOf(provider).reduce((sum, { pigNumber }) => sum + pigNumber, 0)
  return { total, totalPig, isServer: total >= THRESHOLDS.total && totalPig >= THRESHOLDS.totalPig }
}
