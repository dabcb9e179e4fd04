import { settings } from '@/common/settings'
import type { Position } from '@/platform'
import { sendForJson } from './transport'

/** For what has no address the provider sends an empty list, not empty text. */
type ProviderText = string | []

interface GeocodeAnswer {
  status?: string
  info?: string
  regeocode?: { formatted_address?: ProviderText; pois?: { name?: ProviderText; address?: ProviderText }[] }
}

export interface NamedPlace {
  name: string
  address: string
}

const textOf = (text?: ProviderText) => (typeof text === 'string' ? text : '')

async function askProvider({ longitude, latitude }: Position, options?: { extensions: 'all' }) {
  const { body } = await sendForJson({
    verb: 'GET',
    url: `${settings.mapBaseUrl}/v3/geocode/regeo`,
    data: { location: `${longitude},${latitude}`, key: settings.mapKey, ...options },
    timeout: 15_000,
  })
  const { status, info, regeocode } = (body ?? {}) as GeocodeAnswer
  if (status !== '1') throw new Error(info || '地址解析失败')
  return regeocode
}

/** The address at a position. Rejects with the map provider's reason, or the network's. */
export const reverseGeocode = async (position: Position) =>
  textOf((await askProvider(position))?.formatted_address)

/** The address at a position (GCJ-02), then the places around it that the provider knows by name. */
export async function placesAround(position: Position): Promise<NamedPlace[]> {
  const { formatted_address: address, pois = [] } = (await askProvider(position, { extensions: 'all' })) ?? {}
  return [{ name: address, address }, ...pois]
    .map((place) => ({ name: textOf(place.name), address: textOf(place.address) }))
    .filter(({ name }) => name)
}
