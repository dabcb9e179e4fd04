import { IncomeExpenditureType } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { SubjectBranch } from '@/network/http/farm-api/production/finance.types'
import { useLatest } from '@/page-kit'
import { openPopup, usePage } from '@/runtime'
import SubjectSheet from './SubjectSheet.vue'

/**
 * Returns a function that lets the user choose an accounting subject of income or of expenditure. The tree is fetched
 * each time; when that fails, the one fetched before serves.
 */
export function useAccountCategoryTree() {
  const page = usePage()
  const nextTurn = useLatest()
  let branches: SubjectBranch[] = []

  return async (type: Id, selectedId?: Id) => {
    const isCurrent = nextTurn()
    const { isOk, data } = await farmApi.financeTree()
    if (isOk) branches = Array.isArray(data) ? data : []
    if (!isCurrent() || !page.isTop.value) return
    const { Income, Expenditure } = IncomeExpenditureType
    const wanted = sameId(type, Income) ? Income : Expenditure
    const branch = branches.find(({ dataType }) => sameId(dataType, wanted))?.children ?? []
    return openPopup(SubjectSheet, { branch, selectedId })
  }
}
