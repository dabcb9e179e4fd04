import { App } from '@capacitor/app'
import { AppLauncher } from '@capacitor/app-launcher'
import { Clipboard } from '@capacitor/clipboard'
import { Capacitor } from '@capacitor/core'
import { Network } from '@capacitor/network'
import { settings } from '@/common/settings'
import { isWebAddress } from '@/common/values'
import { inPhoneShell } from './ability'
import { fetchInShell } from './http'

export interface SystemInfo {
  osName: 'android' | 'ios' | 'harmonyos' | 'other'
  /** Empty when the system does not tell. */
  osVersion: string
  /** False when the pages are open in a browser. */
  installed: boolean
}

function readUserAgent(agent: string): Omit<SystemInfo, 'installed'> {
  const harmony = /(?:OpenHarmony|HarmonyOS) ?([\d.]*)/.exec(agent)
  if (harmony) return { osName: 'harmonyos', osVersion: harmony[1] ?? '' }
  const ios = /(?:iPhone|iPad).*? OS ([\d_]+)/.exec(agent)
  if (ios) return { osName: 'ios', osVersion: ios[1]?.replaceAll('_', '.') ?? '' }
  const android = /Android ([\d.]+)/.exec(agent)
  return { osName: android ? 'android' : 'other', osVersion: android?.[1] ?? '' }
}

/** The shell knows better than the agent: an iPad's names a Mac, and a Huawei's may name HarmonyOS. */
function readShell(agent: string): Omit<SystemInfo, 'installed'> {
  const osName = Capacitor.getPlatform() === 'ios' ? 'ios' : 'android'
  const told = readUserAgent(agent.replace('HarmonyOS', ''))
  return { osName, osVersion: told.osName === osName ? told.osVersion : '' }
}

export const system = {
  info(): SystemInfo {
    const installed = inPhoneShell()
    return { ...(installed ? readShell : readUserAgent)(navigator.userAgent), installed }
  },

  /** The version of the pages, which an update of them puts ahead of the shell's own. */
  appVersion: async (): Promise<string> => settings.versionName,

  async isOnline(): Promise<boolean> {
    const { connected, connectionType } = await Network.getStatus()
    // Android calls a network connected only if it reaches a server of its own from there.
    const isOnline = connected || connectionType !== 'none'
    // An iPhone sold in mainland China is offline until the user lets the app use data. It asks him when the app tries to.
    if (!isOnline) void fetchInShell(settings.farmBaseUrl, { method: 'GET', timeout: 5000 }).catch(() => {})
    return isOnline
  },

  onForegroundChange(listener: (inFront: boolean) => void) {
    if (Capacitor.getPlatform() !== 'ios') {
      let hasLeft = document.hidden
      return void App.addListener('appStateChange', ({ isActive }) => {
        // Android says "active" after each of its own questions as well, though nobody has left the app for one.
        if (!isActive || hasLeft) listener(isActive)
        hasLeft = !isActive
      })
    }
    // An iPhone also calls the app inactive while it asks the user whether the app may use the location.
    void App.addListener('pause', () => listener(false))
    void App.addListener('resume', () => listener(true))
  },

  onBackKey(listener: () => void) {
    if (inPhoneShell()) void App.addListener('backButton', listener)
  },

  /** A browser tab cannot close itself, so there the user simply stays. */
  exit() {
    if (inPhoneShell()) void App.minimizeApp()
  },

  copy: (text: string): Promise<void> => Clipboard.write({ string: text }),

  /** Hands an address of any scheme to the phone. For one that comes from outside, use `openWebAddress`. */
  async launch(url: string): Promise<void> {
    if (!inPhoneShell()) open(url, isWebAddress(url) ? '_blank' : '_self', 'noopener')
    else if (!(await AppLauncher.openUrl({ url })).completed) throw new Error('没有可以打开它的应用')
  },
}

/** Opens a page in the phone's browser. Anything but http and https is refused. */
export async function openWebAddress(url: string | null | undefined): Promise<void> {
  if (!isWebAddress(url)) throw new Error('链接无效')
  // Older iPhones take only an address whose Chinese characters are escaped.
  await system.launch(new URL(url).href)
}

export const dial = (phoneNumber: string) => system.launch(`tel:${phoneNumber.replace(/[^\d+]/g, '')}`)
