import { reactive } from 'vue'
import { isRecord, sameId, type Id } from '@/common/values'
import type { Picker } from '@/page-kit'
import { usePage, type QueryInput } from '@/runtime'

export interface PigIds {
  id?: Id | null
  pigBreedingId?: Id | null
}

export interface PigRow extends PigIds {
  earNumber: string
}

/** A pig's own record names it by `id`; a row about it, by `pigBreedingId`. */
export const pigIdOf = ({ id, pigBreedingId }: PigIds) => pigBreedingId ?? id ?? undefined

/** The rows for a picker's answer, in its order. A pig that already has a row keeps it, with all that was entered. */
const mergeRows = <Pig extends PigRow, Row extends PigRow>(
  rows: readonly Row[],
  answer: readonly Pig[],
  toRow: (pig: Pig) => Row,
) => answer.map((pig) => rows.find((row) => sameId(pigIdOf(row), pigIdOf(pig))) ?? toRow(pig))

export interface BatchOptions<Pig, Row> {
  /** Opened by "选猪" with `query` and the present rows as `selected`. */
  picker: Picker<Pig[]>
  query?: QueryInput | (() => QueryInput)
  toRow(pig: Pig): Row
  /** For a pig that joins through "选猪". @default toRow */
  toAddedRow?(pig: Pig): Row
}

export interface Batch<Row> {
  rows: Row[]
  choose(): Promise<void>
  remove(row: Row): void
}

/** The pigs of a batch form, starting with those in the page's `selectVal`. */
export function useBatch<Pig extends PigRow, Row extends PigRow>({
  picker,
  query,
  toRow,
  toAddedRow = toRow,
}: BatchOptions<Pig, Row>): Batch<Row> {
  const given = usePage().json<Pig[]>('selectVal')
  const batch = reactive({
    rows: Array.isArray(given) ? given.filter(isRecord).map(toRow) : [],
    async choose() {
      const answer = await picker.open({
        ...(typeof query === 'function' ? query() : query),
        selected: batch.rows,
      })
      if (answer) batch.rows = mergeRows(batch.rows, answer, toAddedRow)
    },
    remove(row: Row) {
      batch.rows = batch.rows.filter((other) => other !== row)
    },
  }) as Batch<Row>
  return batch
}
