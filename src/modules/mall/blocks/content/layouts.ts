// The arithmetic of the menu, the picture cube and the hot spots. Lengths are in rpx.
import type { Blocks, HotArea } from '@/network/http/mall-api/blocks.types'
import { choiceOf, numberOf } from '../styles'

const PAGE_WIDTH = 750

/** The menu's shown entries, page by page. A menu that slides is one page of any length. */
export function menuLayout({ menuConfig, tabConfig, number, rowsNum }: Blocks['menus']) {
  const entries = menuConfig?.list?.filter(({ status }) => status) ?? []
  if (choiceOf(tabConfig) !== 1) return { pages: [entries] }
  const columns = [3, 4][choiceOf(number)] ?? 5
  const size = columns * ([2, 3][choiceOf(rowsNum)] ?? 4)
  const pages = Array.from({ length: Math.ceil(entries.length / size) }, (_, page) =>
    entries.slice(page * size, (page + 1) * size),
  )
  return { columns, pages }
}

const CUBE_COLUMNS = [1, 2, 3, 2, 4, 2]
const [FEATURED, FLAT] = [3, 5]

/** Nothing for a cube that has no pictures, or none with a size. */
export function cubeLayout({ picStyle, tabConfig, lrConfig, spaceConfig }: Blocks['pictureCube']) {
  const [pictures, layout] = [picStyle?.picList ?? [], choiceOf(tabConfig)]
  const columns = CUBE_COLUMNS[layout]
  if (!columns || !pictures.length) return
  if (layout === FEATURED) {
    const rowHeight = PAGE_WIDTH / 4 - numberOf(spaceConfig)
    return { columns, rowHeight, pictures: pictures.slice(0, 3), isFeatured: true }
  }
  const drawnWidth = PAGE_WIDTH / columns - 2 * numberOf(lrConfig)
  const heights = pictures.map(({ width, height = 0 }) => (width ? (height * drawnWidth) / width : 0))
  const rowHeight = layout === FLAT ? PAGE_WIDTH / 4 : Math.max(...heights)
  return rowHeight > 0 ? { columns, rowHeight, pictures, isFeatured: false } : undefined
}

const DESIGNED_WIDTH = 456

/** Where a hot area lies on its picture: left, top, width and height. */
export function hotAreaBox(area: HotArea, { lrConfig }: Blocks['homeHotspot']): number[] {
  const scale = (PAGE_WIDTH - 4 * numberOf(lrConfig)) / DESIGNED_WIDTH
  return [area.starX, area.starY, area.areaWidth, area.areaHeight].map((length = 0) => length * scale)
}
