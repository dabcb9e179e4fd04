import { defineStore } from 'pinia'
import { computed, ref, watch, type Ref } from 'vue'
import { sameId, type Id } from '@/common/values'
import type { Topic } from '@/network/http/mall-api/community'
import type { CustomerService, ShopInfo } from '@/network/http/mall-api/merchants'
import type { ProviderConfig } from '@/network/http/mall-api/service-provider'
import * as api from '@/network/http/mall-api/session'
import type { ShopApplication } from '@/network/http/mall-api/shop-application'
import type { StaffPost } from '@/network/http/mall-api/staff'
import { isMallSignedOut } from '@/network/http/mall-client'
import { inBackground } from '@/network/http/in-background'
import { SignedOutError } from '@/network/http/transport'
import { endSession, watchForSignOut } from '@/network/session'
import { storage } from '@/runtime'
import { sessionId } from './user'

export interface GlobalData extends Omit<api.GlobalConfig, 'siteName'> {
  companyName: string
  /** "theme1" to "theme5". */
  theme: string
  /** The promoter whose link the user followed; 0 once bound. */
  spread: Id
  /** The goods and their marketing type, from a shared link. */
  id: Id
  marketingType: string
  /** The shop that a scanned code named. */
  merId?: Id
  publicLoginType?: string
  routinePhoneVerification?: string
  mobileLoginLogo?: string
}

const defaultGlobalData = (): GlobalData => ({
  companyName: '欢迎你',
  theme: 'theme2',
  spread: 0,
  id: 0,
  marketingType: '',
  paidMemberPriceDisplay: 'all',
  userIsPaidMember: false,
  routinePhoneVerification: '1,2',
})

/** State that survives a restart. A stored value of the wrong kind counts as absent. */
function cached<T>(key: string, initial: T): Ref<T> {
  const stored = storage.get<T>(key)
  const fits =
    typeof initial === 'object' ? stored?.constructor === initial?.constructor : typeof stored !== 'object'
  const state = ref(fits ? (stored ?? initial) : initial) as Ref<T>
  watch(state, (value) => (value === '' ? storage.remove(key) : storage.set(key, value)), {
    deep: true,
    flush: 'sync',
  })
  return state
}

/** Pickers take an empty child list for a branch. */
function withoutEmptyBranches(nodes: api.MerchantTreeNode[] | null): api.MerchantTreeNode[] {
  return (nodes ?? []).map(({ childList, ...node }) =>
    childList?.length ? { ...node, childList: withoutEmptyBranches(childList) } : node,
  )
}

/** The mall's side of the session. Its actions reject as the mall client does, and show nothing. */
export const useMallStore = defineStore('mall', () => {
  const token = cached('LOGIN_STATUS_TOKEN', '')
  /** Shop staff's second token. */
  const managerToken = cached('MANAGER_STATUS_TOKEN', '')
  const isEmployee = cached('isEmployee', false)
  /** The shops that the user works for, the one chosen for the workbench, and the user's role there. */
  const merchantEmployeeList = cached<StaffPost[]>('merchantEmployeeList', [])
  const selectMerId = cached<Id>('selectMerId', '')
  const selectMerchantRole = cached('selectMerchantRole', '')
  const userInfo = cached<api.MallUser>('USER_INFO', {})
  const uid = cached<Id>('UID', '')
  const merTokenIsExist = cached('merTokenIsExist', false)
  const globalData = cached('globalData', defaultGlobalData())
  /** The address that relative picture paths lie under. */
  const imgHost = cached('imgHost', '')
  /** The platform's customer service, as the mall's home last heard of it. */
  const platChatConfig = cached<CustomerService>('platChatConfig', {})
  const chatUrl = cached('chatUrl', '')
  /** The marketing type of the goods being bought. */
  const productType = cached('productType', 'normal')
  /** The shop that was opened last. Read it through `useShop`, which knows whose record it is. */
  const merchantAPPInfo = cached<Partial<ShopInfo>>('merchantAPPInfo', {})
  const merchantClassify = cached<api.MerchantTreeNode[]>('merchantClassify', [])
  const merchantType = cached<api.MerchantTreeNode[]>('merchantType', [])
  /** The topics of the note being written. */
  const discoverTopic = ref<Topic[]>([])
  /** The shop application that is to be corrected and sent again. */
  const merSttledData = cached<ShopApplication>('merSttledData', {})
  /** Empty until the service provider's centre has been opened. */
  const servicesConfigObj = ref<ProviderConfig>({})

  async function GetGlobalConfig() {
    const { data } = await api.getGlobalConfig()
    if (!data) return
    const { siteName, ...config } = data
    if (config.imageDomain) imgHost.value = `${config.imageDomain}/`
    Object.assign(globalData.value, config, { companyName: siteName || '欢迎你' })
  }

  async function GetLoginConfig() {
    const { data } = await api.getLoginConfig()
    if (!data) return
    const { wechatBrowserVisit: publicLoginType, routinePhoneVerification, mobileLoginLogo } = data
    Object.assign(globalData.value, { publicLoginType, routinePhoneVerification, mobileLoginLogo })
  }

  async function GetThemeConfig() {
    const number = Number((await api.getThemeColorConfig()).data?.value)
    if (number) globalData.value.theme = `theme${number}`
  }

  async function GetTokenIsExist(): Promise<boolean> {
    const checked = token.value
    const exists = !!(await api.checkMallTokenExists()).data
    // The mall ends its session first, as overnight. The sign-on session gives another.
    if (!exists && checked && token.value === checked && sessionId.get())
      await renewToken().catch((error) => {
        if (!isMallSignedOut(error)) throw error
      })
    // The answer is about a token that has been replaced meanwhile.
    if (token.value !== checked) return !!token.value
    merTokenIsExist.value = exists
    if (!exists) forgetUser()
    return exists
  }

  async function USERINFO() {
    const askedWith = token.value
    const { data } = await api.getUserInfo()
    if (data && token.value === askedWith) {
      userInfo.value = data
      uid.value = data.id ?? ''
    }
    return data
  }

  /** Keeps these five fields of the user centre's record as the user, and no others. */
  function keepCentreUser({ avatar, nickname, phone, serviceUid, roleType }: api.MallUser) {
    if (token.value) userInfo.value = { avatar, nickname, phone, serviceUid, roleType }
  }

  async function MerCategoryList() {
    return (merchantClassify.value = withoutEmptyBranches((await api.getMerchantCategories()).data))
  }

  async function MerTypeList() {
    return (merchantType.value = withoutEmptyBranches((await api.getMerchantTypes()).data))
  }

  /** Binds the promoter once the user is signed in. After a failure it is tried at the next occasion. */
  async function bindSpreadUser() {
    const { spread } = globalData.value
    if (!token.value || !Number(spread)) return
    await inBackground(() => api.bindPromoter(spread)).then(
      () => (globalData.value.spread = 0),
      () => {},
    )
  }

  /** Gets a session of the mall for the stored sign-on session. */
  async function renewToken() {
    const hasSignedOut = watchForSignOut('farm')
    const { data } = await api.ssoLogin()
    // The invitation to sign in ends the sign-on session, but not what a guest reads in the mall.
    if (hasSignedOut()) throw new SignedOutError()
    if (!data?.token) throw new Error('系统错误')
    const { avatar, nickname, phone, isNew, newPeopleCouponList } = data
    const isSameUser = sameId(uid.value, data.id)
    // Whoever was signed in before may have left a staff token and a shop behind.
    if (!isSameUser) forgetUser()
    token.value = data.token
    // A session that is renewed while a page is open must not take what that shows of the same user.
    userInfo.value = { ...userInfo.value, avatar, nickname, phone }
    uid.value = data.id ?? ''
    if (isNew && newPeopleCouponList?.length) storage.set('newGift', newPeopleCouponList)
    else if (!isSameUser) storage.remove('newGift')
  }

  /** Signs in to the mall after the farm sign-in. */
  async function mallSsoLogin() {
    await renewToken()
    void Promise.allSettled([GetTokenIsExist(), bindSpreadUser(), GetGlobalConfig()])
  }

  function forgetUser() {
    token.value = managerToken.value = uid.value = ''
    selectMerId.value = selectMerchantRole.value = ''
    merchantEmployeeList.value = []
    isEmployee.value = false
    userInfo.value = {}
    merchantAPPInfo.value = {}
    merSttledData.value = {}
    servicesConfigObj.value = {}
    merTokenIsExist.value = false
    globalData.value.userIsPaidMember = false
  }

  function LOGOUT() {
    endSession('mall')
    forgetUser()
  }

  return {
    token,
    managerToken,
    isEmployee,
    merchantEmployeeList,
    selectMerId,
    selectMerchantRole,
    userInfo,
    uid,
    merTokenIsExist,
    globalData,
    imgHost,
    platChatConfig,
    chatUrl,
    productType,
    merchantAPPInfo,
    merchantClassify,
    merchantType,
    discoverTopic,
    merSttledData,
    servicesConfigObj,
    isLogin: computed(() => !!token.value),
    GetGlobalConfig,
    GetLoginConfig,
    GetThemeConfig,
    GetTokenIsExist,
    USERINFO,
    keepCentreUser,
    MerCategoryList,
    MerTypeList,
    bindSpreadUser,
    renewToken,
    mallSsoLogin,
    LOGOUT,
  }
})
