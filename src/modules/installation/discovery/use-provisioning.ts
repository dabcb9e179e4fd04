import { errorText } from '@/common/values'
import { bluetooth, system, type BluetoothConnection } from '@/platform'
import { onBackPress, showNotice, untilScopeEnds, usePage, withLoading } from '@/runtime'
import { createDialogue } from './dialogue'
import type { SetUpOrder } from './frames'
import { findSetUpChannel } from './set-up-channel'

/** A device lists its services only some time after it has been connected. */
const SERVICES_DELAY_MS = 3500

/** Returns the function that sets one device up. It resolves with the device's number, or alerts what went wrong. */
export function useProvisioning(order: SetUpOrder) {
  const page = usePage()
  let connection: BluetoothConnection | undefined
  let dialogue: ReturnType<typeof createDialogue> | undefined

  // Leaving then would keep the platform from hearing of a device that is set up.
  onBackPress(() => dialogue?.isEnding())

  async function disconnectDevice() {
    const open = connection
    connection = undefined
    await open?.disconnect()
  }
  untilScopeEnds(() => void disconnectDevice())

  async function connectDevice(deviceId: string) {
    await disconnectDevice()
    const opened = await bluetooth.connect(deviceId).catch(() => Promise.reject(new Error('连接失败！')))
    connection = opened
    if (!page.isOpen.value) await disconnectDevice()
    await page.sleep(SERVICES_DELAY_MS)
    return findSetUpChannel(opened)
  }

  async function alert(text: string): Promise<undefined> {
    if (page.isOpen.value) await showNotice('提示', text)
  }

  return async function provision(deviceId: string): Promise<string | undefined> {
    const channel = await withLoading('正在连接中...', connectDevice(deviceId)).catch((error) =>
      alert(errorText(error)),
    )
    if (!channel) return
    dialogue = createDialogue(order, {
      write: channel.sendMSG,
      after: page.after,
      isIos: system.info().osName === 'ios',
    })
    await channel.readMSG(dialogue.receive).catch(() => alert('通知消息订阅失败'))
    if (!page.isOpen.value) return
    const outcome = await withLoading('等待设备响应...', dialogue.start)
    if ('problem' in outcome) return alert(outcome.problem)
    void disconnectDevice()
    return outcome.deviceNumber
  }
}
