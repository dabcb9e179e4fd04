import { BleClient } from '@capacitor-community/bluetooth-le'
import { Media } from '@capacitor-community/media'
import { App } from '@capacitor/app'
import { AppLauncher } from '@capacitor/app-launcher'
import { Capacitor } from '@capacitor/core'
import { Filesystem } from '@capacitor/filesystem'
import { Geolocation } from '@capacitor/geolocation'
import { Network } from '@capacitor/network'
import { LiveUpdate } from '@capawesome/capacitor-live-update'
import { beforeEach, expect, test, vi } from 'vitest'
import { bluetooth, dial, downloads, permissions, system, updater } from '.'
import { fetchInShell } from './http'

const { pluginWith } = vi.hoisted(() => ({
  pluginWith: (...methods: string[]) =>
    Object.fromEntries(methods.map((name) => [name, vi.fn(async () => ({ remove() {} }))])),
}))
vi.mock('./http')
vi.mock('@capacitor-community/media', () => ({
  Media: pluginWith('createAlbum', 'getAlbumsPath', 'savePhoto'),
}))
vi.mock('@capacitor/app', () => ({ App: pluginWith('addListener') }))
vi.mock('@capacitor/app-launcher', () => ({ AppLauncher: pluginWith('openUrl') }))
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: pluginWith('openDocumentFromLocalPath') }))
vi.mock('@capacitor/filesystem', () => ({ Directory: {}, Filesystem: pluginWith('writeFile') }))
vi.mock('@capacitor/geolocation', () => ({
  Geolocation: pluginWith('checkPermissions', 'requestPermissions'),
}))
vi.mock('@capacitor/network', () => ({ Network: pluginWith('getStatus') }))
vi.mock('@capawesome/capacitor-live-update', () => ({
  LiveUpdate: pluginWith('addListener', 'downloadBundle', 'setNextBundle'),
}))
vi.mock('@capacitor-community/bluetooth-le', () => ({
  BleClient: pluginWith(
    'initialize',
    'startEnabledNotifications',
    'isEnabled',
    'requestLEScan',
    'stopLEScan',
    'connect',
    'disconnect',
  ),
}))

beforeEach(() => void vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true))

test('new pages are used only when their signature is there and holds', async () => {
  const install = () => updater.install('resources', 'https://files.example.com/pages.zip?v=2', () => {})
  vi.mocked(fetchInShell)
    .mockResolvedValueOnce(new Response('', { status: 404 }))
    .mockImplementation(async () => new Response('c2ln\nbmVk\n'))
  vi.mocked(LiveUpdate.downloadBundle).mockRejectedValueOnce(new Error('Signature verification failed.'))
  await expect(install()).rejects.toThrow('missing')
  await expect(install()).rejects.toThrow('verification')
  expect(LiveUpdate.setNextBundle).not.toHaveBeenCalled()

  await install()
  expect(vi.mocked(fetchInShell).mock.lastCall?.[0]).toBe('https://files.example.com/pages.zip.sig?v=2')
  const [download] = vi.mocked(LiveUpdate.downloadBundle).mock.lastCall!
  expect(download.signature).toBe('c2lnbmVk')
  expect(LiveUpdate.setNextBundle).toHaveBeenCalledWith({ bundleId: download.bundleId })
})

test('on an iPhone, a question of the system does not count as leaving the app', () => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValueOnce('ios')
  const changes: boolean[] = []
  system.onForegroundChange((inFront) => changes.push(inFront))
  const listeners = vi.mocked(App.addListener).mock.calls as unknown as [string, (state: object) => void][]
  function tell(event: string) {
    for (const [name, listener] of listeners) if (name === event) listener({ isActive: false })
  }
  tell('appStateChange')
  expect(changes).toEqual([])
  tell('pause')
  tell('resume')
  expect(changes).toEqual([false, true])
})

test('on Android, a question that closes over the app is no return to it', () => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValueOnce('android')
  const changes: boolean[] = []
  system.onForegroundChange((inFront) => changes.push(inFront))
  const tell = vi.mocked(App.addListener).mock.lastCall?.[1] as unknown as (state: object) => void
  for (const isActive of [true, false, true, true]) tell({ isActive })
  expect(changes).toEqual([false, true])
})

test('a network from which only the farm’s servers can be reached will do', async () => {
  vi.mocked(Network.getStatus).mockResolvedValueOnce({ connected: false, connectionType: 'wifi' })
  expect(await system.isOnline()).toBe(true)
})

test('a position that is switched off is told from one that is refused', async () => {
  vi.mocked(Geolocation.checkPermissions).mockRejectedValueOnce(
    new Error('Location services are not enabled'),
  )
  expect(await permissions.state('location')).toBe('off')
})

test('an iPhone’s question for the position is not answered while it is still open', async () => {
  vi.useFakeTimers()
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios')
  for (const location of ['prompt', 'prompt', 'denied'] as const)
    vi.mocked(Geolocation.requestPermissions).mockResolvedValueOnce({ location, coarseLocation: location })
  const answer = permissions.request('location')
  await vi.runAllTimersAsync()
  expect(await answer).toBe('denied')
})

test('a document’s name cannot lead out of its folder', async () => {
  await downloads.openDocument(
    Object.defineProperty(new File(['x'], ''), 'name', { value: '../../存栏.xlsx' }),
  )
  expect(vi.mocked(Filesystem.writeFile).mock.lastCall?.[0].path).toBe('documents/__.._存栏.xlsx')
})

test('Bluetooth starts anew only after a refusal, and an old scan cannot stop a new one', async () => {
  vi.mocked(BleClient.initialize).mockRejectedValueOnce(new Error('Permission denied.'))
  expect([await bluetooth.state(), await bluetooth.state()]).toEqual(['unavailable', 'on'])

  const stopOld = await bluetooth.scan(() => {})
  await bluetooth.scan(() => {})
  vi.mocked(BleClient.stopLEScan).mockClear()
  stopOld()
  expect(BleClient.stopLEScan).not.toHaveBeenCalled()
  expect(BleClient.initialize).toHaveBeenCalledTimes(2)
})

test.each([
  ['android', 'Mozilla/5.0 (Linux; Android 12; HarmonyOS; NOH-AN00; wv)', '12'],
  ['ios', 'Mozilla/5.0 (iPhone; CPU iPhone OS 15_4 like Mac OS X)', '15.4'],
  ['ios', 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', ''],
])('the %s shell is taken for what it is under the agent %s', (osName, agent, osVersion) => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValueOnce(osName)
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValueOnce(agent)
  expect(system.info()).toEqual({ osName, osVersion, installed: true })
})

test('an address that no app takes is a failure', async () => {
  vi.mocked(AppLauncher.openUrl).mockResolvedValueOnce({ completed: false })
  await expect(dial('0377-6000')).rejects.toThrow('没有可以打开它的应用')
})

test('the first picture creates the album, and the next ones use it', async () => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const albums = new Set<string>()
  vi.mocked(Media.createAlbum).mockImplementation(async ({ name }) => {
    if (albums.has(name)) throw new Error('Album already exists')
    albums.add(name)
  })
  vi.mocked(Media.getAlbumsPath).mockResolvedValue({ path: '/media' })
  vi.mocked(Media.savePhoto).mockImplementation(async (options) => {
    if (!albums.has(String(options?.albumIdentifier).replace('/media/', '')))
      throw new Error('Album identifier does not exist')
    return {}
  })
  await downloads.saveToAlbum('data:image/png;base64,AA==')
  await downloads.saveToAlbum('data:image/png;base64,AA==')
  expect(Media.savePhoto).toHaveBeenCalledTimes(2)
})
