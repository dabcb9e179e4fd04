import { reactive, ref } from 'vue'
import { orDash, sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PrenatalStrategy, PrenatalTimer } from '@/network/http/farm-api/feeder/strategies.types'
import { pickOne, useRemote, whenFresh } from '@/page-kit'
import { showConfirm, usePage } from '@/runtime'
import { passes, useFeederSave } from '../kit'
import { detailOf, prenatalProblem, storedRation, StrategyMode, templateRation } from './prenatal-rules'
import { useStoredStrategy } from './use-stored-strategy'

const NO_TEMPLATE = { name: '', strategyMode: -1 }

export function usePrenatalEditor() {
  const stored = usePage().handedToEdit<PrenatalStrategy>('data')
  const ration = ref(storedRation(stored ?? NO_TEMPLATE))
  const timers = reactive<PrenatalTimer[]>(Array.isArray(stored?.timers) ? stored.timers : [])
  const deleted: { id: Id }[] = []
  const templates = useRemote(() => farmApi.getFeederTacticsAddPrenatalDefault())

  async function chooseTemplate() {
    if (!(await whenFresh(templates))) return
    const list = templates.data ?? []
    const current = list.find(({ name }) => name === ration.value.name)
    const template = await pickOne({ title: '产前策略', list, label: ({ name }) => name, current })
    // Its amounts may have been changed since it was chosen.
    if (template && template !== current) ration.value = templateRation(template)
  }

  async function chooseAmount() {
    if (!ration.value.offers && !(await whenFresh(templates))) return
    // A stored strategy does not say which template it was made from.
    const fallback = templates.data
      ?.filter(({ strategyMode }) => strategyMode === StrategyMode.OneAmount)
      .at(-1)
    const list = ration.value.offers ?? fallback?.detail ?? []
    const offer = await pickOne({
      title: '系统饲喂量',
      list,
      label: ({ desc = '', feedWeight }) => `${desc}：${orDash(feedWeight)}`,
      current: list.find(({ feedWeight }) => sameId(feedWeight, ration.value.amount)),
    })
    if (offer) ration.value.amount = offer.feedWeight
  }

  async function removeTimer(timer: PrenatalTimer, index: number) {
    const question = `确定要删除饲喂时间${timer.timers} - ${timer.timersEnd}的定时任务吗？`
    if (!(await showConfirm('提示', question, { confirmText: '删除' }))) return
    deleted.push({ id: timer.id })
    timers.splice(index, 1)
  }

  const { isInForce, readAgain } = useStoredStrategy('prenatal', stored?.id)
  const save = useFeederSave({
    ready: async () => passes(prenatalProblem(ration.value, timers)) && readAgain(),
    send() {
      const { name, strategyMode } = ration.value
      const form = { name, strategyMode, detail: detailOf(ration.value), timers: [...timers, ...deleted] }
      return stored
        ? farmApi.doUpdateFeederTacticsAddPrenatalDefault({ ...form, id: stored.id, enable: isInForce() })
        : farmApi.doAddFeederTacticsAddPrenatalDefault({ ...form, enable: false })
    },
  })

  return { isEditing: !!stored, templates, ration, timers, chooseTemplate, chooseAmount, removeTimer, save }
}
