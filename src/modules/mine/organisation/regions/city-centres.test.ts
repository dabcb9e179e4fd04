import { expect, test } from 'vitest'
import { cityCentre } from './city-centres'
import { loadRegions } from './regions'

test('the map can open at every city that the farm form offers', async () => {
  const cities = (await loadRegions(2)).flatMap(({ children }) => children)
  expect(cities.filter(({ id }) => !cityCentre(id))).toEqual([])
  // 驻马店, by the code as text, which is how a stored farm may bring it.
  expect(cityCentre('411700')).toEqual({ latitude: 32.98, longitude: 114.02 })
})
