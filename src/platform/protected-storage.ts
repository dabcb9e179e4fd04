import { parseJson } from '@/common/values'
import { inPhoneShell } from './ability'

interface Vault {
  getItem(key: string): Promise<string | null>
  setItem(key: string, text: string): Promise<void>
  removeItem(key: string): Promise<void>
}

// The plugin's own browser side writes in the clear, so a browser gets a vault of ours. The wrapping
// record is needed because a plugin answers to every name, `then` included.
const open = async (): Promise<{ vault: Vault }> => ({
  vault: inPhoneShell()
    ? (await import('@aparajita/capacitor-secure-storage')).SecureStorage
    : (await import('./browser-vault')).browserVault,
})

/** Where nothing can be kept safely, nothing is kept. */
const withVault = <T>(action: (vault: Vault) => Promise<T>) =>
  open()
    .then(({ vault }) => action(vault))
    .catch((error) => void console.warn('Protected storage is not available', error))

/** For entries that hold passwords. It outlives signing out, and never rejects. */
export const protectedStorage = {
  get: async <T>(key: string) => parseJson<T>(await withVault((vault) => vault.getItem(key))),
  set: (key: string, value: unknown) => withVault((vault) => vault.setItem(key, JSON.stringify(value))),
  remove: (key: string) => withVault((vault) => vault.removeItem(key)),
}
