import { expect, test, type App } from '../support'

type Step = [action: string, livePages: string]

/** Runs a step such as "push b" or "back 2" against the runtime, or in the browser's own controls. */
async function perform(app: App, action: string) {
  const [verb = '', target = ''] = action.split(' ')
  if (verb === 'browser-back') return app.page.evaluate(() => history.back())
  if (verb === 'reload') return app.page.reload()
  if (verb === 'type') return app.page.evaluate((hash) => (location.hash = hash), `#/lab/${target}`)
  if (verb === 'double-tap') return app.doubleTap(app.button(target))
  await app.page.evaluate(
    async ([kind, name]) => {
      const { navigateTo, redirectTo, reLaunch, switchTab, navigateBackTo, navigateBack } = window.lab
      const opener = {
        push: navigateTo,
        redirect: redirectTo,
        relaunch: reLaunch,
        tab: switchTab,
        'back-to': navigateBackTo,
      }[kind]
      await (opener ? opener(`/lab/${name}`) : navigateBack(Number(name)))
    },
    [verb, target] as const,
  )
}

// prettier-ignore
const SEQUENCES: Record<string, Step[]> = {
  'several steps back': [['push b', 'a b'], ['push c', 'a b c'], ['push b', 'a b c b'], ['back 2', 'a b'], ['back 9', 'a']],
  'redirect, then back': [['push b', 'a b'], ['redirect c', 'a c'], ['browser-back', 'a']],
  'relaunch': [['push b', 'a b'], ['relaunch c', 'c']],
  'the same route twice': [['push b', 'a b'], ['push c', 'a b c'], ['push b', 'a b c b'], ['back-to b', 'a b'], ['back-to c', 'a b']],
  'a refused navigation': [['push b', 'a b'], ['push nowhere', 'a b'], ['type nowhere', 'a b'], ['browser-back', 'a']],
  'a reload and a typed address': [['push b', 'a b'], ['reload', 'b'], ['type c', 'c'], ['push a', 'c a'], ['browser-back', 'c']],
  'a double tap': [['push c', 'a c'], ['double-tap 打开', 'a c b'], ['double-tap 返回', 'a c']],
  'tabs': [['tab tab1', 'tab1'], ['push b', 'tab1 b'], ['tab tab2', 'tab1 tab2'], ['tab tab1', 'tab2 tab1'], ['relaunch a', 'a']],
}

for (const [name, steps] of Object.entries(SEQUENCES)) {
  test(`navigation: ${name}`, async ({ app }) => {
    await app.open('/lab/a')
    for (const [action, names] of steps) {
      const paths = names.split(' ').map((page) => `lab/${page}`)
      await perform(app, action)
      await app.expectRoute(paths.at(-1) ?? '')
      await expect(app.page, action).toHaveURL(new RegExp(`#/${paths.at(-1)}$`))
      expect(await app.page.evaluate(() => window.lab.livePaths()), action).toEqual(paths)
      await expect(app.page.locator('.page')).toHaveCount(paths.length)
    }
  })
}

test('a page gets its parameters and messages intact, and the covered one keeps its state', async ({
  app,
}) => {
  const name = 'A&B=1 #2 100% ?+{"耳号"}'
  await app.open('/lab/a')
  await app.field('文字').fill('未保存')
  await app.page.evaluate(async (given) => {
    const opened = await window.lab.navigateTo('/lab/b', { name: given, absent: undefined })
    opened?.emit('greeting', '你好')
  }, name)
  await expect(app.field('参数')).toHaveText(name)
  await expect(app.field('事件')).toContainText('你好')
  expect(app.query()).toEqual({ name })

  await app.back()
  await expect(app.field('文字')).toHaveValue('未保存')
  await expect(app.field('事件')).toHaveText('show,show')
  expect(await app.page.evaluate(() => window.lab.refreshList.emit().length), 'listeners left').toBe(1)
})

test('an address from outside brings a page no name, unless the app hands it over', async ({ app }) => {
  await app.open('/lab/b', { query: { name: '伪造' } })
  await expect(app.field('事件')).toContainText('show')
  await expect(app.screen.getByLabel('参数')).toBeEmpty()
  await app.open('/lab/b', { handed: { name: '真名' } })
  await expect(app.field('参数')).toHaveText('真名')
  await app.page.reload()
  await expect(app.field('事件')).toContainText('show')
  await expect(app.screen.getByLabel('参数')).toBeEmpty()
})

test('the app does not start within another site', async ({ app, sandbox }) => {
  // Another origin on the same machine: browsers keep real sites from framing a local address.
  await app.page.goto(`${sandbox.url.replace('127.0.0.1', 'localhost')}/outdated.html`)
  await app.page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement('iframe'), { src }))
  }, `${sandbox.url}/#/lab/a`)
  const frame = app.page.frameLocator('iframe')
  await expect(frame.getByText('请直接打开应用')).toBeVisible()
  await expect(frame.locator('.page')).toHaveCount(0)
})

test('a link to a visited tab page brings its query, and the tab bar keeps the page', async ({ app }) => {
  await app.open('/lab/tab1')
  for (const step of ['tab tab2', 'push tab1?name=饲料', 'tab tab2', 'tab tab1']) await perform(app, step)
  await expect(app.field('参数')).toHaveText('饲料')
  expect(await app.page.evaluate(() => window.lab.livePaths())).toEqual(['lab/tab2', 'lab/tab1'])
})

test('a page that cannot be fetched or drawn leaves the app usable', async ({ app }) => {
  await app.open('/lab/a')
  await app.field('文字').fill('未保存')
  await app.page.route(/FormPage/, (route) => route.abort())
  await app.page.evaluate(() => void window.lab.navigateTo('/lab/form'))
  await expect(app.dialog).toContainText('页面加载失败')
  await app.answerDialog('重试')
  await expect(app.dialog).toContainText('未保存的内容将会丢失')
  await app.answerDialog('取消')
  await expect(app.field('文字')).toHaveValue('未保存')

  await perform(app, 'push broken')
  await expect(app.text('页面出错了')).toBeVisible()
  await app.back()
  await app.expectRoute('lab/a')
  expect(app.errors.splice(0).join()).toContain('null')
})

test('a visit of a titled page is recorded when the app leaves the front', async ({ app, sandbox }) => {
  await app.page.clock.install()
  await app.open('/lab/a')
  await app.page.clock.fastForward(3000)
  await app.phone.emit('foreground', false)
  await expect
    .poll(() => sandbox.requests('/page-visit-duration/save').map(({ body }) => body))
    .toMatchObject([{ clientType: 'Android', pageName: '甲' }])
})

test('an old iPhone is asked to update each time the app shows', async ({ app }) => {
  await app.phone.set({ osName: 'ios', osVersion: '17.5' })
  await app.open('/lab/a')
  await app.answerDialog('我已知晓')
  await app.phone.emit('foreground', true)
  await expect(app.dialog).toContainText('当前系统版本过低，请更新系统')
})

test('a relaunch waits neither for the code of a page nor for the offer to fetch it again', async ({
  app,
}) => {
  await app.open('/lab/a')
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await app.page.route(/ListPage/, (route) => released.then(() => route.continue()))
  await app.page.route(/FormPage/, (route) => route.abort())

  const requested = app.page.waitForRequest(/ListPage/)
  const slowOpening = app.page.evaluate(async () => !!(await window.lab.navigateTo('/lab/list')))
  await requested
  await perform(app, 'relaunch b')
  release()
  expect(await slowOpening).toBe(false)

  await app.page.evaluate(() => void window.lab.navigateTo('/lab/form'))
  await expect(app.dialog).toContainText('页面加载失败')
  await perform(app, 'relaunch c')
  await expect(app.dialog).toBeHidden()
  await perform(app, 'push a')
  expect(await app.page.evaluate(() => window.lab.livePaths())).toEqual(['lab/c', 'lab/a'])
})

test('the back key leaves a page from which a link is still being read', async ({ app, sandbox }) => {
  await app.open('/lab/a')
  await perform(app, 'push b')
  const release = sandbox.faults.hold('/api/tower/detail')
  const opening = app.page.evaluate(
    async () => !!(await window.lab.openAddress('/tower/pages/tower-detail/detail', { towerId: 101 })),
  )
  await expect(app.waiting).toBeVisible()
  await app.systemBack()
  await app.expectRoute('lab/a')
  release()
  expect(await opening).toBe(false)
  await app.expectRoute('lab/a')
})

test('the back key ends a full screen, and the page stays', async ({ app }) => {
  await app.open('/lab/a')
  await perform(app, 'push b')
  await app.screen.evaluate((page) => page.requestFullscreen())
  await app.systemBack()
  await expect.poll(() => app.page.evaluate(() => document.fullscreenElement)).toBe(null)
  await app.expectRoute('lab/b')
})

test('going back twice from a page that stands alone opens home once', async ({ app }) => {
  await app.open('/lab/a')
  const sameHome = await app.page.evaluate(async () => {
    const { navigateBack, currentPages } = window.lab
    const [first, second] = await Promise.all(
      [navigateBack(), navigateBack()].map((back) => back.then(() => currentPages()[0])),
    )
    return first === second
  })
  expect(sameHome).toBe(true)
  await app.expectRoute('pages/index/index')
})

test('a first page that cannot be fetched is offered again', async ({ app, sandbox }) => {
  await app.open('/lab/a')
  await app.page.goto(`${sandbox.url}/icon.svg`)
  await app.page.route(/ListPage/, (route) => route.abort())
  await app.page.goto(`${sandbox.url}/#/lab/list`)
  await expect(app.dialog).toContainText('页面加载失败')
  await app.page.unroute(/ListPage/)
  await app.answerDialog('重试')
  await expect(app.text('第1行')).toBeVisible()
})
