import { expect, type App } from '../../support'

/** Opens a note's comments in their sheet. There is none while they are in view, as until the note's picture has come. */
export async function openComments(app: App) {
  const heading = app.screen.getByRole('heading', { name: /^评论/ })
  await expect(heading).toBeVisible()
  await expect(heading).not.toBeInViewport()
  await app.tap('评论')
}
