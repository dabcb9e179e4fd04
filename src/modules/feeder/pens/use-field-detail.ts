import { computed, ref } from 'vue'
import { PigStatus } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import type { DayProgress, FeederFieldDetail } from '@/network/http/farm-api/feeder/hosts.types'
import { sharedForm, submit, useAction, useLeaveGuard, useRemote, useSave } from '@/page-kit'
import { showConfirm, showNotice, showToast, usePage } from '@/runtime'
import { hostState, passes, Phase, phaseName, standbyRefusal } from '../kit'
import { weightProblem } from './pen-rules'
import { sowPicker } from './sow-picker'

interface PenForm extends FeederFieldDetail {
  /** A sow just chosen from the herd carries her breeding state in place of a phase. */
  isChosenCarrying?: boolean
}

const SOW: (keyof PenForm)[] = [
  'pigBreedId',
  'earNumber',
  'backFat',
  'stage',
  'pigStatus',
  'parity',
  'statusTime',
  'isChosenCarrying',
]
const progressOf = ({ targetFeed, todayActualFeed, targetWater, todayActualWater }: DayProgress) => ({
  targetFeed,
  todayActualFeed,
  targetWater,
  todayActualWater,
})

/** A pen's record while it is edited. Nothing but an unbinding is sent before `save`. */
export function useFieldDetail() {
  const { columnId = '', deviceId = '', hostDeviceNo = '', pigHouseId = '', status } = usePage().query
  const field = ref<PenForm>({ deviceNo: '' })

  const shared = sharedForm({
    rows: () => [field.value],
    fill: (record: FeederFieldDetail) => (field.value = { ...record }),
    parts: [
      { name: '单页校准重量', fields: ['singleSheetFeedWeight'] },
      { name: '猪只耳号', fields: SOW, by: ['pigBreedId'], text: ({ earNumber }) => earNumber ?? undefined },
      { name: '采食预警', fields: ['alertFeedAmount'] },
    ],
  })
  const source = useRemote(() => farmApi.getFeederFieldDetail({ columnId, deviceId }), { onData: shared })
  const hasSow = computed(() => source.status === 'content' && !!field.value.pigBreedId)
  const stage = computed(() => {
    const { pigStatus, stage: days, isChosenCarrying } = field.value
    return phaseName(isChosenCarrying ? Phase.Prenatal : pigStatus) + (hasValue(days) ? `${days}天` : '')
  })

  const swapProgress = withChoice<DayProgress>()

  async function chooseSow() {
    const refusal = hostState(status) && standbyRefusal(status)
    if (refusal) return showNotice('提示', refusal)
    const sow = await sowPicker.open()
    if (!sow || sameId(sow.id, field.value.pigBreedId)) return
    const { id, earNumber = '', backFat = '', stage = '', pigStatus = '', parity = '', statusTime = '' } = sow
    const isChosenCarrying = [PigStatus.Mated, PigStatus.Pregnant].some((state) => sameId(state, pigStatus))
    const chosen = { pigBreedId: id, earNumber, backFat, stage, pigStatus, parity, statusTime }
    // Nothing is known of a sow just chosen. She must not be fed what was meant for the last.
    const progress = swapProgress(field.value.pigBreedId, progressOf(field.value), id) ?? {}
    Object.assign(field.value, chosen, { isChosenCarrying }, progressOf(progress))
  }

  const unbindSow = useAction(async () => {
    // The sow on the page may be an unsaved choice, who still stands at another feeder.
    const { pigBreedId: pigId, earNumber } = source.data ?? {}
    const about = pigId ? earNumber : field.value.earNumber
    if (!(await showConfirm('提示', '确定解绑当前猪只？', { about }))) return
    if (pigId) {
      if (!(await shared.isCurrent(source))) return
      const sow = { columnId, deviceId, pigId }
      if (!(await submit(() => farmApi.doUnbindFeederFieldDetailChosePigParturition(sow), '解绑中'))) return
      showToast('操作成功！')
    }
    // Should the record not come now, the next save must not bind her again.
    field.value.pigBreedId = ''
    // It is the feeder's, whichever sow comes next.
    const { singleSheetFeedWeight } = field.value
    shared.restart()
    await source.reload()
    Object.assign(field.value, { singleSheetFeedWeight })
  })

  const save = useSave({
    ready: async () => passes(weightProblem(field.value.singleSheetFeedWeight)) && shared.isCurrent(source),
    send() {
      const { isChosenCarrying, ...record } = field.value
      return farmApi.doSaveFeederFieldDetailChosePigParturition({ hostDeviceNo, pigHouseId, ...record })
    },
    success: { toast: '操作成功！' },
    failure: 'toast',
  })

  // Choosing a sow is answered with "操作成功！", though only saving binds her.
  useLeaveGuard(shared.isEdited)

  return { source, field, hasSow, stage, chooseSow, unbindSow, save }
}
