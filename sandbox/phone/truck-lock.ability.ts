import { system } from '@/platform'
import { lockPlugins } from '@/platform/truck-lock'
import { onPhone, record, setting, simulate } from './phone'

const STEP_MS = 900

/**
 * Both lock plugins, over locks that start closed and change at every use. `lockCodes`, such as "1001,302,210", is
 * what the plugin reports instead, in its own system's numbering. While that is empty it reports only what the event
 * `lockCode` gives it.
 */
export default function simulateTruckLock() {
  const real = { ...lockPlugins }
  const openLocks = new Set<string>()
  const listeners = new Set<(result: { code: number }) => void>()
  let timers: ReturnType<typeof setTimeout>[] = []
  let current = 0

  function report(code: number) {
    current = code
    listeners.forEach((listener) => listener({ code }))
  }
  onPhone('lockCode', report)

  async function begin(mac: string, { opened, closed }: { opened: number; closed: number }) {
    record('lockStart', mac)
    current = 0
    const script = setting('lockCodes', `1001,302,${openLocks.has(mac) ? closed : opened}`)
    const step = (code: number) => {
      if (code === opened) openLocks.add(mac)
      if (code === closed) openLocks.delete(mac)
      report(code)
    }
    timers = (script.match(/\d+/g) ?? []).map((code, index) =>
      setTimeout(step, (index + 1) * STEP_MS, Number(code)),
    )
  }

  async function end() {
    record('lockStop')
    timers.forEach(clearTimeout)
  }

  simulate(lockPlugins, {
    android: () => ({
      start: ({ macs }) => begin(macs.join(), { opened: 307, closed: 306 }),
      stop: end,
      async addListener(_event, listener) {
        listeners.add(listener)
        return { remove: async () => void listeners.delete(listener) }
      },
    }),
    ios: () =>
      system.info().osName === 'ios'
        ? {
            initLockDevice: ({ mac }) => begin(mac, { opened: 306, closed: 307 }),
            getCodeState: async () => ({ code: current }),
            closeLockDevice: end,
            clearTimer: async () => {},
          }
        : real.ios(),
  })
}
