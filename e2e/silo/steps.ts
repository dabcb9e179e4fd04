import { expect, type App } from '../support'

export { answer, lastSent, longPress, sent } from '../tower/steps'

export const LIST = '/feed-silo/pages/feed-silo/feed-silo'

/** On a sort page, drags the second row above the first. */
export async function swapFirstTwo(app: App) {
  const { mouse } = app.page
  await expect(app.text('提示：长按设备名称拖动排序')).toBeVisible()
  const name = (await app.rows.nth(1).textContent()) ?? ''
  await app.rows.nth(1).hover()
  await mouse.down()
  await expect(app.rows.nth(1)).toHaveClass(/sortable-chosen/)
  const first = (await app.rows.first().boundingBox())!
  await mouse.move(first.x + first.width / 2, first.y + 8, { steps: 8 })
  await expect(app.rows.first()).toHaveText(name)
  await mouse.up()
}
