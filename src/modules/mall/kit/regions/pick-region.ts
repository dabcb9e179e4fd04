import type { Region } from '@/network/http/mall-api/addresses'
import { pickRegionPath } from '@/page-kit'
import { COUNTRY_ID, regionsUnder } from './levels'

/**
 * Lets the user choose a region level by level, starting from the `address` chosen before. Resolves with the
 * regions from the province down. `cityShow` ends the choice at the city (1), the district (2) or the street (3).
 */
export const pickRegion = (address: readonly Region[] = [], cityShow = 3) =>
  pickRegionPath<Region>(
    {
      under: (path) => regionsUnder(path.at(-1)?.regionId ?? COUNTRY_ID, path.length + 1),
      goesDeeper: (path) => !!path.at(-1)?.isChild && path.length <= cityShow,
      idOf: ({ regionId }) => regionId,
      nameOf: ({ regionName }) => regionName,
    },
    address,
  )

export const regionText = (regions: readonly Region[]) =>
  regions.map(({ regionName }) => regionName).join('/')
