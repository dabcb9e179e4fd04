import type { PickUpPoint } from '@/network/http/mall-api/checkout'
import { showPlace } from '@/page-kit'
import { showToast } from '@/runtime'

/** Opens the map at a shop's counter. */
export async function showPickUpPoint(name: string, point: PickUpPoint = {}) {
  const [latitude, longitude] = [Number(point.latitude), Number(point.longitude)]
  if (!latitude || !longitude) return showToast('缺少经纬度信息无法查看地图！')
  await showPlace({ latitude, longitude, name, address: point.addressDetail ?? '' })
}
