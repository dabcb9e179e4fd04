import { expect, test } from '../support'

test('a profile that was not passed on is saved once more, and its user signs in again if he must', async ({
  app,
  sandbox,
}) => {
  await app.open('pages/index/index')
  await app.tab('我的').click()
  await app.tap(/个人信息/)
  await app.field('昵称').fill('老王')
  const reconnect = sandbox.faults.disconnect('refreshSession')
  await app.tap('保存修改')
  await app.expectToast('网络异常')
  reconnect()
  // The platforms know only the old profile until the session is renewed, and a lost answer has that read again.
  app.account().nickName = '王建国'
  const restore = sandbox.faults.disconnect('/sso/user/userInfo')
  await app.tap('保存修改')
  await app.expectToast('网络异常')
  await expect(app.waiting).toBeHidden()
  await app.page.waitForLoadState('networkidle')
  restore()
  await expect(app.field('昵称')).toHaveValue('老王')
  await app.tap('保存修改')
  await app.expectRoute('pages/index/index')
  await expect(app.screen).toContainText('老王')

  await app.tap(/个人信息/)
  sandbox.faults.loseAnswer('refreshSession')
  await app.tap('保存修改')
  await app.expectRoute('pages/login/login')
})

test('the profile is saved without placeholders, and gets a cropped avatar', async ({ app, sandbox }) => {
  const saves = () => sandbox.requests('/sso/user/userInfo').map(({ body }) => body)
  Object.assign(app.account(), { avatar: `${sandbox.url}/files/`, nickName: '' })
  await app.open('pages/index/index')
  await app.tab('我的').click()
  // As by another administrator, among the staff.
  app.account().realName = '王建业'
  await app.tap(/个人信息/)

  await expect(app.field('真实姓名')).toHaveValue('王建业')
  await expect(app.field('昵称')).toHaveAttribute('placeholder', '-')
  await app.tap('保存修改')
  await app.expectToast('昵称不能为空')
  await app.field('昵称').fill('老王')
  // On another phone with the same account.
  app.account().realName = '王建民'
  const reconnect = sandbox.faults.disconnect('/sso/user/userInfo')
  await app.tap('保存修改')
  await expect(app.toast).not.toHaveText('昵称不能为空')
  await expect(app.waiting).toBeHidden()
  reconnect()
  expect(saves().at(-1)).toEqual({
    avatar: '',
    nickName: '老王',
    realName: '王建民',
    sex: 0,
    birthday: '',
    province: '河南省',
    city: '南阳市',
  })

  await app.choose('性别', '男')
  await app.field('出生日期').click()
  // Past a month that has no 31st.
  for (const entry of ['31日', '06月', '10月']) {
    await app.popup.getByText(entry).dispatchEvent('click')
    await expect(app.popup.getByText(entry)).toBeInViewport()
  }
  await app.tap('确定', app.popup)
  await app.tap('头像')
  await app.choosePictures(async () => {
    await app.tap('从相册选择')
    await app.answerDialog('同意')
  })
  const confirmCrop = () => app.tap('确定', app.screen.getByRole('dialog', { name: '裁剪头像' }))
  sandbox.faults.refuse('upload/image', '图片过大', { times: 1 })
  await confirmCrop()
  await app.expectToast('图片过大')
  await confirmCrop()
  await app.expectToast('上传成功')
  expect(sandbox.requests('upload/image').at(-1)?.query).toEqual({ model: 'maintain', pid: '0' })
  await app.systemBack()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')

  const [session, attempts] = [await app.stored('sessionId'), saves().length]
  await app.doubleTap(app.button('保存修改'))
  await expect(app.button(/老王/).locator('img')).toHaveAttribute('src', /uploads/)
  expect(saves().slice(attempts)).toMatchObject([{ nickName: '老王', sex: 1, birthday: '2020-10-31' }])
  expect(await app.stored('sessionId')).not.toBe(session)
})

test('the mine tab asks for a password first, checks the version and shows the privacy policy', async ({
  app,
}) => {
  app.account().password = ''
  await app.open('pages/index/index')
  await app.tab('我的').click()
  await expect(app.button('设置密码')).toBeVisible()
  await app.tap('修改手机号')
  await expect(app.dialog).toContainText('请先完善密码')
  await app.answerDialog('取消')

  await app.tap(/版本号 v\d/)
  await app.expectToast('当前已是最新版')

  await app.tap('用户协议与隐私政策')
  await expect(app.screen.frameLocator('iframe').frameLocator('iframe').getByRole('heading')).toHaveText(
    '隐私政策',
  )
})

test('the web view keeps a guide’s reader in the guide, and a page away from the app’s storage', async ({
  app,
  sandbox,
}) => {
  const guide = `${sandbox.url}/files/guide`
  const asked: string[] = []
  await app.page.route(/\/files\/(guide|elsewhere)/, (route) => {
    asked.push(route.request().url())
    return route.fulfill({
      contentType: 'text/html',
      body: `<a href="${guide}/2">next</a> <a href="/files/elsewhere">away</a> <p></p>
        <script>document.querySelector('p').textContent = location.pathname + ' ' + origin</script>`,
    })
  })
  await app.open('pages/webview/webview', { query: { url: encodeURIComponent(`${guide}/1`), from: 'mine' } })
  const content = app.screen.frameLocator('iframe').frameLocator('iframe')

  await content.getByText('next').click()
  await expect(content.locator('p')).toHaveText('/files/guide/2 null')
  await content.getByText('away').click()
  await expect(content.locator('p')).toHaveText('/files/guide/1 null')
  expect(asked.join()).not.toContain('elsewhere')
  expect(app.errors.splice(0).join()).toContain('frame-src')
})

test('a foreign site opens in the browser, and a framed one gains nothing at the app’s origin', async ({
  app,
  sandbox,
}) => {
  const query = { title: '登录', url: 'https://foreign.test/' }
  const body = `<a href="https://foreign.test/more" target="_blank">more</a> <a href="${sandbox.url}/files/probe">home</a>
    <p></p><script>document.querySelector('p').textContent = location.pathname + ' ' + origin</script>`
  await app.page
    .context()
    .route(/^https:..foreign|files.(legal|probe)/, (route) =>
      route.fulfill({ contentType: 'text/html', body }),
    )
  await app.open('pages/webview/webview', { query, as: null })
  await expect(app.text('链接无效')).toBeVisible()

  await app.open('pages/webview/webview', { handed: query })
  await expect(app.button('打开网页')).toBeVisible()
  await expect(app.screen.locator('iframe')).toHaveCount(0)
  expect(await app.phone.calls('launch')).toEqual([query.url])

  await app.open('pages/webview/webview', { handed: { url: `${sandbox.url}/files/legal/privacy` } })
  const content = app.screen.frameLocator('iframe').frameLocator('iframe')
  const [opened] = await Promise.all([
    app.page.context().waitForEvent('page'),
    content.getByText('more').click(),
  ])
  await expect(opened).toHaveURL('https://foreign.test/more')
  await opened.close()
  await content.getByText('home').click()
  await expect(content.locator('p')).toHaveText('/files/probe null')
})

test('a picker forwards to production pages only', async ({ app }) => {
  const url = '/pages/webview/webview?url=https://foreign.test/'
  await app.open('/production/pages/workbench/breeding_pig/ear_number_select', { query: { url } })
  await app.rows.first().click()
  await app.expectRoute('pages/index/index')
})
