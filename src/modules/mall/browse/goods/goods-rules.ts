import dayjs from 'dayjs'
import { SaleStatus } from '@/common/mall-codes'
import { parseJson } from '@/common/values'
import type { ProductDetail } from '@/network/http/mall-api/goods'
import type { Query } from '@/runtime'
import { parseAddress } from '@/runtime/address'

export interface FlashSale {
  status: number
  /** What the countdown runs to, in Unix seconds. */
  time: number
}

function decoded(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** What a link asks for. A scanned code carries its own query as `scene`. */
export function readGoodsLink(query: Query) {
  const scanned = query.scene ? parseAddress(`?${decoded(query.scene)}`).query : undefined
  const { id = '', mt } = scanned ?? query
  const { sd = '', gd = '', rd } = { ...query, ...scanned }
  const sale: FlashSale | undefined = query.datatime
    ? { status: Number(query.status) || 0, time: Number(query.datatime) || 0 }
    : undefined
  return {
    id,
    marketingType: Number(mt) || 0,
    promoter: sd,
    groupActivityId: gd,
    groupRecordId: Number(rd) || 0,
    sale,
  }
}

export function flashSaleAt(
  now: number,
  hours: Pick<ProductDetail, 'startTimeStamp' | 'endTimeStamp'>,
): FlashSale {
  const { startTimeStamp: start = 0, endTimeStamp: end = 0 } = hours
  if (now < start) return { status: SaleStatus.Coming, time: start / 1000 }
  return now < end ? { status: SaleStatus.Running, time: end / 1000 } : { status: SaleStatus.Ended, time: 0 }
}

const VIDEO_FILE = /\.(mp4|m2v|mkv|rmvb|wmv|avi|flv|mov|m4v)$/i

/** Only the first entry can be the video. */
export function galleryOf(sliderImage: string | undefined): { video?: string; pictures: string[] } {
  const listed = parseJson(sliderImage)
  const entries = Array.isArray(listed) ? listed.map(String) : []
  const [first = '', ...pictures] = entries
  return VIDEO_FILE.test(first) ? { video: first, pictures } : { pictures: entries }
}

/** The options' pictures, or else the SKUs'. */
export function skuPictures({
  productAttr,
  productValue,
}: Pick<ProductDetail, 'productAttr' | 'productValue'>) {
  const distinct = (pictured: { image?: string }[]) => [
    ...new Set(pictured.flatMap(({ image }) => image || [])),
  ]
  const ofOptions = distinct((productAttr ?? []).flatMap(({ optionList }) => optionList ?? []))
  return ofOptions.length ? ofOptions : distinct(Object.values(productValue ?? {}))
}

/** Of a date as text, or of a time stamp in seconds or milliseconds. */
export function unixSeconds(moment: number | string | undefined): number {
  const stamp = Number(moment ?? 0)
  if (Number.isNaN(stamp)) return dayjs(moment).unix()
  return stamp > 1e11 ? stamp / 1000 : stamp
}
