/*
 * Answers the mall's requests about service providers: the programme, an account's standing and
 * invitations, its commission and its bank cards. The lasting state is the provider record from
 * providerOf and the purse that purseOf keeps for the 'provider' family, and the handlers read or
 * change those objects in place. An account must reach both thresholds before it can apply, and
 * must be a provider before spendable lets it withdraw or transfer commission. Reading the figures
 * needs no such standing.
 */
import { decimal } from '@/common/money'
import type { WithdrawalRequest } from '@/network/http/mall-api/distribution'
import type * as api from '@/network/http/mall-api/service-provider'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, contains, cycle, daysAgo, is, isAmong, removeById, times } from '../../core/helpers'
import type { World } from '../../core/world'
import { mallPage } from '../shop/answers'
import { achievementOf, companiesOf, providerOf, THRESHOLDS } from './providers'
import { closingConfig, moveToBalance, purseOf, withdraw, withdrawn } from './purses'

/**
 * Built afresh for each request, so the rows do not follow the purse's figures. The two price
 * lists run in step, which keeps a commission at 5% of its order: 64.00 of 1280.00, 23.50 of
 * 470.00. The two phone numbers are those of the first two companies in companiesOf, so both lists
 * can be searched by the same number. The first three rows carry a frozenReason, the rest none.
 */
const commissions = () =>
  times(26, (index): api.ProviderCommission => ({
    id: index + 1,
    price: cycle(['64.00', '128.50', '23.50'], index),
    orderTotalPrice: cycle(['1280.00', '2570.00', '470.00'], index),
    linkNo: `SH${daysAgo(2 * index).replaceAll('-', '')}${1000 + index}`,
    phone: String(13937700100 + (index % 2)),
    orderCreateTime: `${daysAgo(2 * index)} 08:${20 + index}:16`,
    ...(index < 3
      ? {
          status: index ? 2 : 1,
          orderStatus: index ? 5 : 1,
          frozenReason: index ? '冻结期未满' : '订单未完成',
        }
      : { status: 3, orderStatus: 6 }),
  }))

/**
 * Both requests that take commission out get their purse here, so an account that is no provider
 * is refused before withdraw or moveToBalance changes anything.
 */
function spendable(world: World, account: Account) {
  if (!providerOf(world, account).isProvider) refuse('您还不是服务商')
  return purseOf(world, account, 'provider')
}

export default defineHandlers(({ mall }) => {
  mall.get('server/config/get', (): api.ProviderConfig => ({
    duty: '服务商为您提供开户指导、设备安装和日常使用答疑。',
    serverExtractRule: '提现申请将在3个工作日内审核，通过后转入所选银行卡。',
  }))
  mall.get('server/get/user/package', () => ({
    noticeList: ['1. 转入余额后不可再提现。', '2. 余额可用于商城内消费。'],
  }))
  // Having been invited by someone and being a provider are separate: a serviceUid of 0 gives null
  // even for an account that has since become a provider itself.
  mall.get('server/user/detail', ({ world, account }): api.ProviderDetail | null =>
    providerOf(world, account).serviceUid
      ? {
          nickname: '老周说猪',
          realName: '周明远',
          phone: '13837700901',
          companyName: '南阳明远畜牧服务有限公司',
        }
      : null,
  )

  mall.get('server/user/type', ({ world, account }): api.Standing => {
    const provider = providerOf(world, account)
    const { total, totalPig, isServer } = achievementOf(provider)
    if (isServer) return { total, totalPig, type: provider.isProvider ? 2 : 1 }
    // Five companies bring 420 + 485 + 550 + 615 + 680 = 2750 pigs, so this one change meets both
    // thresholds. It sets a fixed number instead of adding, so several pending timers still end at
    // five.
    if (world.lively) world.after(30_000, () => (provider.invited = THRESHOLDS.total))
    // With two invited companies and their 905 pigs, this asks for 3 more companies and 1095 more
    // pigs.
    const message = `再邀请${THRESHOLDS.total - total}家企业注册，并导入${THRESHOLDS.totalPig - totalPig}头猪只`
    return { total, totalPig, type: '0', message }
  })
  mall.post<api.InvitationQuery>('user/center/invite/detail', ({ world, account, body }): api.Invitations => {
    const provider = providerOf(world, account)
    const found = companiesOf(provider).filter(
      ({ companyName, phone }) => contains(companyName, body.companyName) && contains(phone, body.phone),
    )
    // The search narrows the page only; ext still counts every invited company.
    return { ...mallPage(found, body), ext: achievementOf(provider) }
  })
  mall.post('user/apply/service/provider', ({ world, account }) => {
    const provider = providerOf(world, account)
    if (provider.isProvider) refuse('您已是服务商')
    // The assignment relies on refuse not returning, so isProvider either becomes true or keeps
    // its old value.
    provider.isProvider = achievementOf(provider).isServer || refuse('尚未达到申请条件')
  })

  mall.get('server/brokerage/summary', ({ world, account }): api.CommissionSummary => {
    const purse = purseOf(world, account, 'provider')
    const figures = {
      availableBalance: purse.available.toFixed(2),
      frozenAmount: purse.frozen.toFixed(2),
      closeAuditPrice: withdrawn(purse, 0),
      settledCommissionPrice: withdrawn(purse, 1),
    }
    // A withdrawal moves money between these figures and leaves the total alone: 100 leaves
    // availableBalance, joins closeAuditPrice, and later settledCommissionPrice. A transfer to the
    // balance records no settlement, so it lowers the total.
    const total = Object.values(figures).reduce((sum, amount) => sum.plus(amount), decimal(0))
    return { ...figures, totalBalance: total.toFixed(2) }
  })
  mall.get('server/brokerage/record', ({ query }) => {
    const found = commissions().filter(
      ({ status, orderStatus, linkNo, phone }) =>
        isAmong(status, query.status) &&
        is(orderStatus, query.orderStatus) &&
        contains(linkNo, query.linkNo) &&
        contains(phone, query.phone),
    )
    return mallPage(found, query)
  })
  mall.get('server/user/closing/record', ({ world, account, query }) => {
    const found = purseOf(world, account, 'provider').settlements.filter(
      ({ auditStatus, accountStatus }) =>
        is(auditStatus, query.auditStatus) && is(accountStatus, query.accountStatus),
    )
    return mallPage(found, query)
  })
  mall.get('server/user/closing/config', ({ world, account }) =>
    closingConfig(purseOf(world, account, 'provider')),
  )
  mall.post<WithdrawalRequest>('server/user/closing/apply', ({ world, account, body }) =>
    withdraw(world, spendable(world, account), body),
  )
  mall.post<{ price: number }>('server/brokerage/to/yue', ({ world, account, body }) =>
    moveToBalance(world, spendable(world, account), body.price),
  )

  mall.get('user/bank/card/info', ({ world, account }) => providerOf(world, account).cards)
  mall.post<api.BankCardForm>('user/bank/card/add', ({ world, account, body }) => {
    const { cards } = providerOf(world, account)
    if (cards.some(({ cardNumber }) => cardNumber === body.cardNumber)) refuse('该银行卡已添加')
    // The id comes after the spread so that a new one replaces whatever the body may hold.
    cards.push({ ...body, id: world.nextId() })
  })
  mall.post<api.BankCard>('user/bank/card/edit', ({ world, account, body }) => {
    // Merges into the stored card, so fields absent from the body keep their values.
    Object.assign(byId(providerOf(world, account).cards, body.id), body)
  })
  mall.get('user/bank/card/delete/:id', ({ world, account, params }) => {
    removeById(providerOf(world, account).cards, params.id)
  })
})
