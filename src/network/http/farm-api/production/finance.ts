import { deleteAt, get, post, put } from '../operations'

export default {
  /**
   * Page of expenditure entries. Sends `pageNum`, `pageSize`, `incomeExpenditureType`,
   * `incomeExpenditureTypeStatus`, `isZero`, `startTime`, `endTime`.
   */
  getGeneralFinancial: get('/api/general_financial_data/page-out'),
  /** Page of income entries. Sends the same filters. */
  getGeneralFinancialPageIn: post('/api/general_financial_data/page-in'),
  /**
   * Save an income or expenditure entry. Sends `incomeExpenditureType`, `incomeExpenditureTypeStatus`,
   * `financialBaseConfigId`, `dataType`, `typeDetail`, `productName`, `number`, `numberWeight`, `unit`,
   * `unitPrice`, `totalPrices`, `realTransactionAmount`, `occurTime`, `operatorId`, `remark`.
   */
  doAddFinancialData: post('/api/general_financial_data/add'),
  /** Delete an entry. */
  doDelFinancialData: deleteAt('/api/general_financial_data/delete/'),
  /**
   * Account categories as a tree: the entry with `dataType` 0 holds the income categories, the entry with
   * `dataType` 1 the expenditure categories.
   */
  financeTree: get('/api/financial_base_config/select_list'),
  /** Expenditure by category of a month. Sends `date`, `status`. */
  getStatisticsMonthExpenditure: get('/api/general_financial_data/statistics/month/expenditure'),
  /** Income by category of a month. Sends `date`, `status`. */
  getStatisticsMonthIncome: get('/api/general_financial_data/statistics/month/income'),
  /** Profit figures of a month. Sends `date`, `status`. */
  getStatisticsMonthProfits: get('/api/general_financial_data/statistics/month/profits'),
  /** Expenditure by category of a year. Sends `date`, `status`. */
  getStatisticsYearExpenditure: get('/api/general_financial_data/statistics/year/expenditure'),
  /** Income by category of a year. Sends `date`, `status`. */
  getStatisticsYearIncome: get('/api/general_financial_data/statistics/year/income'),
  /** Profit figures of a year. Sends `date`, `status`. */
  getStatisticsYearProfits: get('/api/general_financial_data/statistics/year/profits'),
  /** Page of memos. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getMemorandum: get('/api/memorandum/list'),
  /** Save a memo. Sends `recordDate`, `content`, `fileList`. */
  doMemorandumAdd: post('/api/memorandum/add'),
  /** Change a memo. Sends the memo with `id`, `recordDate`, `content`, `fileList`. */
  doMemorandumUpdate: put('/api/memorandum/update'),
  /** Delete a memo. */
  doMemorandumDel: deleteAt('/api/memorandum/delete/'),
}
