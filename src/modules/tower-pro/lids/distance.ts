import type { FarmRange } from '@/network/http/farm-api/organisation.types'

const EARTH_RADIUS_M = 6_371_000

type Point = Pick<FarmRange, 'longitude' | 'latitude'>

const radians = (degrees?: number | string) => ((Number(degrees) || 0) * Math.PI) / 180

/** Metres along the great circle. A missing coordinate counts as 0. */
export function getDistance(from: Point, to: Point): number {
  const [fromLatitude, toLatitude] = [radians(from.latitude), radians(to.latitude)]
  const across = radians(to.longitude) - radians(from.longitude)
  const a =
    Math.sin((toLatitude - fromLatitude) / 2) ** 2 +
    Math.cos(fromLatitude) * Math.cos(toLatitude) * Math.sin(across / 2) ** 2
  return EARTH_RADIUS_M * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a))
}

export const isWithin = (farm: FarmRange, phone: Point) =>
  getDistance(phone, farm) <= (Number(farm.distance) || 0)

/** Only a farm that says so has no limit. */
export const isUnlimited = ({ scopeLimit }: FarmRange) => String(scopeLimit) === '0'
