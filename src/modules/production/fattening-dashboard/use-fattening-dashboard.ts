import dayjs from 'dayjs'
import { computed, reactive, ref, watch } from 'vue'
import type { Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import { rowsOf, useRemote, useToday, type LoadStatus } from '@/page-kit'
import { comparedPeriods, lastSevenDays, lastSixMonths, periodSoFar, wholePeriod } from '../dashboard/periods'
import { useBlock } from '../dashboard/use-block'
import type { LossKind } from './figures'

const ALL_HOUSES = '' as Id

const TODAY = { text: '今日', dates: () => periodSoFar('day'), compared: () => comparedPeriods('day') }
const THIS_MONTH = {
  text: '本月',
  dates: () => periodSoFar('month'),
  compared: () => comparedPeriods('month'),
}

export const PERIODS = [TODAY, THIS_MONTH]
export const SALES_PERIODS = [...PERIODS, { text: '累计', dates: () => ({ startTime: '', endTime: '' }) }]
export const DUE_PERIODS = [
  THIS_MONTH,
  { text: '下月', dates: () => wholePeriod('month', dayjs().add(1, 'month')) },
]

/** The eight blocks, each loading for itself, under one page state. */
export function useFatteningDashboard() {
  const houseList = useRemote(() => farmApi.getHouseList({ size: 999999 }))
  const houses = computed(() =>
    houseList.data
      ? [
          { text: '全部栋舍', value: ALL_HOUSES },
          ...rowsOf(houseList.data).map(({ id, name }) => ({ text: name, value: id })),
        ]
      : [],
  )

  const blocks = {
    warnings: useBlock({}, () => farmApi.getSevenDayWarning(lastSevenDays())),
    stock: useBlock({ house: ALL_HOUSES }, ({ house }) => farmApi.getPigStock({ pigHouseIds: house })),
    added: useBlock({ period: TODAY }, ({ period }) => farmApi.getPigAdd(period.compared())),
    sales: useBlock({ period: SALES_PERIODS[0]! }, ({ period }) => farmApi.getOutCol(period.dates())),
    due: useBlock({ period: DUE_PERIODS[0]! }, ({ period }) => farmApi.getWaitOutCol(period.dates())),
    losses: useBlock({ period: TODAY, house: ALL_HOUSES }, ({ period, house }) =>
      farmApi.getDead({ pigHouseId: house, ...period.dates() }),
    ),
    salesHistory: useBlock({}, () => farmApi.getHistoryOutCol(lastSixMonths())),
    lossHistory: useBlock({ house: ALL_HOUSES }, ({ house }) =>
      farmApi.getHistoryDead({ pigHouseId: house, ...lastSixMonths() }),
    ),
  }
  const lossKind = ref<LossKind>('all')

  /** For what the user asks for: every choice returns to its first, except the houses of the two loss blocks. */
  function onLoadData() {
    const { losses, lossHistory, ...others } = blocks
    lossKind.value = 'all'
    return Promise.all([
      ...Object.values(others).map((block) => block.reset()),
      losses.reset({ period: TODAY }),
      lossHistory.reset({}),
    ])
  }

  // A block that failed would show zeros, which read as real figures: one failure covers them all.
  const remotes = Object.values(blocks).map(({ remote }) => remote)
  const reload = () => Promise.all(remotes.map((remote) => remote.reload()))
  const failed = computed(() =>
    remotes.find(({ status }) => status === 'error' || status === 'network-error'),
  )
  const status = computed((): LoadStatus => {
    if (failed.value) return failed.value.status
    // The top two blocks open the page; a slow one further down fills in later.
    const leading = [blocks.warnings.remote, blocks.stock.remote]
    if (leading.some(({ data }) => data)) return 'content'
    return leading.some(({ status }) => status === 'loading') ? 'loading' : 'empty'
  })
  const source = reactive({
    status,
    message: computed(() => failed.value?.message ?? ''),
    outdated: computed(() => remotes.some(({ outdated }) => outdated)),
    busy: computed(() => remotes.some(({ busy }) => busy)),
    reload,
    refresh: onLoadData,
  })

  void onLoadData()
  watch(useToday(), reload)
  return { ...blocks, houses, lossKind, source, onLoadData, reload }
}
