import { directory, FARM, ROLE } from '../../sandbox/accounts/directory'
import { invitations } from '../../sandbox/organisation/staff'
import { expect, test, type App, type Sandbox } from '../support'

const GROUP = '青禾牧业有限公司'
const BRANCH = '青禾牧业南阳分公司'

const box = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true })
const sent = (sandbox: Sandbox, pattern: string) => sandbox.requests(pattern).map(({ body }) => body)
const lastQuery = (sandbox: Sandbox, path: string) => sandbox.requests(`GET ${path}`).at(-1)?.query

async function fill(app: App, texts: Record<string, string>) {
  for (const [label, text] of Object.entries(texts)) await app.field(label).fill(text)
}

async function expectTexts(app: App, ...texts: (string | RegExp)[]) {
  for (const text of texts) await expect(app.text(text).first()).toBeVisible()
}

async function chooseCompany(app: App, name: string) {
  await app.tap('选择公司')
  await app.popup.getByText(name, { exact: true }).click()
  await app.tap('确定', app.popup)
  await expect(app.button('选择公司')).toHaveText(name)
}

async function chooseRegion(app: App, label: string, ...names: string[]) {
  await app.field(label).click()
  for (const name of names) {
    await app.popup.getByRole('option', { name }).click()
  }
  await expect(app.field(label)).toHaveText(names.join('/'))
}

async function tapForToast(app: App, button: string, message: string) {
  await app.tap(button)
  await app.expectToast(message)
}

async function backToMenu(app: App, listPath: string) {
  await app.back()
  await app.expectRoute(listPath)
  await app.back()
  await app.expectRoute('mine/pages/org/index')
}

test('an administrator sets up a company with a farm, a role and a person who can then sign in', async ({
  app,
  sandbox,
}) => {
  test.slow()
  const NEW = '青禾牧业新郑分公司'
  await app.open('/mine/pages/org/index')

  await test.step('the company', async () => {
    await app.tap('公司管理')
    await chooseCompany(app, BRANCH)
    await app.tap('新增')
    await tapForToast(app, '保存', '请输入公司名称')
    await fill(app, { 公司名称: `${NEW} `, 管理员姓名: '韩志远', 管理员手机号: '1390000' })
    await chooseRegion(app, '公司地址', '河南省', '郑州市', '新郑市')
    await app.choose('是否启用', '是')
    await tapForToast(app, '保存', '手机号需11位数字')
    await fill(app, { 管理员手机号: '13900001111' })
    await app.doubleTap(app.button('保存'))
    await app.expectRoute('mine/pages/company/index')
    expect(sent(sandbox, 'POST /api/company')).toMatchObject([
      {
        id: '',
        parentId: 2,
        name: NEW,
        region: [410000, 410100, 410184],
        areaId: 410184,
        enabled: true,
        flag: true,
        authData: [{ moduleId: 33, enabled: true }],
      },
    ])
    await app.row(NEW).click()
    await expectTexts(app, '河南省/郑州市/新郑市', '韩志远', BRANCH)
    await app.back()
    await expect(app.button('选择公司')).toHaveText(BRANCH)
    await app.back()
  })

  await test.step('the farm', async () => {
    await app.tap('场地管理')
    await chooseCompany(app, NEW)
    await app.tap('新增')
    await fill(app, { 场地名称: '新郑枣林\n猪场' })
    await app.choose('场地类型', '猪场')
    await tapForToast(app, '详细地址', '请先确定所在城市')
    await chooseRegion(app, '所在城市', '河南省', '郑州市')
    await app.tap('详细地址')
    await app.popup.getByRole('radio', { name: '青禾一号种猪场' }).click()
    await app.tap('确定', app.popup)
    await expect(app.field('详细地址')).toHaveText('青禾一号种猪场')
    // The city's centre, 113.63 and 34.75, as it lies on a map of China.
    expect(sandbox.requests(/regeo/)[0]?.query.location).toMatch(/^113\.636\d*,34\.748\d*$/)
    await tapForToast(app, '保存', '请选择猪场类型')
    await app.choose('猪场类型', '自繁自养')
    await app.choose('是否开启开关操作范围限制', '是')
    await fill(app, { 有效范围: '0' })
    await tapForToast(app, '保存', '有效范围必须是正整数')
    await fill(app, { 有效范围: '500' })
    sandbox.faults.refuse('POST /api/farm', '场地数量已达上限', { times: 1 })
    await tapForToast(app, '保存', '场地数量已达上限')
    await app.tap('保存')
    await app.row('新郑枣林猪场').click()
    await app.expectRoute('mine/pages/farm/detail')
    await expectTexts(app, NEW, '郑州市')
    expect(sent(sandbox, 'POST /api/farm')[1]).toMatchObject({
      id: '',
      type: '3',
      scopeLimit: 1,
      distance: '500',
      cityId: 410100,
      latitude: '',
    })
    await backToMenu(app, 'mine/pages/farm/index')
  })

  await test.step('the role', async () => {
    await app.tap('角色权限')
    await chooseCompany(app, NEW)
    await app.tap('新增')
    await fill(app, { 角色名称: '料塔巡检' })
    await box(app, '全选').click()
    await box(app, '系统管理').click()
    await app.tab('角色权限（app）').click()
    await box(app, '料塔概况').click()
    await expect(box(app, '料塔')).toHaveAttribute('aria-checked', 'mixed')
    await app.tap('保存')
    await app.row('料塔巡检').click()
    await expect(box(app, '设备管理')).toBeChecked()
    await expect(box(app, '员工管理')).not.toBeChecked()
    expect(sent(sandbox, 'POST /api/system/role')).toMatchObject([
      { menuIds: [100, 101, 102, 103, 200, 201, 202, 203], appPageIds: [1101] },
    ])

    await app.tap('编辑')
    await fill(app, { 角色描述: '夜班' })
    await app.tap('保存')
    await expect(app.text('夜班')).toBeVisible()
    expect(sandbox.requests(/^PUT .*role/).map(({ body }) => body)).toMatchObject([
      { remark: '夜班', menuIds: [100, 101, 102, 103, 200, 201, 202, 203], appPageIds: [1101] },
    ])
    await backToMenu(app, 'mine/pages/role/index')
  })

  await test.step('the person', async () => {
    await app.tap('员工管理')
    await chooseCompany(app, NEW)
    await app.tap('新增')
    await fill(app, {
      登录账号: 'qinlei',
      登录密码: 'zaolin2024',
      真实姓名: '秦磊',
      手机号码: '13900002222',
      用户昵称: '小秦',
    })
    await tapForToast(app, '保存', '请选择所属角色')
    await app.tap('所属角色')
    await box(app, '料塔巡检').click()
    await app.tap('确定', app.popup)
    await app.tap('场地')
    await box(app, '新郑枣林猪场').click()
    await app.tap('完成')
    await app.choose('用户状态', '正常')
    await app.tap('保存')
    await app.row('秦磊').click()
    await expectTexts(app, NEW, 'qinlei', '料塔巡检', '新郑枣林猪场', '正常')
    expect(sent(sandbox, 'POST /api/system/user')).toMatchObject([{ id: '', companyName: NEW, status: '1' }])
  })

  await app.page.evaluate(() => localStorage.clear())
  await app.open('/pages/login/login', { as: null })
  await app.tap('账号')
  await fill(app, { 账号: 'qinlei', 密码: 'zaolin2024' })
  await app.screen.getByRole('checkbox', { name: /同意/ }).click()
  await app.tap('登录')
  await app.expectRoute('pages/index/index')
  await expect.poll(() => app.stored('userAppPermission')).toEqual(['tower_info_card', 'tower_overview'])
  expect(await app.stored('kUserInfo')).toMatchObject({ companyName: NEW, defaultFarmName: '新郑枣林猪场' })
})

test('an invited applicant is passed and joins the staff', async ({ app, sandbox, context }) => {
  await app.open('/mine/pages/person/index')
  await app.tab('邀请员工配置').click()
  await tapForToast(app, '复制到粘贴板', '复制失败')
  await tapForToast(app, '保存到本地', '二维码生成中，请稍后')
  await tapForToast(app, '保存并生成链接', '请选择猪场')
  await app.tap('猪场')
  await app.field('请输入关键字').pressSequentially('二号')
  await expect(box(app, '青禾一号种猪场')).toBeHidden()
  await box(app, '青禾二号育肥场').click()
  await app.tap('完成')
  await app.choose('需要审核', '是')
  await fill(app, { '有效时间(分钟)': '1441' })
  await tapForToast(app, '保存并生成链接', '有效时间范围为1~1440')
  await fill(app, { '有效时间(分钟)': '60' })
  await app.tab('待审核员工').click()
  await app.back()
  await expect(app.dialog).toContainText('您有未保存的数据')
  await app.answerDialog('取消')
  await app.tab('邀请员工配置').click()
  await app.tap('保存并生成链接')

  const link = await app.text(/\/register\/invite\/\w+$/).innerText()
  expect(sent(sandbox, '/api/inviteUserConfig/save')).toMatchObject([
    { id: 1, type: 1, auditUser: 1, expireTime: '60', farmIds: [FARM.fattening] },
  ])
  await expect(app.screen.locator('[data-text]')).toHaveAttribute('data-text', link)
  await tapForToast(app, '复制到粘贴板', '复制成功')
  expect(await app.phone.calls('copy')).toEqual([link])
  await tapForToast(app, '保存到本地', '保存成功')
  await app.phone.set({ albumPermission: 'denied' })
  await app.tap('保存到本地')
  await app.answerDialog('去设置')
  await expect.poll(() => app.phone.calls('openSettings')).toEqual(['app'])

  await context.request.post(link, {
    form: { loginName: 'fangyuan', password: 'fang12345', realName: '方圆', phone: '13900003333' },
  })
  await app.tab('待审核员工').click()
  const { applicants } = invitations(sandbox.world)
  await app.tap('审核通过', app.row('杨帆'))
  const [rejected] = applicants.splice(0, 1)
  await app.tap('确定', app.popup)
  await expect(app.dialog).toContainText(`“${rejected!.loginName}”已审核，请确认`)
  await app.answerDialog()
  await app.tap('取消', app.popup)
  await expect(app.row('杨帆')).toBeHidden()
  applicants.unshift(rejected!)
  await app.tab('员工列表').click()
  await app.tab('待审核员工').click()
  await app.tap('筛选')
  await fill(app, { 账号: 'fang' })
  await app.tap('确定', app.popup)
  await expect(app.row('杨帆')).toBeHidden()
  await app.tap('筛选')
  await app.tap('重置', app.popup)
  await app.tap('审核不通过', app.row('杨帆'))
  await fill(app, { 审核意见: '不是本场员工' })
  await app.tap('确定', app.popup)
  await expect(app.row('杨帆')).toBeHidden()
  await app.tap('筛选')
  await fill(app, { 账号: 'fang' })
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(1)
  await app.tap('审核通过')
  await app.doubleTap(app.button('确定', app.popup))
  await expectTexts(app, '暂无数据')
  expect(sent(sandbox, '/api/system/user/audit')).toEqual([
    { auditStatus: 2, auditSuggestion: '不是本场员工', userIds: [201] },
    { auditStatus: 1, userIds: [app.account('fangyuan').id] },
  ])
  await app.tab('员工列表').click()
  await app.scrollUntil(app.row('方圆'))
})

test('an invitation link that was replaced without an answer is not handed on', async ({ app, sandbox }) => {
  await app.open('/mine/pages/person/index')
  await app.tab('邀请员工配置').click()
  await app.tap('猪场')
  await box(app, '青禾二号育肥场').click()
  await app.tap('完成')
  await app.choose('需要审核', '是')
  await expect(app.text('以上修改尚未保存')).toBeVisible()
  await app.tap('保存并生成链接')
  const link = app.text(/\/register\/invite\/\w+$/)
  const first = await link.innerText()
  await expect(app.text('以上修改尚未保存')).toBeHidden()

  sandbox.faults.loseAnswer('/api/inviteUserConfig/save')
  await app.tap('保存并生成链接')
  await app.answerDialog('知道了')
  await expect(link).not.toHaveText(first)
  await tapForToast(app, '复制到粘贴板', '复制成功')
  expect(await app.phone.calls('copy')).toEqual([await link.innerText()])
})

test('an administrator neither undoes what another has set for newcomers nor hands on the link it ended', async ({
  app,
  sandbox,
}) => {
  const { settings } = invitations(sandbox.world)
  const store = (inviteToken: string, auditUser: number, farmIds: number[]) =>
    settings.set(1, { id: 1, auditUser, expireTime: 30, farmIds, inviteToken, expiresAt: Infinity })
  store('first', 0, [FARM.breeding, FARM.fattening])
  await app.open('/mine/pages/person/index')
  sandbox.faults.refuse('GET /api/inviteUserConfig', '系统繁忙', { times: 1 })
  await app.tab('邀请员工配置').click()
  await app.tap('猪场')
  await box(app, '青禾二号育肥场').click()
  await app.tap('完成')
  await app.choose('需要审核', '是')
  await app.tap('保存并生成链接')
  await expect(app.dialog).toContainText('猪场（2个）、需要审核（否）')
  await app.answerDialog()
  expect(sent(sandbox, '/api/inviteUserConfig/save')).toEqual([])

  await app.open('/mine/pages/person/index')
  await app.tab('邀请员工配置').click()
  await expectTexts(app, /first$/)
  store('second', 0, [FARM.breeding, FARM.fattening])
  await tapForToast(app, '复制到粘贴板', '内容已更新，请再点一次')
  await tapForToast(app, '复制到粘贴板', '复制成功')
  expect(await app.phone.calls('copy')).toEqual([expect.stringMatching(/second$/)])

  await fill(app, { '有效时间(分钟)': '60' })
  store('third', 1, [FARM.fattening])
  await app.tap('保存并生成链接')
  await expect(app.dialog).toContainText('猪场、需要审核')
  await app.answerDialog()
  await app.tap('保存并生成链接')
  await expect
    .poll(() => sent(sandbox, '/api/inviteUserConfig/save'))
    .toMatchObject([{ auditUser: 1, expireTime: '60', farmIds: [FARM.fattening] }])
})

test('the staff list pages within its company, and a person is edited, reset and deleted', async ({
  app,
  sandbox,
}) => {
  await app.open('/mine/pages/person/index')
  await expect(app.row('王建国')).toBeVisible()
  await app.tap('筛选')
  await app.popup.getByRole('radio', { name: '所有' }).click()
  await app.tap('确定', app.popup)
  await app.scrollUntil(app.row('唐德明'))
  expect(
    sandbox
      .requests('/api/system/users')
      .map(({ query }) => [query.companyId, query.searchCurLevel, query.page].join()),
  ).toEqual(['1,1,1', '1,0,1', '1,0,2'])

  await app.tap('筛选')
  await fill(app, { 真实姓名: '张大勇' })
  await app.tap('确定', app.popup)
  await expect(app.rows).toHaveCount(1)
  await expect(app.button('筛选')).toHaveAccessibleDescription('已筛选')

  await chooseCompany(app, BRANCH)
  await expect(app.button('筛选')).not.toHaveAccessibleDescription('已筛选')
  await app.tab('待审核员工').click()
  await app.tab('员工列表').click()
  await app.tap('新增')
  await app.expectRoute('mine/pages/person/addPerson')
  await expectTexts(app, GROUP)
  await app.page.reload()
  await expect(app.screen).toHaveText(/请从列表进入/)
  // The platform judges whose staff he sees who may not read the companies.
  sandbox.faults.refuse('/api/company/tree', '无权限', { times: 1 })
  await app.open('/mine/pages/person/index')
  // What was typed and given up filters nothing when the list is read again.
  await app.tap('筛选')
  await fill(app, { 真实姓名: '唐德明' })
  await app.systemBack()

  await app.row('张大勇').click()
  await app.tap('场地')
  await expect(box(app, '青禾二号育肥场')).toBeDisabled()
  await app.tap('关闭')
  const { id, companyId, loginName, realName, phone, farmIds } = app.account('worker')
  const loaded = { companyId, loginName, realName, phone, farmIds, roleIds: [3], status: 1 }
  sandbox.faults.succeed(`GET /api/system/user/${id}`, { id, ...loaded, password: '' }, { times: 2 })
  await app.tap('编辑')
  await expect(app.field('登录账号')).toHaveValue('worker')
  await app.choose('用户状态', '停用')
  await app.tap('保存')
  await app.expectRoute('mine/pages/person/detailPerson')
  await expectTexts(app, '停用')
  expect(sent(sandbox, `PUT /api/system/user/${id}`)).toEqual([{ ...loaded, status: '0' }])

  sandbox.faults.loseAnswer(/resetPass/)
  await app.tap('重置密码')
  await app.answerDialog()
  await expect(app.dialog).toContainText('请先让该员工用新密码登录核对')
  await app.answerDialog('知道了')
  await app.tap('重置密码')
  await app.answerDialog()
  await app.answerDialog('再次提交')
  await app.expectToast('重置成功')
  await app.tap('删除')
  await app.answerDialog()
  await app.expectRoute('mine/pages/person/index')
  await expect(app.row('张大勇')).toBeHidden()

  await app.row('王建国').click()
  await app.tap('编辑')
  await fill(app, { 真实姓名: '王建业', 手机号码: '13800009999', 用户昵称: '老王' })
  await app.tap('保存')
  await app.expectRoute('mine/pages/person/detailPerson')
  expect(await app.stored('kUserInfo')).toMatchObject({
    user: { realName: '王建业', phone: '13800009999', nickName: '老王' },
  })
  await app.tap('编辑')
  await fill(app, { 登录账号: 'wangjianguo' })
  await app.tap('保存')
  await expect(app.dialog).toContainText('修改成功，请用修改后的账号进行登录')
  await app.answerDialog()
  await app.expectRoute('pages/login/login')
})

test('deleting a farm takes its name and the password, and not every user may', async ({ app, sandbox }) => {
  const NAME = '青禾二号育肥场'
  // Marks that nobody sees, and nobody can type.
  directory(sandbox.world).farms.find(({ name }) => name === NAME)!.name = '青禾二号\u2006育肥场\u200B'
  await app.open('/mine/pages/farm/index')
  await app.row('青禾二号').click()
  await app.tap('删除')
  await tapForToast(app, '确定', '请输入校验文字')
  for (const [name, password, message] of [
    [NAME.slice(1), '', '校验不通过'],
    [NAME, '', '请输入密码'],
    [NAME, 'wrong', '密码错误'],
  ] as const) {
    await fill(app, { 校验文字: name, 密码: password })
    await tapForToast(app, '确定', message)
  }
  expect(sandbox.requests(/^DELETE/)).toEqual([])
  await fill(app, { 密码: 'demo12345' })
  await app.doubleTap(app.button('确定'))
  await app.expectRoute('mine/pages/farm/index')
  await expect(app.rows).toHaveText([/青禾一号种猪场/])
  expect(sandbox.requests(/^DELETE/)).toHaveLength(1)

  await app.open('/mine/pages/farm/add', { query: { id: FARM.fattening } })
  await app.expectToast('场地不存在')
  await expect(app.button('保存')).toBeHidden()

  await app.open('/mine/pages/farm/index', { as: 'worker' })
  await expect(app.rows).toHaveCount(1)
  await expect(app.button('新增')).toBeHidden()
  await app.rows.click()
  await app.expectRoute('mine/pages/farm/detail')
  await expectTexts(app, '南阳市')
  await expect(app.button(/编辑|删除/)).toBeHidden()

  // He may correct his own name, but not what he may do, or where.
  await app.open('/mine/pages/person/detailPerson', { as: 'worker', query: { id: app.account('worker').id } })
  await app.tap('编辑')
  await expect(app.field('真实姓名')).toHaveValue('张大勇')
  await expect(app.field('所属角色')).toBeDisabled()
  await expect(app.field('用户状态')).toBeDisabled()
  await app.tap('场地')
  await expect(box(app, '青禾一号种猪场')).toBeDisabled()

  // Nor is he held up by a role that others have yet to give him.
  app.account('worker').roleIds = []
  await app.open('/mine/pages/person/addPerson', { as: 'worker', query: { id: app.account('worker').id } })
  await fill(app, { 真实姓名: '张大永' })
  await app.tap('保存')
  await app.expectToast('操作成功')
  expect(app.account('worker').realName).toBe('张大永')

  await app.open('/mine/pages/farm/index', { as: 'internal' })
  await expect(app.rows).toHaveCount(directory(sandbox.world).farms.length)
  await expect(app.button('选择公司')).toHaveText('全部')
  await expect(app.button('新增')).toBeHidden()
  await chooseCompany(app, '丰泽农牧有限公司')
  await expect(app.button('新增')).toBeVisible()
  await app.row('丰泽示范猪场').click()
  expect(lastQuery(sandbox, '/api/farm')).toMatchObject({ companyId: '3', searchCurLevel: '1', size: '20' })
  await app.tap('查看ID')
  await expect(app.popup).toHaveText(/公司ID:3\s*场地ID:4/)
})

test('a role that is saved unchanged leaves its holders what they may do', async ({ app, sandbox }) => {
  const held = [...app.account('worker').permissions].sort()
  await app.open('/mine/pages/role/add', { query: { id: ROLE.keeper } })
  await expect(app.field('角色名称')).toHaveValue('饲养员')
  await app.tap('保存')
  await expect.poll(() => sandbox.requests(/PUT .*system\/role/)).toHaveLength(1)
  expect([...app.account('worker').permissions].sort()).toEqual(held)
})

test('a correction of a name lets nobody in again who has been switched off meanwhile', async ({
  app,
  sandbox,
}) => {
  const worker = app.account('worker')
  const path = `/api/system/user/${worker.id}`
  await app.open('/mine/pages/person/addPerson', { query: { id: worker.id } })
  await fill(app, { 用户昵称: '大勇' })
  Object.assign(worker, { disabled: true, nickName: '勇哥' })
  await app.tap('保存')
  await expect(app.dialog).toContainText(/已更新：用户状态。.*用户昵称（勇哥）/)
  await app.answerDialog()
  await expect(app.field('用户状态')).toHaveText('停用')
  expect(sent(sandbox, `PUT ${path}`)).toEqual([])

  sandbox.faults.succeed(`GET ${path}`, null, { times: 1 })
  await tapForToast(app, '保存', '操作未提交：未找到该记录，可能已被删除')
  expect(sent(sandbox, `PUT ${path}`)).toEqual([])
})
