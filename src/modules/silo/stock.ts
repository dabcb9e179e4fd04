import { asPercent, isSet, withUnit } from '@/device-kit/figures'
import type { Silo } from '@/network/http/farm-api/silo/silos.types'
import type { Figure } from '@/network/http/farm-api/devices.types'

/** In the list, any feed at all fills a band of ten. */
export const listFill = (percentage?: Figure) => Math.ceil(asPercent(percentage) / 10) * 10

/** On the detail, the upper half rounds down, so that only a full silo looks full. */
export function detailFill(percentage?: Figure): number {
  const bands = asPercent(percentage) / 10
  return (bands >= 5 ? Math.floor(bands) : Math.round(bands)) * 10
}

/** A weight means nothing without a density, and an uncalibrated silo's 0 is no reading. */
export const isWeighed = ({ density, init }: Silo, weight?: Figure) =>
  isSet(density) && (init !== 0 || isSet(weight))

/** The latest measurement goes before the platform's running figure, which may have been typed in. */
export function listStock(silo: Silo) {
  const weight = isSet(silo.weight) ? silo.weight : silo.residualWeight
  return isWeighed(silo, weight) ? withUnit(weight, 'T') : '--'
}
