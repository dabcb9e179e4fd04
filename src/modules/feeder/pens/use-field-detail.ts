import { computed, ref } from 'vue'
import { PigStatus } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import { farmApi } from '@/network/http/farm-api'
import type { DayProgress, FeederFieldDetail } from '@/network/http/farm-api/feeder/hosts.types'
import { sharedForm, submit, useAction, useLeaveGuard, useRemote, useSave } from '@/page-kit'
import { showConfirm, showNotice, showToast, usePage } from '@/runtime'
import { hostState, passes, Phase, phaseName, standbyRefusal } from '../kit'
import { readFeeder } from '../slaves/read-feeder'
import { weightProblem } from './pen-rules'
import { sowPicker } from './sow-picker'

interface PenForm extends FeederFieldDetail {
  /** Of the sow in the record. Nothing is known of one just chosen, unless her targets have been corrected. */
  progress: DayProgress
  /** A sow just chosen from the herd carries her breeding state in place of a phase. */
  isChosenCarrying?: boolean
}

const targets = ['targetFeed', 'targetWater'] as const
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

/** A pen's record while it is edited. Nothing but an unbinding is sent before `save`. */
export function useFieldDetail() {
  const { columnId = '', deviceId = '', hostDeviceNo = '', pigHouseId = '', title, status } = usePage().query
  const field = ref<PenForm>({ deviceNo: '', progress: {} })

  const shared = sharedForm({
    rows: () => [field.value],
    fill: (record: FeederFieldDetail & DayProgress) => (field.value = { ...record, progress: record }),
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

  const isCorrected = () => targets.some((target) => field.value.progress[target] !== source.data?.[target])
  const swapCorrected = withChoice<DayProgress | false>()

  async function chooseSow() {
    const refusal = hostState(status) && standbyRefusal(status)
    if (refusal) return showNotice('提示', refusal)
    const sow = await sowPicker.open()
    // Chosen again, she keeps the targets that have just been corrected.
    if (!sow || sameId(sow.id, field.value.pigBreedId)) return
    const { id, earNumber = '', backFat = '', stage = '', pigStatus = '', parity = '', statusTime = '' } = sow
    const isChosenCarrying = [PigStatus.Mated, PigStatus.Pregnant].some((state) => sameId(state, pigStatus))
    const chosen = { pigBreedId: id, earNumber, backFat, stage, pigStatus, parity, statusTime }
    const recorded = sameId(id, source.data?.pigBreedId) ? source.data : {}
    const { pigBreedId, progress } = field.value
    const corrected = swapCorrected(pigBreedId, isCorrected() && progress, id)
    Object.assign(field.value, chosen, { isChosenCarrying, progress: corrected || recorded })
  }

  /** What is sent goes to the feeder, and that may have been moved to another pen. */
  async function isAtPen() {
    const feeder = await readFeeder(deviceId, field.value.deviceNo, { hostDeviceNo, pigHouseId })
    if (feeder === null) return false
    // The title has come as text.
    return passes(!sameId(feeder?.position, title) && `${title}的饲喂器已更换，请返回后重新进入`)
  }

  /** If others have put another sow here, she does not get the targets that were corrected for the one before her. */
  async function isCurrent() {
    if (!(await isAtPen())) return false
    const { pigBreedId } = field.value
    const isUnchanged = await shared.isCurrent(source)
    if (!sameId(field.value.pigBreedId, pigBreedId)) field.value.progress = source.data ?? {}
    return isUnchanged
  }

  const unbindSow = useAction(async () => {
    // The sow on the page may be an unsaved choice, who still stands at another feeder.
    const { pigBreedId: pigId, earNumber } = source.data ?? {}
    const about = pigId ? earNumber : field.value.earNumber
    if (!(await showConfirm('提示', '确定解绑当前猪只？', { about }))) return
    if (pigId) {
      if (!(await isCurrent())) return
      const sow = { columnId, deviceId, pigId }
      if (!(await submit(() => farmApi.doUnbindFeederFieldDetailChosePigParturition(sow), '解绑中'))) return
      showToast('操作成功！')
    }
    // Should the record not come now, the next save must not bind her again.
    field.value.pigBreedId = ''
    const { singleSheetFeedWeight: weight } = field.value
    const isTyped = !sameId(weight, source.data?.singleSheetFeedWeight)
    shared.restart()
    await source.reload()
    // It is the feeder's, whichever sow comes next.
    if (isTyped) field.value.singleSheetFeedWeight = weight
  })

  const save = useSave({
    ready: async () => passes(weightProblem(field.value.singleSheetFeedWeight)) && isCurrent(),
    send() {
      const { progress, isChosenCarrying, ...record } = field.value
      // Those in the record may be another sow's.
      const { targetFeed, targetWater } = progress
      const sent = { hostDeviceNo, pigHouseId, ...record, targetFeed, targetWater }
      return farmApi.doSaveFeederFieldDetailChosePigParturition(sent)
    },
    success: { toast: '操作成功！' },
    failure: 'toast',
  })

  // Choosing her is answered with "操作成功！", though only saving binds her. Her new targets look saved too.
  useLeaveGuard(
    () => hasSow.value && (isCorrected() || !sameId(field.value.pigBreedId, source.data?.pigBreedId)),
  )

  return { source, field, hasSow, stage, chooseSow, unbindSow, save }
}
