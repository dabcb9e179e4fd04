import { IncomeExpenditureType, Settlement } from '@/common/farm-codes'
import { sameId } from '@/common/values'

export const TYPE_DICTIONARY = 'financial_income_expenditure_type'

export const SETTLEMENTS = [
  { label: '已结算', value: Settlement.Settled },
  { label: '结算中', value: Settlement.Settling },
  { label: '未结算', value: Settlement.Unsettled },
]

// The subjects, by their `type`, whose entries name a product, have a quantity and a unit price, or count heads.
const NAMED = [6, 7, 8]
const MEASURED = [1, 2, 3, 6, 7, 8, 15]
const PIGS_SOLD = [1, 2, 3, 15, 24, 25, 26, 27]
const PIGS_BOUGHT = [29, 30, 31, 32]

export const DETAILS = ['productName', 'numberWeight', 'unitPrice', 'number'] as const

/** Which of the `DETAILS` an entry has. */
export function detailsOf(
  subjectType: unknown,
  entryType?: unknown,
): Record<(typeof DETAILS)[number], boolean> {
  const among = (codes: number[]) => codes.includes(Number(subjectType))
  return {
    productName: among(NAMED),
    numberWeight: among(MEASURED),
    unitPrice: among(MEASURED),
    number: among(sameId(entryType, IncomeExpenditureType.Income) ? PIGS_SOLD : PIGS_BOUGHT),
  }
}
