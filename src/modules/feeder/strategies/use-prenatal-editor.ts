import { ref } from 'vue'
import { orDash, sameId } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import type { PrenatalStrategy, PrenatalTimer } from '@/network/http/farm-api/feeder/strategies.types'
import { pickOne, sharedForm, useLeaveGuard, useRemote, whenFresh } from '@/page-kit'
import { showConfirm, usePage } from '@/runtime'
import { passes, useFeederSave } from '../kit'
import {
  detailOf,
  draftOf,
  PRENATAL_PARTS,
  prenatalProblem,
  type Ration,
  StrategyMode,
  templateRation,
} from './prenatal-rules'
import { readStrategy } from './read-strategy'

const NO_TEMPLATE = { name: '', strategyMode: -1, enable: false }

export function usePrenatalEditor() {
  const handed = usePage().handedToEdit<PrenatalStrategy>('data')
  const draft = ref(draftOf(handed ?? NO_TEMPLATE))
  const templates = useRemote(() => farmApi.getFeederTacticsAddPrenatalDefault())

  const swapRation = withChoice<Ration>()

  async function chooseTemplate() {
    if (!(await whenFresh(templates))) return
    const list = templates.data ?? []
    const current = list.find(({ name }) => name === draft.value.name)
    const template = await pickOne({ title: '产前策略', list, label: ({ name }) => name, current })
    // Its amounts may have been changed since it was chosen.
    if (!template || template === current) return
    const { timers, enable, ...ration } = draft.value
    const changed = swapRation(ration.name, ration, template.name)
    draft.value = { ...(changed ?? templateRation(template)), timers, enable }
  }

  async function chooseAmount() {
    if (!draft.value.offers && !(await whenFresh(templates))) return
    // A stored strategy does not say which template it was made from.
    const fallback = templates.data
      ?.filter(({ strategyMode }) => strategyMode === StrategyMode.OneAmount)
      .at(-1)
    const list = draft.value.offers ?? fallback?.detail ?? []
    const offer = await pickOne({
      title: '系统饲喂量',
      list,
      label: ({ desc = '', feedWeight }) => `${desc}：${orDash(feedWeight)}`,
      current: list.find(({ feedWeight }) => sameId(feedWeight, draft.value.amount)),
    })
    if (offer) draft.value.amount = offer.feedWeight
  }

  async function removeTimer(timer: PrenatalTimer, index: number) {
    const question = `确定要删除饲喂时间${timer.timers} - ${timer.timersEnd}的定时任务吗？`
    if (!(await showConfirm('提示', question, { confirmText: '删除' }))) return
    draft.value.timers.splice(index, 1)
  }

  const shared = sharedForm({
    rows: () => [draft.value],
    fill: (strategy: PrenatalStrategy) => (draft.value = draftOf(strategy)),
    parts: PRENATAL_PARTS,
  })
  useLeaveGuard(shared.isEdited)
  const stored = useRemote(() => readStrategy<PrenatalStrategy>('prenatal', handed?.id), {
    immediate: false,
    onData: shared,
  })

  const save = useFeederSave({
    ready: async () =>
      passes(prenatalProblem(draft.value, draft.value.timers)) && (!handed || shared.isCurrent(stored)),
    send() {
      const { name, strategyMode, enable, timers } = draft.value
      // The platform goes on feeding at a time that it isn't told of.
      const deleted = (stored.data?.timers ?? []).filter(
        ({ id }) => !timers.some((timer) => sameId(timer.id, id)),
      )
      const form = {
        name,
        strategyMode,
        enable,
        detail: detailOf(draft.value),
        timers: [...timers, ...deleted.map(({ id }) => ({ id }))],
      }
      return handed
        ? farmApi.doUpdateFeederTacticsAddPrenatalDefault({ ...form, id: handed.id })
        : farmApi.doAddFeederTacticsAddPrenatalDefault(form)
    },
  })

  return { isEditing: !!handed, templates, draft, chooseTemplate, chooseAmount, removeTimer, save }
}
