import { computed, ref, watch } from 'vue'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { StrategyDeviceRow } from '@/network/http/farm-api/feeder/hosts.types'
import {
  asPageAndSize,
  submitOrNotice,
  useAction,
  usePagedList,
  useRemote,
  useSelection,
  useTickGuard,
  whenReadAgain,
} from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import { Phase, phaseName } from '../kit'

/** The host's feeders whose sows are in one phase, and that phase's strategies. */
export function useStrategySwitch() {
  const { hostDeviceNo = '' } = usePage().query
  const phase = ref<number>(Phase.Prenatal)
  const position = ref('')
  let searched = ''
  const isChoosing = ref(false)
  /** It stays chosen from one opening to the next. */
  const chosenLabel = ref<string>()

  const list = usePagedList(
    (paging, filter) => farmApi.getStrategyList({ ...asPageAndSize(paging), hostDeviceNo, ...filter }),
    {
      filter: () => ({ position: searched, pigStatus: phase.value }),
    },
  )
  const selection = useSelection(
    () => list.rows,
    ({ deviceNo }) => deviceNo,
  )
  watch(() => list.openings, selection.clear)
  useTickGuard(selection.ids)

  const prenatal = useRemote(() => farmApi.getPrenatalList())
  const postpartum = useRemote(() => farmApi.getPostpartumList())
  const dictionary = () => (phase.value === Phase.Prenatal ? prenatal : postpartum)
  const strategies = computed(() => dictionary().data?.data ?? [])
  function search() {
    searched = position.value
    return list.restart()
  }
  watch(phase, () => Promise.all([search(), dictionary().reload()]))

  function stateOf({ pigStatus, feedStrategy }: StrategyDeviceRow) {
    const strategy = strategies.value.find(({ dictValue }) => sameId(dictValue, feedStrategy))
    return [phaseName(pigStatus), strategy?.dictLabel].filter(Boolean).join('、')
  }

  const chosenSows = () => selection.rows().map(({ deviceNo, earNumber }) => ({ deviceNo, earNumber }))
  /** Taken when the dialog opens, which says how many there are. */
  const offered = ref(chosenSows())
  function offer() {
    offered.value = chosenSows()
    isChoosing.value = selection.insist('请选择栏位')
  }

  const assign = useAction(async () => {
    const strategy = strategies.value.find(({ dictLabel }) => dictLabel === chosenLabel.value)
    if (!strategy) return showToast(`请选择${phaseName(phase.value)}策略`)
    // A sow may have farrowed or left meanwhile, and the list then has another or none at her feeder.
    if (!(await whenReadAgain(list))) return
    if (JSON.stringify(chosenSows()) !== JSON.stringify(offered.value)) {
      isChoosing.value = false
      return showToast('内容已更新，请重新选择栏位')
    }
    const deviceNos = offered.value.map(({ deviceNo }) => deviceNo)
    const choice = { deviceNos, feedStrategy: strategy.dictValue }
    if (!(await submitOrNotice(() => farmApi.chooseStrategy(choice)))) return
    isChoosing.value = false
    selection.clear()
    void list.restart()
  })

  return {
    phase,
    position,
    search,
    list,
    selection,
    strategies,
    stateOf,
    isChoosing,
    offered,
    chosenLabel,
    offer,
    assign,
  }
}
