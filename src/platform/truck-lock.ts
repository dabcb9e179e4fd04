import type { PluginListenerHandle } from '@capacitor/core'
import { settings } from '@/common/settings'
import { bridge } from './ability'
import { bluetooth } from './bluetooth'
import { system } from './system'

/** What a lock reports, in Android's numbering. Other codes occur too, and mean nothing to the app. */
export const LockResultCode = {
  Searching: 0,
  LockingFailed: 207,
  UnlockingFailed: 208,
  BatteryLow: 210,
  Connected: 302,
  Locked: 306,
  Unlocked: 307,
  TimedOut: 501,
  DataObtained: 1001,
  NetworkError: 2000,
} as const

const POLL_MS = 300

/** The lock's maker has a different plugin for each system. The sandbox puts its own in their place. */
export const lockPlugins = {
  android: bridge<{
    start(options: { appKey: string; appSecret: string; macs: string[] }): Promise<void>
    stop(): Promise<void>
    addListener(
      event: 'onLockEvent',
      listener: (result: { code: number }) => void,
    ): Promise<PluginListenerHandle>
  }>('hlv_lock'),
  ios: bridge<{
    initLockDevice(options: { mac: string; appKey: string; appsec: string }): Promise<void>
    getCodeState(): Promise<{ code: number }>
    closeLockDevice(): Promise<void>
    clearTimer(): Promise<void>
  }>('qv-lock'),
}

/** Starts the search, and reports codes until `signal` ends it. */
type Adapter = (mac: string, report: (code: number) => void, signal: AbortSignal) => Promise<void>

function androidAdapter(): Adapter {
  const plugin = lockPlugins.android()
  return async (mac, report, signal) => {
    const listener = await plugin.addListener('onLockEvent', ({ code }) => report(Number(code)))
    if (signal.aborted) return listener.remove()
    signal.addEventListener('abort', () =>
      Promise.all([listener.remove(), plugin.stop()]).catch(console.warn),
    )
    await plugin.start({ appKey: settings.lockAppKey, appSecret: settings.lockAppSecret, macs: [mac] })
  }
}

/** iOS has these two the other way round. */
const fromIos = (code: number) =>
  code === LockResultCode.Locked
    ? LockResultCode.Unlocked
    : code === LockResultCode.Unlocked
      ? LockResultCode.Locked
      : code

function iosAdapter(): Adapter {
  const plugin = lockPlugins.ios()
  return async (mac, report, signal) => {
    signal.addEventListener('abort', () =>
      Promise.all([plugin.closeLockDevice(), plugin.clearTimer()]).catch(console.warn),
    )
    await plugin.initLockDevice({
      mac: mac.replaceAll(':', ''),
      appKey: settings.lockAppKey,
      appsec: settings.lockAppSecret,
    })
    if (signal.aborted) return

    const read = () => plugin.getCodeState().then(({ code }) => report(fromIos(Number(code))), console.warn)
    const poll = setInterval(read, POLL_MS)
    const stopWatching = bluetooth.onStateChange((isOn) => isOn || clearInterval(poll))
    signal.addEventListener('abort', () => {
      clearInterval(poll)
      stopWatching()
    })
  }
}

export interface TruckLock {
  /**
   * Finds the lock and works it: the plugin decides whether that opens or closes it. A code that repeats the one
   * before is not reported.
   */
  start(onCode: (code: number) => void): Promise<void>
  /** Final, and harmless at any time: a start that is under way, or comes later, leaves nothing running. */
  stop(): void
}

/** Throws when the phone has no lock plugin. */
export function truckLock(mac: string): TruckLock {
  const adapter = system.info().osName === 'android' ? androidAdapter() : iosAdapter()
  const run = new AbortController()
  let currentCodeState: number = LockResultCode.Searching
  return {
    async start(onCode) {
      function report(code: number) {
        if (run.signal.aborted || code === currentCodeState) return
        currentCodeState = code
        onCode(code)
      }
      if (!run.signal.aborted) await adapter(mac, report, run.signal)
    },
    stop: () => run.abort(),
  }
}
