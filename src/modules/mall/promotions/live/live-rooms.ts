import { formatDate } from '@/common/dates'
import { LiveStatus } from '@/common/mall-codes'
import { isRecord, parseJsonList } from '@/common/values'
import type { LiveRoom } from '@/network/http/mall-api/promotions'

const LABELS: Record<number, string | undefined> = {
  [LiveStatus.Live]: '直播中',
  [LiveStatus.Announced]: '预告',
  [LiveStatus.Ended]: '已结束',
}

export const roomLabel = ({ liveReplay, liveStatus }: LiveRoom) => (liveReplay ? '回放' : LABELS[liveStatus])

export const startText = ({ liveStatus, startTime }: LiveRoom) =>
  liveStatus === LiveStatus.Live || liveStatus === LiveStatus.Announced
    ? formatDate(startTime, 'M月DD日H:mm')
    : ''

/** A room in any other state cannot be opened. */
export const playerLink = ({ liveStatus, roomId }: LiveRoom, pluginId: string) =>
  LABELS[liveStatus] &&
  `plugin-private://${pluginId}/pages/live-player-plugin?room_id=${encodeURIComponent(roomId)}`

/** Two with their prices, and a third that counts the rest. */
export function roomGoods({ goodsJson }: LiveRoom) {
  const goods = parseJsonList(goodsJson).filter(isRecord)
  return goods.slice(0, 3).map(({ coverImg, price }, index) => ({
    picture: String(coverImg ?? ''),
    caption: index < 2 ? `¥${String(price ?? 0)}` : `+${goods.length - 2}`,
  }))
}
