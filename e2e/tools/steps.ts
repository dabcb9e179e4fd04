import type { App } from '../support'

export const TOOLS = '/tools/pages/home'

/** Opens a tool from its card on the tools' home page. */
export async function openTool(app: App, card: string, tool: string) {
  await app.open(TOOLS)
  const heading = app.page.getByRole('heading', { name: card, exact: true })
  await app.tap(tool, app.screen.getByRole('navigation').filter({ has: heading }))
}

export async function chooseFrom(app: App, label: string, option: string) {
  await app.tap(label)
  await app.screen.getByRole('option', { name: option }).click()
}
