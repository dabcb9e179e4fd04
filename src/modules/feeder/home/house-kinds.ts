import type { Amount, HouseKind } from '@/network/http/farm-api/feeder/hosts.types'

export const HOUSE_KINDS: {
  key: HouseKind
  name: string
  feedName?: string
  color: string
  track: string
}[] = [
  { key: 'ph', name: '配怀舍', color: '#2a82e4', track: '#ebf2fb' },
  { key: 'hb', name: '后备舍', color: '#ff8d1a', track: '#fdf4e9' },
  { key: 'gz', name: '公猪站', feedName: '公猪舍', color: '#00baad', track: '#e8f7f7' },
  { key: 'fm', name: '分娩舍', color: '#29c1e3', track: '#edf9fc' },
  { key: 'by', name: '保育舍', color: '#7948ea', track: '#f1edfc' },
]

/** Over all kinds, without the tail that adding decimals leaves. */
export const sumOfKinds = (amountOf: (key: HouseKind) => Amount | undefined) =>
  Number(HOUSE_KINDS.reduce((sum, { key }) => sum + (Number(amountOf(key)) || 0), 0).toFixed(6))
