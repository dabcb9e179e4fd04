import { computed, reactive, ref } from 'vue'
import { hasValue, type Id } from '@/common/values'
import { advanceRun, may, useFollowedRun, type RunRules, type Vitals } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { LidCommand } from '@/network/http/farm-api/tower-pro/towers.types'
import { sendSignedIn } from '@/network/http/farm-client'
import { joinFarmRequests } from '@/network/http/farm-result'
import { readPersistently } from '@/network/http/transport'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { sendOnce, useAction } from '@/page-kit'
import {
  dismissDialogs,
  onPageReturn,
  showNotice,
  showToast,
  usePage,
  whileWatched,
  withLoading,
  withWaiting,
} from '@/runtime'
import { useUserStore } from '@/store/user'
import { towerProFamily } from '../family'
import { handedOverScreen, ordinaryScreen, type LidAction, type LidScreen } from './lid-screen'
import { Lid, lidStateOf } from './lid-state'
import { isInRange } from './range-check'

export type LidVariant = 'ordinary' | 'handedOver'

const LOADING_MS = 3000

/** Gives the farm's range, waiting for it if need be; or nothing, once it has said why it cannot be had. */
function useFarmRange() {
  const user = useUserStore()
  const read = () =>
    readPersistently(() =>
      joinFarmRequests([farmApi.getUserFarm(user.defaultFarmId), farmApi.getFarmDetail(user.defaultFarmId)]),
    )
  let latest = read()
  onPageReturn(() => (latest = read()))

  async function settled() {
    if (!(await latest).isOk) latest = read()
    return latest
  }

  return async () => {
    const { isOk, msg, data } = await withLoading('加载中', settled)
    const [place, farm] = data ?? []
    if (place && farm) return { ...place, scopeLimit: farm.scopeLimit }
    showToast(isOk ? '系统异常' : msg)
  }
}

/** The lid's state and its measurement, as reads, refresh messages and status frames tell of them. */
function useLidState() {
  const page = usePage()
  const { towerId = '', deviceNo, coverStatus, mode } = page.query
  const lid = ref(hasValue(coverStatus) ? lidStateOf(coverStatus) : Lid.closed)
  const deviceStatus = ref<string>()
  const loading = ref(true)
  page.after(LOADING_MS, () => (loading.value = false))

  let nextMode = mode
  const rules: RunRules = {
    ...towerProFamily,
    clock: { offset: 20, rate: 1, cap: 95, limit: 110 },
    async read(id) {
      const asked = farmApi.getTowerProMeasureInfo({ towerId: id, mode: nextMode || 'AddBefore' })
      nextMode = undefined
      const result = await asked
      if (result.isOk) loading.value = false
      else if (page.isTop.value) void showNotice('提示', result.msg)
      return result
    },
    adopt: (_shown, record) => record,
    push: (shown, { startMode, isLearnPercent: _unused, ...message }) => ({
      ...shown,
      ...message,
      beginTime: advanceRun(shown, message).beginTime,
      startupMode: startMode || shown.startupMode,
    }),
    rereads: () => false,
  }
  const followed = useFollowedRun(rules, { id: towerId, deviceNo })
  const { run } = followed
  run.value.status = 'completed'

  function take(reported: Pick<Vitals, 'coverStatus'> & { deviceStatus?: Id | null } = {}) {
    const state = lidStateOf(reported.coverStatus)
    const isKnown = state !== undefined
    // A state that we do not know does not say that the closing has ended.
    if (isKnown || (hasValue(reported.coverStatus) && lid.value !== Lid.closing)) lid.value = state
    if (hasValue(reported.deviceStatus)) deviceStatus.value = String(reported.deviceStatus)
  }

  const mqtt = useMqtt()
  if (deviceNo) {
    mqtt.subscribe(rules.refreshTopic, { deviceNo }, take)
    rules.watchStatus(mqtt, deviceNo, (vitals) => {
      take(vitals)
      run.value.network = vitals.network
    })
  }

  return { ...followed, deviceNo, situation: reactive({ lid, run, deviceStatus, loading }) }
}

/** One tower's lid: what its page shows, and the commands. A command is only sent; frames tell of the movement. */
export function useLid(variant: LidVariant) {
  const { name, source, situation, deviceNo, isStillItsDevice, offline, progress, phase } = useLidState()
  const farmRange = useFarmRange()

  const screen = computed((): LidScreen => {
    const { buttons, ...shown } = (variant === 'ordinary' ? ordinaryScreen : handedOverScreen)(situation)
    const mayWork = may(towerProFamily, 'single_open_close_lids')
    const offered = buttons.filter((button) => mayWork || (variant === 'handedOver' && button === 'running'))
    // A lid that was closing when its tower went offline may still be moving.
    return {
      ...shown,
      buttons: offered.filter((button) => deviceNo && (button === 'stop' || !offline.value)),
    }
  })

  // A toast outlives the page, for the user who has left before a stop was answered.
  const page = usePage()
  const tell = (text: string) => void (page.isTop.value ? showNotice('提示', text) : showToast(text))

  const stopsUnderWay = ref(0)
  let newest: LidCommand | undefined
  async function send(status: LidCommand) {
    newest = status
    const order = () => farmApi.closeOrOpenCover({ deviceNo, status })
    // No lid moves on because its keeper's sign-in has expired.
    const result = await sendOnce(() => (status === 'STOP' ? sendSignedIn(order) : order()), null)
    if (!result) return
    // Nothing that has come up since may stand before the answer to a stop.
    if (status === 'STOP' && page.isTop.value) dismissDialogs()
    if (status === 'STOP' || status === newest) tell(result.isOk ? '指令已发送' : result.msg)
  }

  /** The closing's "指令已发送", standing or still to come, must not pass for the answer to this. */
  async function stop() {
    dismissDialogs()
    stopsUnderWay.value++
    await send('STOP')
    stopsUnderWay.value--
  }

  /** The platform opens the lid by itself once this measurement has ended. */
  async function measureBeforeOpening() {
    const result = await sendOnce(() => farmApi.closeOrOpenCoverStart({ deviceNo }), null)
    if (result?.isOk) await source.reload()
    else if (result) tell(result.msg)
  }

  async function mayGoOn(action: LidAction, isWatched: () => boolean) {
    const lidAtTap = situation.lid
    // The indicator of a further wait would cover the page that the user has gone back to.
    if (!(await isStillItsDevice()) || !isWatched()) return false
    if (action !== 'force' && action !== 'retry') {
      const farm = await farmRange()
      if (!farm || !isWatched() || !(await isInRange(farm, { isWatched, explains: variant === 'ordinary' })))
        return false
    }
    // Finding the position can take long, and somebody else may have worked the lid meanwhile.
    const stillApplies = situation.lid === lidAtTap && screen.value.buttons.includes(action)
    if (!stillApplies && isWatched()) showToast('盖子状态已变化，请重新操作')
    return stillApplies
  }

  const work = useAction(async (action: Exclude<LidAction, 'stop'>) => {
    if (!(await whileWatched((isWatched) => mayGoOn(action, isWatched)))) return
    const measures = action === 'retry' || (action === 'open' && situation.lid !== Lid.hovering)
    await withWaiting(
      '请稍候',
      measures ? measureBeforeOpening() : send(action === 'close' ? 'CLOSE' : 'OPEN'),
    )
  })

  return { name, situation, screen, offline, progress, phase, work, stop, stopsUnderWay }
}
