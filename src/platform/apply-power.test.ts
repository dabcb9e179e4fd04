import { beforeEach, expect, test, vi } from 'vitest'
import { showConfirm, showToast, storage } from '@/runtime'
import {
  applyPower,
  chooseImageWithPermission,
  media,
  permissions,
  system,
  type PermissionState,
  type SystemInfo,
} from '.'

vi.mock('@/runtime/dialogs')

function phone(osName: SystemInfo['osName'], state: PermissionState) {
  vi.spyOn(system, 'info').mockReturnValue({ osName, osVersion: '1', installed: true })
  vi.spyOn(permissions, 'state').mockResolvedValue(state)
}

beforeEach(() => {
  storage.clear()
  vi.mocked(showConfirm).mockReset().mockResolvedValue(true)
})

test('Android explains until the user agrees, and then for no kind of that group', async () => {
  phone('android', 'granted')
  vi.mocked(showConfirm).mockResolvedValueOnce(false)
  const answers = []
  for (const kind of ['location', 'location', 'switch_lock_location', 'scanCode'] as const)
    answers.push(await applyPower(kind))
  expect(answers).toEqual([false, true, true, true])
  expect(showConfirm).toHaveBeenCalledTimes(3)
})

test('an iPhone explains once why it searches for devices, though it stays undecided', async () => {
  phone('ios', 'undecided')
  for (const kind of ['find_location', 'find_location', 'location'] as const)
    expect(await applyPower(kind)).toBe(true)
  expect(showConfirm).toHaveBeenCalledTimes(2)
})

test.each([
  ['denied', 'app'],
  ['off', 'location'],
] as const)('a permission that is %s leads to the settings, and the action stops', async (state, page) => {
  phone('ios', state)
  const openSettings = vi.spyOn(permissions, 'openSettings').mockReset().mockResolvedValue()
  for (const kind of ['scanCode', 'album'] as const) expect(await applyPower(kind)).toBe(true)
  expect(await applyPower('location')).toBe(false)
  expect(vi.mocked(showConfirm).mock.calls[0]?.[0]).toBe('定位权限申请')
  expect(openSettings.mock.calls).toEqual([[page]])
})

test('a refusal that only the shell remembers does not lead to the settings', async () => {
  phone('ios', 'denied')
  vi.spyOn(permissions, 'request').mockResolvedValueOnce('granted')
  expect(await applyPower('location')).toBe(true)
  expect(showConfirm).not.toHaveBeenCalled()
})

test('oversized pictures are named and dropped; the others keep their position', async () => {
  phone('ios', 'granted')
  vi.spyOn(media, 'chooseImages').mockResolvedValue(
    [4, 12, 10, 15].map((megabytes) => ({ size: megabytes * 1024 * 1024 }) as File),
  )
  expect((await chooseImageWithPermission({ count: 6, size: 10 })).map(({ name }) => name)).toEqual([
    'file0',
    'file2',
  ])
  expect(showToast).toHaveBeenCalledWith('第2,4张图片超出10MB限制')
})

test('an ability that the shell lacks fails instead of pretending', async () => {
  await expect(permissions.openSettings()).rejects.toThrow('当前设备不支持此功能')
})
