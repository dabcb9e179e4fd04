import { ref } from 'vue'
import { useAction } from '@/page-kit'
import { redirectTo, showNotice, showToast, usePage, withWaiting } from '@/runtime'
import { familyOf } from '../families'
import { reportNetMode } from '../report-net-mode'
import { hasParameters, leaveSetUp, NetType, OptionType, setUpOf, type WifiCredentials } from '../set-up'
import { useDeviceSearch } from './use-device-search'
import { useProvisioning } from './use-provisioning'

/** The discovery page: finds devices, sets up the one that is tapped, and moves on with its number. */
export function useDiscovery() {
  const page = usePage()
  const { deviceType, netType = '', optionType, deviceNo } = page.query
  const family = familyOf(deviceType)
  const credentials = page.param<WifiCredentials>()
  const changesNetwork = optionType === OptionType.changeNetwork
  const { getDeviceList, isPaused, ...search } = useDeviceSearch(family?.scanServices ?? [])
  const provision = useProvisioning({
    netType,
    credentials,
    changesNetwork,
    speaksBareText: family?.speaksBareText,
  })
  const selectedDeviceId = ref('')

  function canSearch() {
    if (!hasParameters(page.query, 'deviceType', 'netType')) return false
    if (!family) showToast('连接设备类型错误！')
    // The credentials do not survive a reload.
    else if (netType === NetType.wifi && !credentials) showToast('请输入WIFI密码')
    else return true
    return false
  }

  async function moveOn(deviceNumber: string) {
    if (!family || !changesNetwork)
      return redirectTo('/connect_device/pages/connect-net', {
        ...setUpOf(page.query),
        netType,
        deviceNumber,
      })
    const mode = { deviceNo: deviceNumber, netMode: netType }
    if (!(await reportNetMode(family, mode, (attempt) => withWaiting('保存中', attempt)))) return page.back()
    // Several devices may stand near the phone, and only now is it known which one was tapped.
    if (deviceNo && deviceNumber !== deviceNo)
      await showNotice('提示', `已设置的是设备${deviceNumber}，不是本料塔的设备${deviceNo}`)
    else showToast('设置成功')
    await leaveSetUp()
  }

  const selectDeviceAction = useAction(async (deviceId: string) => {
    if (!search.isAuthBlueTooth.value) return showNotice('提示', '请检查蓝牙权限是否开启！')
    selectedDeviceId.value = deviceId
    isPaused.value = true
    const deviceNumber = await provision(deviceId)
    if (deviceNumber) await moveOn(deviceNumber)
    else isPaused.value = false
  })

  if (canSearch()) void getDeviceList()
  return { ...search, family, selectedDeviceId, selectDeviceAction }
}
