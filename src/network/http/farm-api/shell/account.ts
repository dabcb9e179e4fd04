import type { Id } from '@/common/values'
import { get, getAt, put, putAt, reading, repeatable } from '../operations'
import type { FarmRange } from '../organisation.types'
import type { UserGuide } from './user-guide.types'

export type UserRoleType = 'COMPANY_ADMIN' | 'INTERNAL_USER' | 'COMMON_USER'

export interface SignedInUser {
  id: Id
  realName?: string
  loginName?: string
  nickName?: string
  avatar?: string
  phone?: string
  userRoleType?: UserRoleType
  /** The account has no password yet. */
  needImprovePwd?: boolean
}

/** What the platform answers to a sign-in or a farm switch. */
export interface LoginRecord {
  token: string
  user: SignedInUser
  needImprovePwd?: boolean
  companyId: Id
  companyName: string
  rootCompanyId: Id
  /** "QZ" marks the customer firm's accounts. */
  resourceType: string
  defaultFarmId: Id
  defaultFarmName: string
  defaultPigFarmType: Id
  defaultPigTypeName: string
  roleTypeEnum?: string
}

/** A sign-in of another service that the account can be bound to. */
export interface LoginBinding {
  id?: Id | null
  loginType: string
  bound: boolean
}

/** What the platform knows of an account. Completing the account sends every field back. */
export interface AccountDetails {
  companyName?: string | null
  phone?: string | null
  bindLoginType?: LoginBinding[] | null
}

export interface AccountCompletion extends AccountDetails {
  password: string
  confirmPsw: string
  code?: string
  /** The user has agreed to join the account that already has this phone. */
  needBind: boolean
}

export interface PushSubscription {
  id: Id
  messageTypeKey: string
  messageTypeName: string
  subIf: boolean
}

export interface AppVersion {
  version?: string | null
  /** 0 is optional; anything else is forced. */
  updateType?: number | null
  tips?: string | null
  /** A resource package, which replaces the pages without a new installation. */
  wgt?: string | null
  /** The full Android package. */
  download?: string | null
  /** A download page for the phone's browser. */
  outDownloadUrl?: string | null
}

export default {
  /** Check the signed-in user's password before a protected action (roll-back, deletion of a farm). */
  checkPsw: reading.postForm<unknown, { password: string }>('/api/user/checkPassword'),
  /** Farm sign-in with the sign-on session in the header; `data` is the farm login record. */
  doLogin: reading.post<LoginRecord>('/api/user/sso-login'),
  /** Which account details are still missing after a sign-up (company name, password, phone). */
  getImprovedUserInfo: get<AccountDetails>('/api/user/getImprovedUserInfo'),
  /** Complete a new account; code 2001 means the phone already has an account and asks whether to bind. */
  improveUserInfo: repeatable.post<unknown, AccountCompletion>('/api/user/improveUserInfo'),
  /** The user's push-message subscriptions. */
  getMySubPush: get<PushSubscription[]>('/api/push/my-sub-push'),
  /** Switch one push-message subscription. */
  doEditMySubPush: put<PushSubscription[], { typeId: Id; subIf: boolean }>('/api/push/change-sub-push'),
  /** Register the phone's push registration id. */
  updataRid: putAt<unknown>('/api/push/rid/'),
  /** Switch the current farm; `data` is the new farm login record. */
  doChangePigFarm: get<LoginRecord, { userId: Id; farmId: Id; farmName: string }>('/api/user/change'),
  /**
   * Newest app version for a client type (launch page, mine tab). Sends `userClientTypeEnum` ("Android",
   * "IOS" or "HarmonyOS").
   */
  getVersion: get<AppVersion, { userClientTypeEnum?: string }>('/api/version'),
  /** The signed-in user's permission codes. */
  getUserAppPermission: get<string[]>('/api/user/perms'),
  /**
   * Location rule of the current farm (`longitude`, `latitude`, `distance`, `scopeLimit`) for lid
   * commands.
   */
  getUserFarm: getAt<FarmRange>('/api/user/farm/'),
  /**
   * The current farm's logistics place after every sign-in and on every show of the home page; its
   * `facilityType` (`PIG_FARM`, `FEED_FACTORY` or `CARRIER`) is stored in the user store and decides the
   * user's feed-order role.
   */
  getPlaceDetail: getAt<{ id?: Id; name?: string; facilityType?: string }>('/api/logistics_feed_form/place/'),
  /** Cancel the signed-in account. */
  doLogoutUser: repeatable.postForm<unknown, { password: string }>('/api/user/cancelAccount'),
  /** Onboarding progress (`isNewUserApp`, `isNewUserAppMod`, `appCompleteCurStep`, `appCompleteChapter`). */
  getUserTour: get<UserGuide>('/api/userGuide'),
  /**
   * Save onboarding progress (onboarding store and tours). Sends any of `appCompleteCurStep`,
   * `appCompleteChapter`, `isNewUserApp`, `isNewUserAppMod`.
   */
  addUserTour: repeatable.post<unknown, UserGuide>('/api/userGuide'),
}
