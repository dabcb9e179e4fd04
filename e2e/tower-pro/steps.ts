import { proTowerById } from '../../sandbox/tower-pro/towers'
import type { App, Sandbox } from '../support'

export const LIST = '/feed-tower-pro/pages/feed-tower/feed-tower'

/** Goes from the list to the detail of a tower that moves on only when the journey says so. */
export async function openDetail(app: App, { world }: Sandbox, id: number) {
  const tower = Object.assign(proTowerById(world, id), { stepwise: true })
  await app.open(LIST)
  await app.scrollUntil(app.button(tower.name))
  await app.tap(tower.name)
  await app.expectRoute('/feed-tower-pro/pages/tower-detail/tower-detail')
  return tower
}
