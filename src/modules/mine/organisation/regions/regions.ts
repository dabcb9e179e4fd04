import { sameId, type Id } from '@/common/values'
import { pickRegionPath } from '@/page-kit'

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
