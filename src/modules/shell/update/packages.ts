import type { AppVersion } from '@/network/http/farm-api/shell/account'
import { updater, type PackageKind } from '@/platform'

export const isForced = ({ updateType }: AppVersion) => String(updateType) !== '0'

/** Code is fetched only over a line that nobody on the way can write to. */
function isTamperProof(address: string): boolean {
  const { protocol, hostname } = new URL(address)
  return (
    protocol === 'https:' || (protocol === 'http:' && ['localhost', '127.0.0.1', '[::1]'].includes(hostname))
  )
}

/** Downloads a package and hands it to the installer. Resolves whether it is installed. */
export async function installPackage(
  kind: PackageKind,
  address: string | null | undefined,
  onProgress: (percent: number) => void = () => {},
): Promise<boolean> {
  try {
    if (!address || !isTamperProof(address)) throw new Error(`Not an https address: ${address}`)
    await updater.install(kind, address, onProgress)
    return true
  } catch (error) {
    console.warn('The update failed', error)
    return false
  }
}
