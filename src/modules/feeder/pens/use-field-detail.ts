import { computed, ref } from 'vue'
import { PigStatus } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { DayProgress, FeederFieldDetail } from '@/network/http/farm-api/feeder/hosts.types'
import { submit, untilEdited, useAction, useRemote, useSave, whenFresh } from '@/page-kit'
import { showConfirm, showNotice, showToast, usePage } from '@/runtime'
import { hostState, passes, Phase, phaseName, standbyRefusal } from '../kit'
import { weightProblem } from './pen-rules'
import { sowPicker } from './sow-picker'

/** A pen's record while it is edited. Nothing but an unbinding is sent before `save`. */
export function useFieldDetail() {
  const { columnId = '', deviceId = '', hostDeviceNo = '', pigHouseId = '', status } = usePage().query
  const field = ref<FeederFieldDetail>({ deviceNo: '' })
  /** Apart from the record: a correction of the targets is shown, and not sent. */
  const progress = ref<DayProgress>({})
  /** A sow just chosen from the herd carries her breeding state in place of a phase. */
  const isChosenCarrying = ref(false)

  const fill = untilEdited<FeederFieldDetail & DayProgress>(
    () => field.value,
    (record) => {
      field.value = { ...record }
      progress.value = { ...record }
      isChosenCarrying.value = false
    },
  )
  const source = useRemote(() => farmApi.getFeederFieldDetail({ columnId, deviceId }), { onData: fill })
  const hasSow = computed(() => source.status === 'content' && !!field.value.pigBreedId)
  const stage = computed(() => {
    const { pigStatus, stage: days } = field.value
    return (
      phaseName(isChosenCarrying.value ? Phase.Prenatal : pigStatus) + (hasValue(days) ? `${days}天` : '')
    )
  })

  async function chooseSow() {
    const refusal = hostState(status) && standbyRefusal(status)
    if (refusal) return showNotice('提示', refusal)
    const sow = await sowPicker.open()
    if (!sow) return
    const { id, earNumber = '', backFat = '', stage = '', pigStatus = '', parity = '', statusTime = '' } = sow
    Object.assign(field.value, { pigBreedId: id, earNumber, backFat, stage, pigStatus, parity, statusTime })
    progress.value = {}
    isChosenCarrying.value = [PigStatus.Mated, PigStatus.Pregnant].some((state) => sameId(state, pigStatus))
  }

  const unbindSow = useAction(async () => {
    if (!(await showConfirm('提示', '确定解绑当前猪只？', { about: field.value.earNumber }))) return
    // The sow on the page may be an unsaved choice, who still stands at another feeder.
    const pigId = source.data?.pigBreedId
    if (pigId) {
      const sow = { columnId, deviceId, pigId }
      if (!(await submit(() => farmApi.doUnbindFeederFieldDetailChosePigParturition(sow), '解绑中'))) return
      showToast('操作成功！')
    }
    // Should the record not come now, the next save must not bind her again.
    field.value.pigBreedId = ''
    fill.restart()
    await source.reload()
  })

  const save = useSave({
    ready: async () => passes(weightProblem(field.value.singleSheetFeedWeight)) && whenFresh(source),
    send: () =>
      farmApi.doSaveFeederFieldDetailChosePigParturition({ hostDeviceNo, pigHouseId, ...field.value }),
    success: { toast: '操作成功！' },
    failure: 'toast',
  })

  return { source, field, progress, hasSow, stage, chooseSow, unbindSow, save }
}
