import { HOME_PAGE } from '@/runtime/address'
import { routePaths } from '../e2e/crawl/routes'
import { FIRST_LOAD_LIMIT_KB } from '../scripts/built-app'
import { medians, type Figure } from './figure'
import type { Phone } from './phone'

const PLANNED_ROUTES = 516

/** A first start: launch page, sign-in, home grid. Gives the scripts and styles asked for up to each. */
async function startAndSignIn({ app, page, sandbox, slowDown }: Phone) {
  const asked = new Set<string>()
  page.on('request', (request) => {
    const file = /assets\/.+\.(js|css)$/.exec(request.url())?.[0]
    if (file) asked.add(file)
  })
  await slowDown()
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
  const tables = built.filesOf(/modules\/[^/]+\/routes\.ts$/)
  const found = await medians(3, async () => {
    const { signIn, home } = await withPhone(startAndSignIn)
    const unfetched = tables.filter((table) => !home.includes(table))
    return {
      signIn: built.kilobytes(signIn),
      signInFiles: signIn.length,
      home: built.kilobytes(home),
      homeFiles: home.length,
      unfetched: built.kilobytes(unfetched),
      unfetchedRoutes: routePaths.filter((path) =>
        built.chunks.some(({ fileName, code }) => unfetched.includes(fileName) && code.includes(path)),
      ).length,
    }
  })
  const toCome = Math.max(0, PLANNED_ROUTES - routePaths.length)
  const size = { unit: 'kB', atMost: FIRST_LOAD_LIMIT_KB }

  return [
    {
      what: 'until the sign-in page is usable',
      value: found.signIn,
      ...size,
      note: `${found.signInFiles} files`,
    },
    { what: 'until the home grid shows', value: found.home, ...size, note: `${found.homeFiles} files` },
    {
      what: 'route tables not fetched by then',
      value: found.unfetched,
      unit: 'kB',
      note: `${found.unfetchedRoutes} of ${routePaths.length} routes`,
    },
    {
      what: `with ${PLANNED_ROUTES} routes, at worst`,
      value: found.home + (toCome * found.unfetched) / found.unfetchedRoutes,
      ...size,
      note: `if all ${toCome} still to come were in the first load`,
    },
  ]
}
