import type { Id } from '@/common/values'
import { openPopup } from '@/runtime'
import RegionSheet from './RegionSheet.vue'

/** A table of regions, or a service that lists them. A path runs from the province down. */
export interface RegionSource<Region> {
  /** The regions beneath the path's last one. For an empty path, the provinces. */
  under(path: readonly Region[]): Promise<readonly Region[]>
  /** Whether there is a further level to choose after this path, which is never empty. */
  goesDeeper(path: readonly Region[]): boolean
  idOf(region: Region): Id
  nameOf(region: Region): string | undefined
}

/** Lets the user choose a region level by level, starting from the path chosen before. */
export const pickRegionPath = <Region>(source: RegionSource<Region>, current: readonly Region[]) =>
  openPopup(RegionSheet<Region>, { source, current })
