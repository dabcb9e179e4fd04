import { IncomeExpenditureType } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { SubjectBranch } from '@/network/http/farm-api/production/finance.types'
import { openPopup, readToOpen, showToast } from '@/runtime'
import SubjectSheet from './SubjectSheet.vue'

/**
 * Returns a function that lets the user choose an accounting subject of income or of expenditure. The tree is fetched
 * each time; when that fails, the one fetched before serves.
 */
export function useAccountCategoryTree() {
  let branches: SubjectBranch[] = []

  return async (type: Id, selectedId?: Id) => {
    const tree = await readToOpen(farmApi.financeTree())
    if (!tree) return
    if (tree.isOk) branches = Array.isArray(tree.data) ? tree.data : []
    else if (!branches.length) return void showToast(tree.msg)
    const { Income, Expenditure } = IncomeExpenditureType
    const wanted = sameId(type, Income) ? Income : Expenditure
    const branch = branches.find(({ dataType }) => sameId(dataType, wanted))?.children ?? []
    return openPopup(SubjectSheet, { branch, selectedId })
  }
}
