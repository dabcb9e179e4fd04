/*
 * Keeps a customer's balance together with the bill that explains it. billOf hands out the stored
 * rows, making up a past on the first call; changeBalance checks and moves the balance, then puts
 * a row on top of that same list. The list is shared, not copied, so the new row is there for the
 * next reader.
 */
import { decimal } from '@/common/money'
import type { BillEntry } from '@/network/http/mall-api/balance'
import { refuse } from '../../core/handlers'
import { cycle, daysAgo, now, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { customerOf } from '../shop/customers'

export interface BillRow extends BillEntry {
  kind: 'expenditure' | 'recharge' | 'income'
}

const PAST = [
  ['expenditure', -186, '购买商品'],
  ['income', 120, '佣金转入余额'],
  ['expenditure', -342.5, '购买商品'],
  ['recharge', 500, '余额充值'],
] as const

const bills = defineState(() => new Map<number, BillRow[]>())

const rowOf = (
  kind: BillRow['kind'],
  change: number,
  balance: number,
  remark: string,
  createTime: string,
) => ({
  ...{ kind, remark, createTime, type: change > 0 ? 1 : 2 },
  amount: Math.abs(change).toFixed(2),
  balance: balance.toFixed(2),
})

/** The newest first. The past is reckoned back from the balance. */
export function billOf(world: World, id: number): BillRow[] {
  let { balance } = customerOf(world, { id })
  const rows =
    bills(world).get(id) ??
    times(16, (index) => {
      const [kind, change, remark] = cycle(PAST, index)
      // Row 0 shows the present balance and each later row the one before that change: from 1000,
      // the -186 row shows 1000.00 and the next 1186.00.
      balance -= change
      return rowOf(kind, change, balance + change, remark, `${daysAgo(2 + 4 * index)} 10:${21 + index}:35`)
    })
  bills(world).set(id, rows)
  return rows
}

/** Every change of a balance goes through here, so that it stands in the bill. */
export function changeBalance(
  world: World,
  id: number,
  change: number,
  remark: string,
  kind: BillRow['kind'] = change < 0 ? 'expenditure' : 'income',
) {
  // The bill is fetched before the balance moves, since a first call reckons its past from the
  // balance it finds.
  const [customer, bill] = [customerOf(world, { id }), billOf(world, id)]
  // Spending exactly what is there passes: 99 out of 99 leaves 0.
  if (customer.balance < -change) refuse('余额不足')
  if (!change) return
  customer.balance = decimal(customer.balance).plus(change).toNumber()
  bill.unshift(rowOf(kind, change, customer.balance, remark, now()))
}
