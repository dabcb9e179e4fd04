import { HOME_PAGE, LAUNCH_PAGE } from '@/runtime/address'
import { sessions } from '../../sandbox/accounts/sessions'
import { newestRelease } from '../../sandbox/shell/releases'
import { expect, test, type App } from '../support'

const expectButtons = (app: App, names: string[]) => expect(app.popup.getByRole('button')).toHaveText(names)
const expectCalls = (app: App, name: string, details: unknown[]) =>
  expect.poll(() => app.phone.calls(name)).toEqual(details)

test('an optional update is dismissed; asked for later, a failed resource package falls back to the full one', async ({
  app,
  sandbox,
}) => {
  const release = Object.assign(newestRelease(sandbox.world), { version: '99.0.0' })
  await app.phone.set({ unsignedPackage: 'resources' })
  await app.open()
  await expect(app.popup).toContainText('料塔余量支持实时刷新')
  await expectButtons(app, ['下次再说', '立即更新'])
  await app.tap('下次再说')
  await app.expectRoute(HOME_PAGE)

  await app.tab('我的').click()
  await app.tap(/^版本号/)
  const finishDownload = sandbox.faults.hold('pages.zip')
  await app.tap('立即更新')
  await expect(app.popup.getByRole('progressbar')).toBeVisible()
  await expectButtons(app, [])
  finishDownload()
  await expect(app.popup).toContainText('自动更新失败,请手动更新')
  await expectButtons(app, ['链接更新', '下次再说', '手动更新'])
  await app.tap('链接更新')
  await expectCalls(app, 'launch', [release.outDownloadUrl])
  await app.tap('手动更新')
  await expectCalls(app, 'install', ['full'])
  await expect(app.popup).toBeHidden()
})

test('a forced update whose code cannot be fetched lets nobody in, and is tried again', async ({
  app,
  sandbox,
  page,
}) => {
  Object.assign(newestRelease(sandbox.world), { version: '99.0.0', updateType: 1 })
  await page.route(/run-update.*\.js/, (route) => route.abort())
  await app.open()
  await expect(app.dialog).toContainText('更新加载失败')
  await app.expectRoute(LAUNCH_PAGE)
  await page.unrouteAll()
  await Promise.all([page.waitForEvent('load'), app.answerDialog('重试')])
  await expectCalls(app, 'install', ['resources'])
})

test('a forced update installs itself, or cannot be dismissed, and takes nothing over plain http', async ({
  app,
  sandbox,
}) => {
  const release = Object.assign(newestRelease(sandbox.world), { version: '99.0.0', updateType: 1 })
  await app.open()
  await expectCalls(app, 'restart', [undefined])
  await expectCalls(app, 'install', ['resources'])

  Object.assign(release, {
    wgt: 'http://cdn.example.com/pages.zip',
    download: 'http://cdn.example.com/app.apk',
    outDownloadUrl: 'javascript:alert(1)',
  })
  await app.phone.set({ osName: 'ios' })
  await app.open()
  await expectButtons(app, ['手动更新'])
  await app.systemBack()
  await app.page.mouse.click(10, 10)
  await app.tap('手动更新')
  await expectCalls(app, 'launch', [`${sandbox.url}/files/stores/ios`])
  await app.expectRoute(LAUNCH_PAGE)

  await app.phone.set({ osName: 'android' })
  await app.open()
  await expectButtons(app, ['链接更新', '手动更新'])
  await app.tap('链接更新')
  await app.expectToast('链接无效')
  await app.tap('手动更新')
  await app.expectToast('更新失败')
  await expectCalls(app, 'download', [])
  await app.expectRoute(HOME_PAGE)
})

test('a platform that cannot be reached is asked again when the user taps or comes back to the app', async ({
  app,
  sandbox,
  page,
}) => {
  await page.clock.install()
  const reconnect = sandbox.faults.disconnect('/api/version')
  await app.open()
  await app.expectToast('网络异常')
  await page.clock.fastForward(30_000)
  await app.tap('点击重试')
  await expect(app.button('点击重试')).toBeHidden()
  await page.clock.fastForward(30_000)
  await expect(app.button('点击重试')).toBeVisible()

  reconnect()
  await app.phone.lock()
  await Promise.all([page.waitForResponse(/api.version/), app.phone.unlock()])
  await expect(app.button('点击重试')).toBeHidden()
  await page.clock.fastForward(1500)
  await app.expectRoute(HOME_PAGE)
})

test('a start with an expired token opens a home page that is complete', async ({ app, sandbox, page }) => {
  await app.open('/lab/a')
  sessions(sandbox.world).farmTokens.clear()
  await page.goto(`${sandbox.url}/icon.svg`)
  await page.goto(sandbox.url)
  await expect(app.button(/生产管理/)).toBeVisible()
})

test('a start whose code does not arrive can be tried again, and never ends on an empty screen', async ({
  app,
  sandbox,
  page,
}) => {
  await app.open()
  for (const [code, timesDeclined] of [
    [/assets.index-/, 0],
    [/assets.shell-/, 2],
  ] as const) {
    await page.route(code, (route) => route.abort())
    await page.goto(`${sandbox.url}/icon.svg`)
    await page.goto(sandbox.url)
    for (let times = 0; times < timesDeclined; times++) await app.answerDialog('取消')
    const retry = page.getByRole('button', { name: /重试/ })
    await expect(retry).toBeVisible()
    await page.unrouteAll()
    await retry.click()
    await app.expectRoute(HOME_PAGE)
  }
})

test("a phone's browser offers the installed app until the banner is closed", async ({
  app,
  sandbox,
  page,
}) => {
  const banner = app.screen.getByRole('complementary', { name: '打开应用' })
  await app.phone.set({ installed: false, inWeChat: true })
  await app.open('/lab/a')
  await banner.locator('#launchAppBtn').dispatchEvent('error')
  await expectCalls(app, 'visit', [`${sandbox.url}/files/stores/android`])
  expect(sandbox.requests('js/config')[0]?.query).toEqual({ url: `${sandbox.url}/` })

  await app.phone.set({ inWeChat: false, osName: 'ios' })
  await app.open(HOME_PAGE)
  await app.tap('打开App', banner)
  await app.tap('立即打开')
  await app.expectToast('请允许浏览器打开应用，若未安装请先下载应用')
  await app.tap('立即下载')
  await expectCalls(app, 'visit', ['halvessa://', `${sandbox.url}/files/stores/ios`])
  await app.back()
  await app.tap('关闭', banner)
  await expect(banner).toBeHidden()
  await page.reload()
  await app.expectRoute(HOME_PAGE)
  expect(await app.stored('isShowOpenApp')).toBe(true)
})
