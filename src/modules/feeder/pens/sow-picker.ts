import { lookUp, pigStatus } from '@/common/code-tables'
import { PALETTE } from '@/common/palette'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { ChosenSow, FirmSow } from '@/network/http/farm-api/feeder/hosts.types'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { asPageAndSize, definePicker, rowsOf, type Shown } from '@/page-kit'
import { Phase } from '../kit'

export const sowPicker = definePicker<ChosenSow>(
  '/feeder/pages/brith-host-status/ear-number-list',
  'chooseEarNumber',
)

export interface SowRow {
  id: ChosenSow['id']
  cells: { text: Shown; color?: string }[]
  /** The picker's answer, given her farrowing data. */
  answer(farrowing: Partial<ChosenSow>): ChosenSow
}

interface SowSource {
  header: string[]
  load(paging: Paging, keyword: string): Promise<FarmResult<Page<SowRow>>>
}

const FIRM_PREGNANT = '502979'
const FIRM_COLORS = { 哺乳: PALETTE.sky, 怀孕: PALETTE.yellow }

const herdRow = (sow: PigBreeding): SowRow => ({
  id: sow.id,
  cells: [
    { text: sow.earNumber },
    { text: lookUp(pigStatus, sow.pigStatus)?.name ?? '未知' },
    { text: sow.statusDay },
  ],
  answer: (farrowing) => ({ id: sow.id, earNumber: sow.earNumber, ...farrowing, pigStatus: sow.pigStatus }),
})

const firmRow = (sow: FirmSow): SowRow => ({
  id: sow.id,
  cells: [
    { text: sow.individualNumber },
    { text: sow.earNumber },
    { text: sow.status, color: lookUp(FIRM_COLORS, sow.status) },
    { text: sow.parity },
  ],
  answer: ({ stage }) => ({
    ...sow,
    stage,
    pigStatus: sameId(sow.statusId, FIRM_PREGNANT) ? Phase.Prenatal : Phase.Postpartum,
  }),
})

export const herdSows: SowSource = {
  header: ['耳号', '状态', '状态天数'],
  async load(paging, earNumber) {
    const result = await farmApi.getChosePigList({ earNumber, ...asPageAndSize(paging) })
    return { ...result, data: { list: rowsOf(result.data).map(herdRow), total: result.data?.total } }
  },
}

/** The customer firm's list comes whole. */
export const firmSows: SowSource = {
  header: ['个体号', '耳号', '状态', '胎次'],
  async load(_paging, keyword) {
    const result = await farmApi.getFeederFieldDetailChosePigList({ keyword })
    return { ...result, data: { list: rowsOf(result.data).map(firmRow) } }
  },
}
