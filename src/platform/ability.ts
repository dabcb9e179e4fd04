import { Capacitor, registerPlugin } from '@capacitor/core'

const notAvailable = () => new Error('当前设备不支持此功能')

/**
 * Makes the function that opens one of the phone shell's own plugins (docs/native-bridge.md). Where the
 * shell has none, or there is no shell, it throws: an ability never pretends to have worked.
 */
export function bridge<Plugin>(name: string): () => Plugin {
  const plugin = registerPlugin<Plugin>(name)
  return () => {
    if (!Capacitor.isPluginAvailable(name)) throw notAvailable()
    return plugin
  }
}

export const inPhoneShell = () => Capacitor.isNativePlatform()

/** For the abilities that a browser does not have. */
export function requirePhoneShell() {
  if (!inPhoneShell()) throw notAvailable()
}
