import { deepCopy, isRecord, orDash } from './values'

/** What belongs together in a record that several people work on. */
export interface Part<Row> {
  name: string
  /** They change together: no order may name one truck's plate and another's driver. */
  fields: (keyof Row)[]
  /** The fields that tell one version from another. @default all */
  by?: (keyof Row)[]
  /** What the part says, for whoever has to choose between two versions. */
  text?(row: Row): string | undefined
  /** It changes by itself all the time, as a stock does. Only a user who has typed another one is told. */
  isLive?: boolean
}

/** What others have changed, by name; and what both they and the user have, with what it says now. */
export interface Changes {
  news: string[]
  clashes: string[]
}

const contentOf = (value: unknown): string =>
  typeof value === 'object' && value ? Object.values(value).map(contentOf).join() : orDash(value)

/**
 * Servers may word the same thing anew: nothing as empty text, a number as text, a list in another order. Records in a
 * list go by their ids, or where they have none by all that they hold.
 */
const plainEssence = (value: unknown) =>
  Array.isArray(value)
    ? value
        .map((entry: unknown) => String(isRecord(entry) ? (entry.id ?? contentOf(entry)) : entry))
        .sort()
        .join()
    : orDash(value)

/**
 * What the user has changed of the record that he was `shown`, laid over the record as it stands `now`. Where somebody
 * else has changed the same, the user's own version stays, and `clashes` names the other. `typedEssenceOf` tells what
 * the user has changed.
 */
export function layOver<Row extends object>(
  parts: Part<Row>[],
  { shown, typed, now: answer }: Record<'shown' | 'typed' | 'now', Row>,
  essenceOf: (value: Row[keyof Row]) => unknown = plainEssence,
  typedEssenceOf = essenceOf,
): Changes & { row: Row } {
  // What an answer leaves out has not changed: some lists say less than the record.
  const now = { ...shown, ...deepCopy(answer) }
  const row = { ...now }
  const changes: Changes = { news: [], clashes: [] }
  const named = parts.flatMap(({ fields }) => fields)
  // One that the user has emptied may be missing from what he has typed.
  const others = (Object.keys({ ...shown, ...typed }) as (keyof Row)[]).filter(
    (field) => !named.includes(field),
  )
  // They may hold anything, and `essenceOf` knows only the parts.
  for (const field of others)
    if (JSON.stringify(shown[field]) !== JSON.stringify(typed[field])) row[field] = typed[field]

  for (const { name, fields, by = fields, text, isLive } of parts) {
    const isSame = (one: Row, other: Row, essence = essenceOf) =>
      by.every((field) => essence(one[field]) === essence(other[field]))
    const isTyped = !isSame(shown, typed, typedEssenceOf)
    if (isTyped) for (const field of fields) row[field] = typed[field]
    // Of records that he has edited in place, others may have done the same.
    const essence = isTyped && isSame(shown, typed) ? contentOf : essenceOf
    if (isSame(shown, now, essence) || isSame(typed, now, essence)) continue
    const said = now[by[0]!]
    const saidNow = text ? text(now) : Array.isArray(said) ? `${said.length}个` : said
    if (isTyped) changes.clashes.push(`${name}（${orDash(saidNow)}）`)
    else if (!isLive) changes.news.push(name)
  }
  return { row, ...changes }
}

/** Tells the user what others have changed in a `record` meanwhile; nothing if they have not. */
export function changesText(record: string, { news, clashes }: Changes): string | undefined {
  if (!news.length && !clashes.length) return
  return [
    news.length && `${record}内容已更新：${news.join('、')}。`,
    clashes.length && `已保留您填写的内容，但${record}中已改为：${clashes.join('、')}。`,
    `${news.length ? '已显示最新内容，' : ''}请核对后再操作。`,
  ]
    .filter(Boolean)
    .join('')
}
