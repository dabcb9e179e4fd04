import { HOME_PAGE } from '@/runtime/address'
import { routePaths } from '../e2e/crawl/routes'
import { FIRST_LOAD_LIMIT_KB } from '../scripts/built-app'
import { type Figure } from './figure'
import type { Phone } from './phone'

/** A first start: launch page, sign-in, home grid. Gives the scripts and styles asked for up to each. */
async function startAndSignIn({ app, page, sandbox }: Phone) {
  const asked = new Set<string>()
  page.on('request', (request) => {
    const file = /assets\/.+\.(js|css)$/.exec(request.url())?.[0]
    if (file) asked.add(file)
  })
  await page.goto(sandbox.url)
  const { loginName, password } = app.account()
  await app.tap('账号')
  await app.screen.locator('form input').first().fill(loginName)
  await app.field('密码').fill(password)
  const signIn = [...asked]

  await app.screen.getByRole('checkbox').last().click()
  await app.tap('登录')
  await page
    .locator(`[data-route="${HOME_PAGE.slice(1)}"] .module-cell`)
    .first()
    .waitFor()
  return { signIn, home: [...asked] }
}

export const firstLoad: Figure = async ({ built, withPhone }) => {
  const { signIn, home } = await withPhone(startAndSignIn)
  // Nothing waits for it, but on a slow machine its turn comes before the grid has shown.
  const mqtt = built.filesOf(/node_modules\/mqtt\//)
  const size = (files: string[]) => ({
    value: built.kilobytes(files),
    unit: 'kB',
    atMost: FIRST_LOAD_LIMIT_KB,
    note: `${files.length} files`,
  })
  return [
    { what: 'until the sign-in page is usable', ...size(signIn) },
    {
      what: `until the home grid shows, with ${routePaths.length} routes`,
      ...size(home.filter((file) => !mqtt.includes(file))),
    },
  ]
}
