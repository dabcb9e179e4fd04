import { settings } from '@/common/settings'
import type { Position } from '@/platform'
import { sendForJson } from './transport'

interface GeocodeAnswer {
  status?: string
  info?: string
  /** For a place without an address the provider sends an empty list, not empty text. */
  regeocode?: { formatted_address?: unknown }
}

/** The address at a position. Rejects with the map provider's reason, or the network's. */
export async function reverseGeocode({ longitude, latitude }: Position): Promise<string> {
  const { body } = await sendForJson({
    verb: 'GET',
    url: `${settings.mapBaseUrl}/v3/geocode/regeo`,
    data: { location: `${longitude},${latitude}`, key: settings.mapKey },
  })
  const { status, info, regeocode } = (body ?? {}) as GeocodeAnswer
  if (status !== '1') throw new Error(info || '地址解析失败')
  return typeof regeocode?.formatted_address === 'string' ? regeocode.formatted_address : ''
}
