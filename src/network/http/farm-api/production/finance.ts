import { deleteAt, get, post, put, reading } from '../operations'
import type { Page, Paging, Period } from '../types'
import type {
  Composition,
  FiguresQuery,
  FinanceEntry,
  FinanceForm,
  FinanceQuery,
  FinanceWeek,
  Memorandum,
  MemorandumForm,
  MonthProfit,
  SubjectBranch,
  YearProfit,
} from './finance.types'

export default {
  /** Page of the weeks that have entries. */
  getGeneralFinancial: get<Page<FinanceWeek>, FinanceQuery>('/api/general_financial_data/page-out'),
  /** Page of one week's entries. The week goes back as it came, with the filter on top. */
  getGeneralFinancialPageIn: reading.post<Page<FinanceEntry>, FinanceWeek & FinanceQuery>(
    '/api/general_financial_data/page-in',
  ),
  /** Save an income or expenditure entry. */
  doAddFinancialData: post<unknown, FinanceForm>('/api/general_financial_data/add'),
  /** Delete an entry. */
  doDelFinancialData: deleteAt('/api/general_financial_data/delete/'),
  /**
   * Account categories as a tree: the entry with `dataType` 0 holds the income categories, the entry with
   * `dataType` 1 the expenditure categories.
   */
  financeTree: get<SubjectBranch[]>('/api/financial_base_config/select_list'),
  /** Expenditure by category of a month. */
  getStatisticsMonthExpenditure: get<Composition, FiguresQuery>(
    '/api/general_financial_data/statistics/month/expenditure',
  ),
  /** Income by category of a month. */
  getStatisticsMonthIncome: get<Composition, FiguresQuery>(
    '/api/general_financial_data/statistics/month/income',
  ),
  /** Profit figures of a month. */
  getStatisticsMonthProfits: get<MonthProfit, FiguresQuery>(
    '/api/general_financial_data/statistics/month/profits',
  ),
  /** Expenditure by category of a year. */
  getStatisticsYearExpenditure: get<Composition, FiguresQuery>(
    '/api/general_financial_data/statistics/year/expenditure',
  ),
  /** Income by category of a year. */
  getStatisticsYearIncome: get<Composition, FiguresQuery>(
    '/api/general_financial_data/statistics/year/income',
  ),
  /** Profit figures of a year. */
  getStatisticsYearProfits: get<YearProfit, FiguresQuery>(
    '/api/general_financial_data/statistics/year/profits',
  ),
  /** Page of memos. */
  getMemorandum: get<Page<Memorandum>, Paging & Period>('/api/memorandum/list'),
  /** Save a memo. */
  doMemorandumAdd: post<unknown, MemorandumForm>('/api/memorandum/add'),
  /** Change a memo. */
  doMemorandumUpdate: put<unknown, MemorandumForm>('/api/memorandum/update'),
  /** Delete a memo. */
  doMemorandumDel: deleteAt('/api/memorandum/delete/'),
}
