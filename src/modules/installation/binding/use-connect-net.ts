import { ref } from 'vue'
import { DeviceSource } from '@/common/farm-codes'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { foundDone, submitOrNotice, useAction } from '@/page-kit'
import { keepPageAwake, onBackPress, redirectTo, refreshList, showToast, usePage } from '@/runtime'
import { familyOf, type RecordKind, type SetUpFamily } from '../families'
import { reportNetMode } from '../report-net-mode'
import { setUpOf } from '../set-up'

const SUCCESS_SHOWN_MS = 2000
const SUCCESS_SKIPPED_MS = 1000

/**
 * The platform's side of a set-up. The page first waits for the device to report through the broker. For a device
 * that has a record it then opens itself again, with `loadingType` "device", and binds it.
 */
export function useConnectNet() {
  const page = usePage()
  const mqtt = useMqtt()
  const { deviceNumber = '', netType = '', loadingType } = page.query
  const setUp = { ...setUpOf(page.query), deviceSource: page.query.deviceSource || DeviceSource.Farm }
  const family = familyOf(setUp.deviceType)
  const isBinding = loadingType === 'device'
  const isSuccess = ref(false)
  /** The platform has refused the binding, or has not answered. */
  const isUnfinished = ref(false)

  // The page is its own waiting indicator, so it holds the back key itself.
  let isWriting = false
  onBackPress(() => isWriting)
  function writing<Result>(call: Promise<Result>) {
    isWriting = true
    return call.finally(() => (isWriting = false))
  }

  async function connect(family: SetUpFamily) {
    const result = await reportNetMode(family, { deviceNo: deviceNumber, netMode: netType }, writing)
    if (!result) return page.back()
    await new Promise((reported) =>
      mqtt.subscribe(family.statusTopic, { deviceNo: deviceNumber }, (frame) => frame && reported(frame)),
    )
    isSuccess.value = true
    await page.sleep(SUCCESS_SHOWN_MS)
    const device = { ...setUp, deviceNumber }
    if (setUp.deviceId)
      await redirectTo('/connect_device/pages/connect-net', { ...device, loadingType: 'device' })
    else await redirectTo(family.namingPage, { ...device, setNetModeResultData: result.data })
  }

  async function handleBind(record: RecordKind, towerId: string) {
    isUnfinished.value = false
    const { data: known } = await record.find(towerId)
    if (!page.isOpen.value) return
    const bind = Number(setUp.deviceSource) === DeviceSource.Farm ? record.bind : record.checkBind
    const device = { deviceNo: deviceNumber, towerId }
    const deed = { what: '绑定设备', to: deviceNumber, name: deviceNumber, checkIn: record.listTitle }
    // An earlier attempt may have succeeded without an answer.
    const isBound = known?.deviceNo === deviceNumber
    if (isBound) foundDone(deed)
    const bound = isBound ? { data: known } : await submitOrNotice(() => writing(bind(device)), null, deed)
    isUnfinished.value = !bound
    if (!bound) return
    refreshList.emit()
    isSuccess.value = !record.skipsSuccess
    await page.sleep(record.skipsSuccess ? SUCCESS_SKIPPED_MS : SUCCESS_SHOWN_MS)
    await redirectTo('/connect_device/pages/bind-tower-success', {
      deviceType: setUp.deviceType,
      towerId,
      towerName: known?.name ?? bound.data?.name,
      isListPage: setUp.isListPage,
    })
  }

  const begin = useAction(async () => {
    if (!family || !deviceNumber) {
      showToast('连接设备类型错误！')
      return page.back()
    }
    if (!isBinding) await connect(family)
    else if (family.record && setUp.deviceId) await handleBind(family.record, setUp.deviceId)
  })

  keepPageAwake()
  void begin()
  return { family, isBinding, isSuccess, isUnfinished, begin }
}
