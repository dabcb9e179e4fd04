import type { FoundDevice } from '@/platform'

const strength = ({ RSSI }: FoundDevice) => RSSI ?? Number.MIN_SAFE_INTEGER

/** Adds a report's devices of one family, strongest first. Rows never move, so none slips from under a finger. */
export function mergeReport(
  listed: readonly FoundDevice[],
  report: readonly FoundDevice[],
  scanServices: readonly string[],
): FoundDevice[] {
  const heard = report
    .map((device) => ({ ...device, localName: device.localName?.toUpperCase() }))
    .filter(({ localName }) => scanServices.some((fragment) => localName?.includes(fragment)))
    .sort((a, b) => strength(b) - strength(a))
  return [...new Map([...listed, ...heard].map((device) => [device.deviceId, device])).values()]
}
