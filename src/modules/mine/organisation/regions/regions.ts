import { lookUp } from '@/common/code-tables'
import { sameId, type Id } from '@/common/values'
import { pickRegionPath } from '@/page-kit'
import type { Position } from '@/platform'

export interface Region {
  /** Its administrative code. */
  id: number
  name: string
  children: Region[]
}

interface AreaOption {
  text: string
  value: string
  children?: AreaOption[]
}

/** The provinces, down to their cities (2 levels) or to the cities' areas (3). */
export async function loadRegions(levels: 2 | 3): Promise<Region[]> {
  const { useCascaderAreaData } = await import('@vant/area-data')
  const convert = (options: AreaOption[] = [], depth: number): Region[] =>
    depth
      ? options.map(({ text, value, children }) => ({
          id: Number(value),
          name: text,
          children: convert(children, depth - 1),
        }))
      : []
  return convert(useCascaderAreaData(), levels)
}

export const pickRegion = (levels: 2 | 3, current: readonly Region[]) =>
  pickRegionPath<Region>(
    {
      under: async (path) => path.at(-1)?.children ?? loadRegions(levels),
      goesDeeper: (path) => !!path.at(-1)?.children.length,
      idOf: ({ id }) => id,
      nameOf: ({ name }) => name,
    },
    current,
  )

/** From the province down to the last-level region with this id. Empty when there is none. */
export function regionPath(regions: readonly Region[], id: Id | undefined): Region[] {
  for (const region of regions) {
    const below = regionPath(region.children, id)
    if (below.length || (!region.children.length && sameId(region.id, id))) return [region, ...below]
  }
  return []
}

/** Latitude and longitude of the provincial capitals, by city code. */
const cityLocation: Record<number, [number, number]> = {
  110100: [39.9, 116.41],
  120100: [39.08, 117.2],
  130100: [38.04, 114.51],
  140100: [37.87, 112.55],
  150100: [40.84, 111.75],
  210100: [41.8, 123.43],
  220100: [43.82, 125.32],
  230100: [45.8, 126.53],
  310100: [31.23, 121.47],
  320100: [32.06, 118.8],
  330100: [30.27, 120.16],
  340100: [31.82, 117.23],
  350100: [26.07, 119.3],
  360100: [28.68, 115.86],
  370100: [36.65, 117.12],
  410100: [34.75, 113.63],
  420100: [30.59, 114.31],
  430100: [28.23, 112.94],
  440100: [23.13, 113.26],
  450100: [22.82, 108.37],
  460100: [20.04, 110.2],
  500100: [29.56, 106.55],
  510100: [30.57, 104.07],
  520100: [26.65, 106.63],
  530100: [24.88, 102.83],
  540100: [29.65, 91.17],
  610100: [34.34, 108.94],
  620100: [36.06, 103.83],
  630100: [36.62, 101.78],
  640100: [38.49, 106.23],
  650100: [43.83, 87.62],
}

/** Where the map should open for a city. For any other it opens at the phone's position. */
export function cityCentre(cityId: Id): Position | undefined {
  const location = lookUp(cityLocation, cityId)
  return location && { latitude: location[0], longitude: location[1] }
}
