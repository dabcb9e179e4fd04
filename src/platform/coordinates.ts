import gcoord from 'gcoord'
import type { Position } from './location'

/**
 * The phone tells its position in WGS-84, while maps of China and their providers use GCJ-02, which lies some
 * hundred metres off. Outside China the two are the same.
 */
export function toGcj02(position: Position): Position {
  const point: [number, number] = [position.longitude, position.latitude]
  const [longitude, latitude] = gcoord.transform(point, gcoord.WGS84, gcoord.GCJ02)
  return { latitude, longitude }
}
