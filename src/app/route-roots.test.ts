import { expect, test } from 'vitest'
import { allRoutes } from '@/runtime/route-table'
import { registerRoutes } from './route-roots'

/** The platform keeps no statistics of these modules. */
const NOT_RECORDED = /^(connect_device|feed-form|tools|materials|pig-feed|biosecurity|self-managed)\//

test('visits are recorded under the names that the platform counts them by', async () => {
  registerRoutes()
  const titles = new Map((await allRoutes()).map(({ path, title }) => [path, title]))

  expect([...titles].filter(([path, title]) => title && NOT_RECORDED.test(path))).toEqual([])
  // Both read "饲喂器" in their title bars.
  expect(titles.get('feeder/pages/home/feeder-breed-page')).toBe('配怀舍首页')
  expect(titles.get('feeder/pages/home/feeder-brith-page')).toBe('分娩舍首页')
}, 60_000)
