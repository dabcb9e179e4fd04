import { expect, test } from '../../support'

const PAGE = '/mall/pages/goods_cate/index'
const GOODS = 'GET /front/product/list'

test('goods are searched, sorted, narrowed and paged; shops are filtered', async ({ app, sandbox }) => {
  const asked = (path = GOODS) => sandbox.requests(path).at(-1)?.query
  const panel = app.screen.getByRole('dialog')
  async function search(label: string, text: string) {
    await app.field(label).fill(text)
    await app.field(label).press('Enter')
    // On a phone its keyboard would cover what was found.
    await expect(app.field(label)).not.toBeFocused()
  }

  await app.open(PAGE)
  await expect(app.rows).toHaveCount(20)
  await expect(app.row('乳猪教槽料')).toContainText(/￥168\s*SVIP\s*¥159.6/)
  await expect(app.button('分类')).toHaveAttribute('aria-current', 'true')
  await app.scrollUntil(app.text('我也是有底线的'))
  await expect(app.rows).toHaveCount(36)
  await expect(app.row('伊维菌素')).toContainText('已售罄')
  expect(sandbox.requests(GOODS).map(({ query }) => query.page)).toEqual(['1', '2'])

  await app.tap('切换布局')
  await search('搜索商品名称', '消毒')
  await expect(app.rows).toHaveCount(4)
  await app.tap('价格')
  await expect(app.rows.first()).toContainText('聚维酮碘')
  await app.tap('价格')
  await expect(app.rows.first()).toContainText(/秒杀.*戊二醛/)
  await app.screen.getByRole('radio', { name: '兽药动保' }).click()
  await expect(app.rows).toHaveCount(3)
  expect(asked()).toEqual({
    ...{ keyword: encodeURIComponent('消毒'), priceOrder: 'desc', salesOrder: '', cid: '211,212,221,222' },
    ...{ page: '1', limit: '20', merId: '', cids: '' },
  })

  await app.tap('筛选')
  await app.tap('养殖设备', panel)
  await app.tap('环境控制', panel)
  await expect(app.text('暂无商品~')).toBeVisible()
  await expect(app.text('热门推荐')).toBeVisible()
  expect(asked()).toMatchObject({ cid: '321,322' })
  await app.tap('环境控制')
  await expect(app.rows).toHaveCount(4)
  expect(asked()).toMatchObject({ priceOrder: '' })

  await app.tab('店铺').click()
  await expect(app.text('暂无店铺~')).toBeVisible()
  await search('搜索店铺名称', '')
  await expect(app.rows).toHaveCount(6)
  await app.tap('筛选')
  await app.screen.getByRole('radio', { name: '旗舰店' }).click()
  await app.tap('确定', panel)
  await expect(app.rows).toHaveText([/青禾农资自营店\s*自营/, /金穗饲料旗舰店.*1\.23万人关注/])
  expect(asked('merchant/search/list')).toMatchObject({ typeIds: '1', categoryIds: '', page: '1' })

  // A word taken out of the box is out of force with the next choice.
  for (const [label, choice] of [
    ['搜索店铺名称', app.tab('商品')],
    ['搜索商品名称', app.button('综合')],
  ] as const) {
    await search(label, '疫苗')
    await expect(app.text(/^暂无(店铺|商品)~$/)).toBeVisible()
    await app.field(label).fill('')
    await choice.click()
    await expect(app.rows).toHaveCount(20)
  }
})

test('a new choice supersedes a slow answer, and a failure can be retried', async ({ app, sandbox }) => {
  sandbox.faults.succeed('index/color/config', { value: '4' })
  sandbox.faults.refuse('index/get/bottom/navigation', '系统繁忙')
  sandbox.faults.refuse(GOODS, '系统繁忙', { times: 1 })
  await app.open(PAGE)
  await expect(app.text('系统繁忙')).toBeVisible()
  await expect(app.page.getByRole('navigation').getByText('分类')).toHaveCSS('color', 'rgb(29, 176, 252)')

  const release = sandbox.faults.hold(GOODS)
  await app.tap('点击刷新')
  await expect.poll(() => sandbox.requests(GOODS)).toHaveLength(2)
  await app.screen.getByRole('radio', { name: '培训服务' }).click()
  await expect(app.rows).toHaveCount(4)
  const lateAnswer = app.page.waitForResponse(/front\/product\/list/)
  release()
  await (await lateAnswer).finished()
  await app.tap('切换布局')
  await expect(app.rows).toHaveCount(4)
})

test('a failed pull-down says so and keeps the list, which then goes on', async ({ app, sandbox }) => {
  await app.open(PAGE)
  await expect(app.rows).toHaveCount(20)
  sandbox.faults.refuse(GOODS, '系统繁忙', { times: 1 })
  // The text stands for half a second, so it is watched for frame by frame.
  const told = app.page.waitForFunction(() => document.body.innerText.includes('刷新失败'))
  await Promise.all([told, app.pullDown()])
  await app.scrollUntil(app.text('我也是有底线的'))
  await expect(app.rows).toHaveCount(36)
  expect(
    sandbox
      .requests(GOODS)
      .map(({ query }) => query.page)
      .sort(),
  ).toEqual(['1', '1', '1', '2'])
})
