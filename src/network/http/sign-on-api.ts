// The calls of the sign-on service.
import type { Id } from '@/common/values'
import { session } from '../session'
import { apiPath, type ApiPath } from './api-path'
import { signOnRequest, type SignOnOptions, type SignOnResult } from './sign-on-client'
import { presentHeaders, type Unanswered, type Verb } from './transport'

export type LoginType = 'ACCOUNT' | 'PHONE'

export interface Login {
  loginType: LoginType
  userName: string
  /** The password, or the SMS code. */
  password: string
  spreadId?: string
  serviceUid?: string
}

export interface ProviderProfile {
  openId?: string
  unionId: string
  type: 'ios' | 'ios_wechat' | 'android_wechat' | 'wechat_app'
}

export interface Profile {
  avatar: string
  nickName: string
  realName: string
  /** 0 unknown, 1 male, 2 female. */
  sex: number
  birthday: string
  province?: string
  city?: string
}

export interface PasswordReset {
  phone: string
  code: string
  password: string
  confirmPsw: string
}

export interface PasswordChange {
  phone: string
  code: string
  newPassword: string
  /** The service spells it so. */
  comfirmpasswd: string
}

export interface PhoneChange {
  password: string
  phone: string
  code: string
}

export interface CaptchaRequest {
  captchaType: string
  clientUid: string
  ts: number
}

export interface CaptchaChallenge {
  originalImageBase64: string
  /** The slide captcha's piece. */
  jigsawImageBase64?: string
  /** The words to tap, in order. */
  wordList?: string[] | null
  token: string
  /** Without one the answer travels in the clear. */
  secretKey?: string | null
}

export interface CaptchaCheck {
  captchaType: string
  pointJson: string
  token: string
}

function inSession<Payload = object, Doubt extends Unanswered = Unanswered>(
  verb: Verb,
  path: ApiPath,
  data?: object,
  options: Pick<SignOnOptions, 'form' | 'repeatable'> = {},
) {
  const headers = presentHeaders({ sessionId: session.credentials().sessionId })
  return signOnRequest<Payload, Doubt>(verb, path, { data, headers, ...options })
}

/** Whatever is done with a provider's profile needs a fresh `uuid` first. */
async function withUuid<Payload>(
  profile: ProviderProfile,
  send: (data: object) => Promise<SignOnResult<Payload>>,
) {
  const { isOk, code, msg, uuid } = await signOnRequest<{ uuid: string }>('POST', '/sso/auth/wechat/app/uuid')
  return isOk ? send({ ...profile, uuid }) : ({ isOk, code, msg } as SignOnResult<Payload>)
}

export const logIn = (login: Login) =>
  signOnRequest<{ data: string }>('POST', '/sso/user/login', { data: { ...login, type: null } })

/** Apple's profile goes to the same endpoint as WeChat's. */
export const logInByProvider = (profile: ProviderProfile) =>
  withUuid(profile, (data) =>
    signOnRequest<{ session_id: string }>('POST', '/sso/auth/wechat/app/login', { data }),
  )

export const refreshSession = (type: 'IMPROVEUSERINFO' | 'BIND') =>
  inSession<{ data: string }>('POST', '/sso/user/refreshSession', { type }, { form: true })

export const sendSmsCode = (phone: string, type?: 'LOGIN') =>
  signOnRequest('POST', '/sso/sms/code', { data: { type, phone }, form: true })

export const resetPassword = (data: PasswordReset) =>
  signOnRequest('POST', '/sso/user/resetPwdByCode', { data })
export const saveUserInfo = (profile: Profile) =>
  inSession<object, 'repeatable'>('POST', '/sso/user/userInfo', profile, { repeatable: true })
export const changePassword = (data: PasswordChange) => inSession('PUT', '/sso/user/password', data)
export const changePhone = (data: PhoneChange) => inSession('POST', '/sso/user/updatePhone', data)

export const bindProvider = (profile: ProviderProfile) =>
  withUuid(profile, (data) => inSession('POST', '/sso/auth/bind/wechat/app', data))
export const unbindProvider = (id: Id | null | undefined) =>
  inSession('DELETE', apiPath`/sso/auth/unlock/${id}`)

/** The slide captcha is asked for with a form, the points captcha with JSON. */
export const getCaptcha = (data: CaptchaRequest) =>
  signOnRequest<{ data: CaptchaChallenge | null }>('POST', '/sso/front/safety/get', {
    data,
    form: data.captchaType !== 'clickWord',
  })
export const checkCaptcha = (data: CaptchaCheck) => signOnRequest('POST', '/sso/front/safety/check', { data })
