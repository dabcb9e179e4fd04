import { changesText, layOver, type Changes, type Part } from '@/common/lay-over'
import { deepCopy, sameId, type Id } from '@/common/values'
import { showNotice, writeRefused } from '@/runtime'
import { whenReadAgain } from './fresh'
import { untilEdited } from './until-edited'
import type { Remote } from './use-remote'

interface SharedForm<Data, Row> {
  /** What the user edits: one record, or several that are told apart by their ids. */
  rows: () => Row[]
  fill: (data: Data) => void
  /** What the user judges by. Everything else follows the record untold, unless he has changed it. */
  parts: Part<Row>[]
  /** How the user knows one of several records. He may also add some to the array that `rows` gives, or remove them. */
  nameOf?: (row: Row) => string
}

/**
 * A form that sends the whole of a record on which others work too. It takes in what is read as `untilEdited` does, and
 * before it is sent, it reads the record again and lays what the user has typed over that:
 *
 *     const shared = sharedForm({ rows: () => [person.value], fill, parts })
 *     const source = useRemote(load, { onData: shared })
 *     const save = useSave({ ready: () => shared.isCurrent(source), … })
 */
export function sharedForm<Data, Row extends object>({ rows, fill, parts, nameOf }: SharedForm<Data, Row>) {
  /** The form as the record alone has filled it. */
  let shown = deepCopy(rows())
  let isChecking = false
  const take = untilEdited<Data>(rows, (data) => {
    fill(data)
    shown = deepCopy(rows())
  })

  /** Whether the form may be sent. If not, the user has been told why: the read has failed, or others have changed this. */
  async function isCurrent(source: Remote<Data>): Promise<boolean> {
    isChecking = true
    const isRead = await whenReadAgain(source).finally(() => (isChecking = false))
    if (!isRead || !source.data) return false
    const [before, typed] = [shown, deepCopy(rows())]
    take.restart()
    take(source.data)
    const text = changesText('记录', layOverRows(before, typed))
    if (!text) return true
    writeRefused.emit()
    await showNotice('提示', text)
    return false
  }

  function layOverRows(before: Row[], typed: Row[]): Changes {
    const isSame = (one: Row) => (other: Row) => !nameOf || sameId(idOf(one), idOf(other))
    const nameIn = (row: Row) => (nameOf ? `“${nameOf(row)}”` : '')
    const missingIn = (others: Row[]) => (row: Row) => (others.some(isSame(row)) ? [] : nameIn(row))
    const isRemoved = (row: Row) => before.some(isSame(row)) && !typed.some(isSame(row))
    const left = before.filter((row) => !isRemoved(row))
    const news = [...left.flatMap(missingIn(shown)), ...shown.flatMap(missingIn(before))]
    // What the user has added has no id yet.
    const added = nameOf ? typed.filter((row) => !idOf(row)) : []
    const form = rows()
    form.splice(0, form.length, ...form.filter((row) => !isRemoved(row)), ...added)
    const clashes: string[] = []
    for (const now of rows()) {
      const [old, own] = [before.find(isSame(now)), typed.find(isSame(now))]
      if (!old || !own) continue
      const { row, ...changes } = layOver(parts, { shown: old, typed: own, now }, undefined, JSON.stringify)
      Object.assign(now, row)
      news.push(...changes.news.map((part) => nameIn(now) + part))
      clashes.push(...changes.clashes.map((part) => nameIn(now) + part))
    }
    return { news, clashes }
  }

  /** What the form holds has been saved or dropped: the next reading takes its place, unless it is edited until then. */
  function restart() {
    take.restart()
    shown = deepCopy(rows())
  }

  return Object.assign((data: Data) => void (isChecking || take(data)), {
    restart,
    isCurrent,
    isEdited: take.isEdited,
  })
}

const idOf = (row: { id?: Id | null }) => row.id
