import { farmApi } from '@/network/http/farm-api'
import { inBackground } from '@/network/http/in-background'
import { permissions, push, system, type PushNotification } from '@/platform'
import { navigateTo, showConfirm, showError, type Link } from '@/runtime'
import { useUserStore } from '@/store/user'

const FAULT_PAGES = new Map<string, Link>([
  ['TowerErrorWarning', { url: '/tower/pages/fault-warning/fault-warning' }],
  ['SkelvoTowerErrorWarning', { url: '/tower/pages/fault-warning/fault-warning', query: { scene: 10 } }],
  ['GranaryErrorWarning', { url: '/feed-silo/pages/error-alarm/error-alarm' }],
])

function goToErrorAlarm(notification?: PushNotification) {
  const page = FAULT_PAGES.get(notification?.extras?.messageType ?? '')
  if (page && useUserStore().isLogin) void navigateTo(page.url, page.query)
}

async function offerSettings() {
  const question = '您还没有开启通知权限，无法接收到消息通知，是否前往设置？'
  if (await showConfirm('权限申请说明', question, { cancelText: '拒绝', confirmText: '同意' }))
    await permissions.openSettings('notifications').catch(showError)
}

async function askPermission() {
  const { osName } = system.info()
  if (osName !== 'ios' && osName !== 'android') return
  const state = await (osName === 'ios' ? permissions.request : permissions.state)('notifications')
  if (state !== 'granted') void offerSettings()
  if (osName === 'android') await push.start(state === 'granted')
}

async function register() {
  const id = await push.registrationId()
  if (id) await inBackground(() => farmApi.updataRid(id))
}

let listening: Promise<unknown> | undefined

/** A phone without a push service simply gets no notifications, so no failure here is shown. */
export async function setUpPush() {
  if (!system.info().installed) return
  await askPermission().catch(() => {})
  // One listener for the app's life: a notification is also tapped when no home page is open.
  listening ??= push.listen((notification) => notification.opened && goToErrorAlarm(notification))
  await Promise.allSettled([listening, register(), push.takeLaunchNotification().then(goToErrorAlarm)])
}
