// Small things that most handlers and seeds need.
import dayjs from 'dayjs'
import { DATE, DATE_TIME } from '@/common/dates'
import { hasValue, sameId } from '@/common/values'
import { refuse } from './handlers'

export const daysAgo = (days: number) => dayjs().subtract(days, 'day').format(DATE)
export const minutesAgo = (minutes: number) => dayjs().subtract(minutes, 'minute').format(DATE_TIME)
export const now = () => minutesAgo(0)

/** The page that `asked` names, by whichever of the servers' paging keys it uses. */
export function slicePage<Row>(
  rows: readonly Row[],
  asked: object,
): { rows: Row[]; page: number; size: number } {
  const { pageNum, pageNumber, page, pageSize, size, limit } = asked as Record<string, unknown>
  const [number, length] = [
    Number(pageNum ?? pageNumber ?? page) || 1,
    Number(pageSize ?? size ?? limit) || 10,
  ]
  return { rows: rows.slice((number - 1) * length, number * length), page: number, size: length }
}

/** A page as the farm platform answers it, under `rows` or under `list`. */
export const pageOfRows = <Row>(rows: readonly Row[], asked: object) => ({
  rows: slicePage(rows, asked).rows,
  total: rows.length,
})
export const pageOfList = <Row>(rows: readonly Row[], asked: object) => ({
  list: slicePage(rows, asked).rows,
  total: rows.length,
})

// Filters: each lets everything through when nothing is asked.
export const is = (value: unknown, asked: unknown) => !hasValue(asked) || sameId(value, asked)
export const isAmong = (value: unknown, asked: unknown) =>
  !hasValue(asked) || !String(asked) || String(asked).split(',').includes(String(value))
export const contains = (text: unknown, asked: unknown) =>
  !hasValue(asked) || String(text ?? '').includes(String(asked))
export const isBetween = (moment: string, from: unknown, to: unknown) =>
  (!from || moment >= String(from).slice(0, moment.length)) &&
  (!to || moment.slice(0, String(to).length) <= String(to))

export function byId<Row extends { id?: unknown }>(
  rows: readonly Row[],
  id: unknown,
  message = '记录不存在',
): Row {
  return rows.find((row) => sameId(row.id, id)) ?? refuse(message)
}

export function removeById<Row extends { id?: unknown }>(rows: Row[], id: unknown): Row {
  const row = byId(rows, id)
  rows.splice(rows.indexOf(row), 1)
  return row
}

/** Removes a record for the user who made it, and refuses anyone else. */
export function removeOwn(rows: { id?: unknown; createBy?: unknown }[], id: unknown, userId: number) {
  if (!sameId(byId(rows, id).createBy, userId)) refuse('只能删除自己创建的记录')
  removeById(rows, id)
}

/** The latest day first, and within a day the record made last. */
export const newestFirst = <Row>(rows: readonly Row[], dayOf: (row: Row) => string) =>
  [...rows].reverse().sort((a, b) => dayOf(b).localeCompare(dayOf(a)))

/** Rounds to two decimals. */
export const toCents = (amount: number) => Number(amount.toFixed(2))

export const times = <Row>(count: number, make: (index: number) => Row) =>
  Array.from({ length: count }, (_, index) => make(index))

/** The entry at `index`, going round the list: seeds vary without being random. */
export const cycle = <Entry>(entries: readonly Entry[], index: number) =>
  entries[index % entries.length] as Entry

/** Stands in for a page of some web site. */
export const notice = (title: string, text: string) =>
  new Response(
    `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
    <body style="font: 15px/1.8 sans-serif; margin: 24px; color: #444"><h2 style="text-align: center">${title}</h2><p>${text}</p>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  )

export const svg = (markup: string) => new Response(markup, { headers: { 'content-type': 'image/svg+xml' } })
