// Opens every registered route with all well, by a forged link, with everything going wrong, and as the network returns.
// ROUTES=<pattern> narrows it; SCREENSHOTS=1 saves each page, and a contact sheet, under .cache/screenshots.
import { expect, test } from '../support'
import { expectWholeOnceBack, readScreen } from './back-online'
import { SCREENSHOT_FOLDER } from './contact-sheet'
import { FORGED, forge } from './forge'
import { findClashes, findFlaws } from './inspect'
import { openingOf, openOverLabPage, watchRequests } from './open'
import { expectKept } from './read-again'
import { loadSamples, routePaths, routePathsIn } from './routes'

const samples = await loadSamples()
const EVERY_SERVER = /^\w+ \/(?!files\/)/

const wanted = new RegExp(process.env.ROUTES ?? '')

for (const path of routePathsIn(process.env.MODULE).filter((candidate) => wanted.test(candidate))) {
  test(`crawl: ${path}`, async ({ app, sandbox, page }) => {
    const sample = samples[path] ?? {}
    const opening = openingOf(sample, sandbox)
    await app.open('/lab/a', { as: sample.as, stored: sample.stored?.(sandbox.world) })
    const settled = watchRequests(page)

    async function expectSound(way: string, healthy = false) {
      await settled()
      await expect.poll(() => page.evaluate(findFlaws, { healthy }), { message: way }).toEqual([])
      expect(app.errors, way).toEqual([])
    }

    await openOverLabPage(app, path, opening)
    await expectSound('healthy', true)
    if (!sample.leaves) await app.expectRoute(path)
    if (process.env.SCREENSHOTS)
      await page.screenshot({ path: `${SCREENSHOT_FOLDER}/${path.replaceAll('/', '-')}.png` })
    await page.setViewportSize({ width: 360, height: 740 })
    await expectSound('healthy, at 360 px', true)
    const setTextSize = (size: string) =>
      page.evaluate((value) => document.body.style.setProperty('-webkit-text-size-adjust', value), size)
    await setTextSize('130%')
    await expectSound('healthy, in large type', true)
    await expect.poll(() => page.evaluate(findClashes), { message: 'in large type' }).toEqual([])
    await setTextSize('')
    const said = await page.evaluate(readScreen)

    if (opening.query) {
      await app.page.evaluate(
        async ([url, query]) => void (await window.lab.openAddress(url, query, window.lab.reLaunch as never)),
        [`/${path}`, forge(opening.query) as object] as const,
      )
      await expectSound('a forged link')
      await expect(app.screen).not.toContainText(FORGED)
    }

    const troubles = [
      { way: 'refused', begin: () => sandbox.faults.refuse(EVERY_SERVER, '服务暂不可用'), opening },
      { way: 'unreachable', begin: () => sandbox.faults.disconnect(EVERY_SERVER), opening },
      {
        way: 'null data, no parameters',
        begin: () => sandbox.faults.succeed(EVERY_SERVER, null),
        opening: {},
      },
      ...(opening.query
        ? [{ way: 'null data', begin: () => sandbox.faults.succeed(EVERY_SERVER, null), opening }]
        : []),
    ]
    for (const trouble of troubles) {
      const end = trouble.begin()
      await openOverLabPage(app, path, trouble.opening)
      await expectSound(trouble.way)
      end()
      if (trouble.way !== 'unreachable') continue
      const open = () => openOverLabPage(app, path, opening)
      if (!sample.varies) await expectWholeOnceBack(app, { path, said, settled, open })
      // What the user does here changes the page's records, and the next trouble signs him out of the mall.
      await expectKept(app, sample, open, settled)
    }
  })
}

test('crawl: covers every registered route, and each is registered once', async ({ app }) => {
  await app.open('/lab/a')
  const registered = await app.page.evaluate(async () =>
    (await window.lab.allRoutes()).map(({ path }) => path),
  )
  expect(registered.filter((path) => !path.startsWith('lab/')).sort()).toEqual([...new Set(routePaths)])
  expect(routePaths).toEqual(expect.arrayContaining(Object.keys(samples)))
})
