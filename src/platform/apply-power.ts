import { showConfirm, showError, storage } from '@/runtime'
import { permissions, type PermissionState, type PhonePermission } from './permissions'
import { system } from './system'

interface Kind {
  name: string
  explanation: string
  /** The phone's permission behind the kind. Without one, the user's consent is all it takes. */
  permission?: PhonePermission
  onlyIosAsks?: boolean
  /** Agreeing to one kind of a group counts for all of it. */
  group?: string
}

const locationKind = (explanation: string): Kind => ({
  name: '定位',
  explanation,
  permission: 'location',
  group: 'location',
})
const cameraAndAlbumKind = (explanation: string): Kind => ({
  name: '相机和相册',
  explanation,
  group: 'cameraAndAlbum',
})

const KINDS = {
  camera: {
    name: '相机',
    permission: 'camera',
    explanation: '为了使用图片/视频上传功能，我们需要申请您设备的相机使用权限。',
  },
  find_location: locationKind(
    '为了识别设备的当前位置，确保能正常查找到您的WIFI设备，我们需要申请您设备的位置访问权限。',
  ),
  location: locationKind(
    '为了识别设备的当前位置，进行检测到场时间等操作，我们需要申请您设备的位置访问权限。',
  ),
  switch_lock_location: locationKind(
    '为了识别设备的当前位置，进行开关锁等操作，我们需要申请您设备的位置访问权限。',
  ),
  switch_cover_location: locationKind(
    '为了识别设备的当前位置，进行开关盖等操作，我们需要申请您设备的位置访问权限。',
  ),
  push: {
    name: '通知',
    permission: 'notifications',
    explanation: '您还没有开启通知权限，无法接收到消息通知，是否前往设置？',
  },
  album: {
    name: '相册',
    explanation: '为了使用图片/视频选取功能，我们需要申请您访问设备的相册及存储卡的读取权限。',
  },
  cameraAndAlbum: cameraAndAlbumKind(
    '为了使用图片/视频上传功能，我们需要申请您设备的相机拍照、读取相册的使用权限。',
  ),
  scanCode: cameraAndAlbumKind('为了使用扫码功能，我们需要申请您设备的相机、读取相册的使用权限。'),
  bluetooth: {
    name: '蓝牙',
    permission: 'bluetooth',
    onlyIosAsks: true,
    explanation: '为了使用连接配对蓝牙设备功能，我们需要申请您设备的蓝牙权限。',
  },
  file: {
    name: '文件',
    explanation: '为了上传本地附件，我们需要申请您设备的读取文件管理器、读取存储卡内容的权限。',
  },
} satisfies Record<string, Kind>

export type PermissionKind = keyof typeof KINDS

const CONSENT_KEY = 'appAuthorizeSetting2'
const consents = () => storage.get<Partial<Record<PermissionKind, boolean>>>(CONSENT_KEY) ?? {}

async function getPermissionStatus(kind: PermissionKind): Promise<PermissionState> {
  const { permission, onlyIosAsks }: Kind = KINDS[kind]
  const { osName } = system.info()
  const state =
    !permission || (onlyIosAsks && osName !== 'ios') ? 'granted' : await permissions.state(permission)
  const hasAgreed = !!consents()[kind]
  // Android's stores want the app's own explanation before the system's prompt.
  if (osName === 'android' && !hasAgreed && state !== 'off') return 'undecided'
  // An iPhone finds devices without the position. It is never asked for it then, and would stay undecided.
  const isSettled = osName === 'ios' && kind === 'find_location' && hasAgreed && state === 'undecided'
  return isSettled ? 'granted' : state
}

async function explain(kind: PermissionKind): Promise<boolean> {
  const { explanation, group }: Kind = KINDS[kind]
  const agreed = await showConfirm('权限申请说明', explanation, { cancelText: '拒绝', confirmText: '同意' })
  const alike = Object.entries<Kind>(KINDS).filter(([, other]) => agreed && group && other.group === group)
  storage.set(CONSENT_KEY, {
    ...consents(),
    ...Object.fromEntries(alike.map(([name]) => [name, true])),
    [kind]: agreed,
  })
  return agreed
}

/** Asks before an action that needs a permission, and resolves whether it may go on. Never rejects. */
export async function applyPower(kind: PermissionKind): Promise<boolean> {
  let status = await getPermissionStatus(kind)
  if (status === 'undecided') return explain(kind)
  const { name, permission }: Kind = KINDS[kind]
  // Android's shell still tells of a refusal once the settings say "ask every time". While it stands, this asks nobody.
  if (status === 'denied' && permission) status = await permissions.request(permission).catch(() => 'denied')
  if (status === 'denied' || status === 'off') {
    const closed = status === 'off' ? '手机的定位服务' : '当前操作权限'
    // Android counts the approximate position as a refusal.
    const exact = status === 'denied' && permission === 'location' ? '，并允许使用精确位置' : ''
    const text = `${closed}已被关闭，请前往系统设置进行打开${exact}`
    if (await showConfirm(`${name}权限申请`, text, { confirmText: '立即前往' }))
      await permissions.openSettings(status === 'off' ? 'location' : 'app').catch(showError)
  }
  return status === 'granted'
}
