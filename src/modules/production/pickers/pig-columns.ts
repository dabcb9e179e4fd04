import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { statusColumn, type Column } from '@/record-kit'

const earNumber: Column<PigBreeding> = { head: '耳号', text: (pig) => pig.earNumber, width: 1.4 }

export const AGE_COLUMNS: Column<PigBreeding>[] = [
  earNumber,
  { head: '日龄', text: (pig) => pig.dayAge },
  statusColumn,
]

export const STATUS_COLUMNS: Column<PigBreeding>[] = [
  earNumber,
  statusColumn,
  { head: '状态天数', text: (pig) => pig.statusDay ?? 0 },
]
