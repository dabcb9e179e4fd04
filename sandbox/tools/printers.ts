/*
 * Keeps each account's printers and default id, created on first use and handed out as a live
 * record that callers change in place.
 */
import type { Id } from '@/common/values'
import type { Printer } from '@/network/http/farm-api/printers'
import type { Call } from '../core/handlers'
import { defineState } from '../core/world'

type Caller = Pick<Call, 'world' | 'account'>

const byAccount = defineState(() => new Map<Id, { printers: Printer[]; defaultId?: Id }>())

/** Everybody starts with one printer, and without a default. */
export function printersOf({ world, account }: Caller) {
  const own = byAccount(world).get(account.id) ?? {
    printers: [{ id: 1, printerName: '包装线标签机', printerIp: '192.168.1.61', printerPort: 9100 }],
  }
  // Storing the record at once is what makes later changes to it last.
  byAccount(world).set(account.id, own)
  return own
}

export function defaultPrinterOf(call: Caller) {
  const { printers, defaultId } = printersOf(call)
  // Undefined when no default is set or its printer has been deleted.
  return printers.find(({ id }) => id === defaultId)
}
