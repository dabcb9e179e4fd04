import { ref } from 'vue'
import { syncObject } from '@/common/sync-object'
import { useLiveRows, watchPresence } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { SlaveFeeder } from '@/network/http/farm-api/feeder/hosts.types'
import type { Mqtt } from '@/network/mqtt/use-mqtt'
import { asPageAndSize, submit, submitOrNotice, useAction, whenReadAgain } from '@/page-kit'
import { navigateTo, onPageReturn, showConfirm, showNotice, showToast, usePage } from '@/runtime'
import { isOnline, showSwitched, standbyRefusal } from '../kit'

export const SEARCH_FIELDS = [
  { text: '栏位', value: 'position' },
  { text: '饲喂器', value: 'deviceNo' },
] as const

function follow(feeder: SlaveFeeder, mqtt: Mqtt) {
  const { deviceNo } = feeder
  if (!deviceNo) return
  const merge = (message?: object) => syncObject(feeder, message)
  mqtt.subscribe('/feederPro/$deviceNo/infrared_calibration', { deviceNo }, merge)
  watchPresence(mqtt, deviceNo, (isOnline) => (feeder.onlineStatus = Number(isOnline)))
  mqtt.subscribe('feederPro/$deviceNo/STATUS', { deviceNo }, merge)
}

/** The feeders of the host in the page's query, and what can be done with each. */
export function useHostFeeders() {
  const { hostDeviceNo = '', pigHouseId, pigHouseName, status } = usePage().query
  const field = ref<(typeof SEARCH_FIELDS)[number]['value']>('position')
  const keyword = ref('')

  const list = useLiveRows(
    (paging, search) =>
      farmApi.getFeederHostDeviceDetail({
        hostDeviceNo,
        ...asPageAndSize(paging),
        houseId: pigHouseId,
        ...search,
      }),
    { filter: () => ({ position: '', deviceNo: '', [field.value]: keyword.value }), follow },
  )
  onPageReturn(list.reload)

  function open(feeder: SlaveFeeder) {
    const { id: deviceId, columnId, position: title } = feeder
    if (feeder.bind)
      return navigateTo('/feeder/pages/brith-host-status/qz_host_status_field_detail', {
        columnId,
        deviceId,
        hostDeviceNo,
        pigHouseId,
        title,
        status,
      })
    if (!isOnline(feeder)) return showNotice('提示', '饲喂器已离线')
    return navigateTo('/feeder/pages/brith-host-status/field-list', { pigHouseId, deviceId, pigHouseName })
  }

  const unbind = useAction(async ({ id, position }: SlaveFeeder) => {
    const refusal = standbyRefusal(status)
    if (refusal) return showNotice('提示', refusal)
    if (!(await showConfirm('提示', `确定要解绑${position}的饲喂器吗？`))) return
    // A colleague may have moved it to another pen, whose sow must keep it.
    if (!(await whenReadAgain(list, () => list.rows.find((row) => row.id === id)?.position))) return
    if (!(await submitOrNotice(() => farmApi.doFeederUnbindColumn({ deviceId: id }), '解绑中'))) return
    showToast('操作成功')
    void list.reload()
  })

  const calibrate = useAction(async ({ deviceNo, position }: SlaveFeeder) => {
    if (!(await showConfirm('提示', `确定要校准${position}的从机吗？`))) return
    const sent = await submitOrNotice(() => farmApi.doFeederCalibration({ deviceNo, hostDeviceNo }), '发送中')
    if (sent) await showNotice('提示', sent.data || sent.msg)
  })

  const setEnabled = useAction(async (feeder: SlaveFeeder, enable: boolean) => {
    if (!(await showConfirm('提示', `确定要${enable ? '启用' : '禁用'}${feeder.position}的饲喂器吗？`)))
      return
    if (await submit(() => farmApi.doFeederEnableDisable({ deviceId: feeder.id, enable })))
      showSwitched(list, feeder, enable)
  })

  return { list, field, keyword, actions: { open, unbind, calibrate, setEnabled } }
}

export type FeederActions = ReturnType<typeof useHostFeeders>['actions']
