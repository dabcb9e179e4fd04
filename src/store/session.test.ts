import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { stubFetch } from '@/network/http/stub-fetch'
import { reLaunch, restartApp, showConfirm, showToast, storage } from '@/runtime'
import { useMallStore } from './mall'
import { useOnboardingStore } from './onboarding'
import { forgetUser, GETLOGOUT, loginBackUrl, renewMallToken, signOutLocally, toLogin } from './session'
import { sessionId, useUserStore } from './user'

vi.mock('@/network/mqtt/client')
vi.mock('@/runtime/navigation')
vi.mock('@/runtime/dialogs')
vi.mock('@/runtime/restart')

beforeEach(() => {
  vi.clearAllMocks()
  storage.clear()
  storage.set('userAppPermission', ['tower_calibrate'])
  storage.set('LOGIN_STATUS_TOKEN', 'mall-token')
  sessionId.set('s1')
  setActivePinia(createPinia())
  useUserStore().keep({ token: 'farm-token', companyId: 5, user: { id: 1 } })
})

const signedIn = () => [useUserStore().isLogin, useMallStore().isLogin]

test('a refused sign-out clears nothing', async () => {
  stubFetch({ code: 500, msg: '稍后再试' })
  await GETLOGOUT()
  expect(showToast).toHaveBeenCalledWith('稍后再试')
  expect(signedIn()).toEqual([true, true])
})

test.each([true, false])('sign-out leaves no token behind (session id stored: %s)', async (hasSessionId) => {
  if (!hasSessionId) sessionId.clear()
  const sent = stubFetch({ code: 200 })
  await GETLOGOUT()
  expect(sent).toHaveLength(Number(hasSessionId))
  expect(signedIn()).toEqual([false, false])
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/-token|s1|tower_/)
  expect(reLaunch).toHaveBeenCalledWith('/pages/login/login')
})

test('declining the sign-in prompt ends the farm session and a late renewal of the mall’s, but no read of a guest', async () => {
  const mall = useMallStore()
  vi.mocked(showConfirm).mockResolvedValue(false)
  storage.set('inDoubt', { '1 下料 7': '“下料”（A-1）' })
  stubFetch({ code: 200, data: { id: 1, token: 'late-token' } })
  const [renewal, read] = [mall.renewToken(), mall.GetGlobalConfig()]
  await toLogin()
  await expect(renewal).rejects.toThrow('已退出登录')
  await read
  expect(mall.token).toBe('mall-token')
  expect(useUserStore().isLogin).toBe(false)
  expect(storage.get('inDoubt')).toBeUndefined()
  expect(reLaunch).not.toHaveBeenCalled()
})

test('a page that a user has left at the sign-in prompt opens for nobody else, however often he was asked', () => {
  const user = useUserStore()
  const signInAs = (id: number) => user.keep({ token: 'next-token', user: { id } })
  const leaveTwice = () => {
    loginBackUrl.set('/mall/pages/user/index')
    user.clear()
    loginBackUrl.set('/mall/pages/user/index')
  }
  leaveTwice()
  signInAs(2)
  expect(loginBackUrl.take()).toBeUndefined()
  leaveTwice()
  signInAs(2)
  expect(loginBackUrl.take()).toBe('/mall/pages/user/index')
})

test('a failed permission refresh keeps the codes; the operating company holds them all', async () => {
  const user = useUserStore()
  stubFetch({ code: 500 })
  await user.getUserAppPermission()
  expect(storage.get('userAppPermission')).toEqual(['tower_calibrate'])
  expect((['tower_calibrate', 'produce_pz'] as const).map(user.hasPermission)).toEqual([true, false])
  user.companyId = '100002'
  expect(user.hasPermission('produce_pz')).toBe(true)
})

test('a token check from before a sign-in does not undo it, and a lapsed token is forgotten only if there is no other', async () => {
  const mall = useMallStore()
  const [unknown, refused] = [{ code: 200, data: false }, { code: 401 }]
  stubFetch(unknown, unknown, { code: 200, data: { id: 1, token: 'next-token' } }, unknown, refused)
  const check = mall.GetTokenIsExist()
  mall.token = 'newer-token'
  await check
  expect(mall.token).toBe('newer-token')
  expect([await mall.GetTokenIsExist(), mall.token]).toEqual([true, 'next-token'])
  expect([await mall.GetTokenIsExist(), mall.isLogin]).toEqual([false, false])
})

test('answers to a user who has signed out reach neither the phone nor who signs in after him', async () => {
  const [user, mall, onboarding] = [useUserStore(), useMallStore(), useOnboardingStore()]
  user.defaultFarmId = 1
  const late = {
    id: 1,
    nickname: '张大勇',
    token: 'late-token',
    user: { id: 1 },
    userRoleType: 'COMPANY_ADMIN',
  }
  stubFetch({ code: 200, data: late })
  const askForAll = () => [
    user.login(),
    user.doChangePigFarm({ farmId: 2, farmName: '二场' }),
    mall.mallSsoLogin(),
    mall.USERINFO(),
    onboarding.getNewUser(),
  ]
  const asked = askForAll()
  await signOutLocally()
  await Promise.allSettled(asked)
  expect(signedIn()).toEqual([false, false])

  const askedBefore = askForAll()
  forgetUser()
  user.keep({ token: 'next-token', user: { id: 2 } })
  await Promise.allSettled(askedBefore)
  expect([user.token, mall.isLogin, onboarding.tourStatus]).toEqual(['next-token', false, false])
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/late-token|张大勇/)
})

test.each([
  ['二场', '已由“一场”切换为“二场”，请核对后再操作。'],
  ['', '您已被移出“一场”，目前没有可用的场地，请联系管理员。'],
])('a user whose farm was taken away is told what he has now (%j)', async (defaultFarmName, told) => {
  const user = Object.assign(useUserStore(), { defaultFarmId: 1, defaultFarmName: '一场' })
  const data = { token: 't2', user: { id: 1 }, defaultFarmName, defaultFarmId: defaultFarmName && 2 }
  stubFetch({ code: 200, data }, { code: 500, message: '无权限' })
  await user.login()
  expect(restartApp).toHaveBeenCalledWith('当前场地已变更', told)
})

test.each([
  [7, 'staff-token'],
  [8, ''],
])("a mall sign-in as user %i leaves user 7's staff token as %j", async (id, managerToken) => {
  const mall = Object.assign(useMallStore(), { uid: 7, managerToken: 'staff-token' })
  stubFetch({ code: 200, data: { id, token: 'new-token' } })
  await mall.mallSsoLogin()
  expect(mall.managerToken).toBe(managerToken)
})

test('a renewal asks the mall for nothing else: if that were refused too, it would renew without end', async () => {
  const mall = Object.assign(useMallStore(), { uid: 7, userInfo: { phone: '1', roleType: 1 } })
  const sent = stubFetch({ code: 200, data: { id: 7, token: 'new-token', phone: '2' } })
  expect(await renewMallToken('mall-token')).toBe(true)
  expect(mall.userInfo).toMatchObject({ phone: '2', roleType: 1 })
  expect(sent).toHaveLength(1)
})

test('a failed read keeps the role in feed orders, and a switch of farms empties it', async () => {
  const user = useUserStore()
  const record = { token: 't', user: { id: 1 } }
  user.keep({ ...record, defaultFarmId: 1 })
  stubFetch({ code: 200, data: { facilityType: 'CARRIER', type: 1 } })
  await Promise.all([user.readFacilityType(), user.readLogisticsUserType()])
  const late = user.readFacilityType()
  stubFetch({ code: 500 })
  await Promise.all([user.readFacilityType(), user.readLogisticsUserType()])
  user.keep({ ...record, defaultFarmId: '1' })
  expect([user.logisticsFacilityType, user.logisticsUserType]).toEqual(['CARRIER', '1'])

  user.keep({ ...record, defaultFarmId: 2 })
  await late
  expect([user.logisticsFacilityType, user.logisticsUserType]).toEqual(['', ''])
})
