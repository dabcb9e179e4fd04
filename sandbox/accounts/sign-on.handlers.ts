/*
 * Signs people in by password, SMS code or provider profile, and lets them change their profile,
 * password, phone and bindings. Each way of signing in ends in an account for which a sign-on
 * session is issued; an SMS code or a profile that matches nobody creates the account first. A
 * provider login takes two calls, one to fetch a uuid and one to spend it with the profile. Checks
 * come before changes, so a refused request leaves the account as it was.
 */
import { randomUUID } from 'node:crypto'
import type {
  Login,
  PasswordChange,
  PasswordReset,
  PhoneChange,
  ProviderProfile,
} from '@/network/http/sign-on-api'
import { defineHandlers, refuse, whole } from '../core/handlers'
import { removeById } from '../core/helpers'
import type { World } from '../core/world'
import { directory, type Account } from './directory'
import { accountWithPhone, identities, signUp } from './identities'
import { issue, sessions } from './sessions'
import { requireSmsCode, sendSms } from './sms'

type SentProfile = ProviderProfile & { uuid: string }

/**
 * The name may be a login name or a phone. An empty password is refused outright, since it would
 * otherwise equal that of an account which has not set one.
 */
function byPassword(world: World, { userName, password }: Login): Account {
  const account = directory(world).accounts.find(({ loginName, phone }) =>
    [loginName, phone].includes(userName),
  )
  return password && account?.password === password ? account : refuse('账号或密码错误')
}

/**
 * Here the login's `password` field carries the SMS code. It is checked before the lookup, so no
 * account is created for a phone whose code is wrong.
 */
function bySmsCode(world: World, { userName: phone, password: code }: Login): Account {
  requireSmsCode(world, phone, code)
  return accountWithPhone(world, phone) ?? signUp(world, phone)
}

function boundAccount(world: World, { uuid, unionId }: SentProfile): Account | undefined {
  const { uuids, bindings } = identities(world)
  // `delete` tells whether the uuid was still there, so checking it also spends it: a second use
  // is refused. It is spent even when the `unionId` is missing.
  if (!uuids.delete(uuid) || !unionId) refuse('授权已失效，请重试')
  return bindings.find((binding) => binding.unionId === unionId)?.account
}

/**
 * Type "ios" is recorded as Apple and every other type as WeChat. Callers check first that the
 * profile is unbound, as nothing here prevents a second binding.
 */
function bind(world: World, { type, unionId }: SentProfile, account: Account): Account {
  identities(world).bindings.push({
    id: world.nextId(),
    provider: type === 'ios' ? 'apple' : 'wechat',
    unionId,
    account,
  })
  return account
}

export default defineHandlers(({ signOn }) => {
  signOn.open.post<{ phone: string }>('/sso/sms/code', ({ world, body }) => sendSms(world, body.phone))

  signOn.open.post<Login>('/sso/user/login', ({ world, body }) =>
    issue(world, 'signOn', (body.loginType === 'PHONE' ? bySmsCode : byPassword)(world, body)),
  )

  // Replaces the session in use by a new one. With "BIND" the new session belongs to the older
  // account that this one agreed to join. If there is none, the refusal comes before the delete
  // and the old session survives.
  signOn.post('/sso/user/refreshSession', ({ world, account, body, headers }) => {
    const owner =
      body.type === 'BIND' ? (identities(world).joined.get(account) ?? refuse('没有可绑定的账号')) : account
    sessions(world).signOn.delete(headers.sessionid ?? '')
    return issue(world, 'signOn', owner)
  })

  // All seven fields are written at once, so the caller has to send the complete profile: a field
  // left out overwrites the stored value with undefined.
  signOn.post('/sso/user/userInfo', ({ account, body }) => {
    const { avatar, nickName, realName, sex, birthday, city, province } = body
    Object.assign(account, { avatar, nickName, realName, sex, birthday, city, province })
  })

  signOn.open.post<PasswordReset>('/sso/user/resetPwdByCode', ({ world, body }) => {
    requireSmsCode(world, body.phone, body.code)
    const account = accountWithPhone(world, body.phone) ?? refuse('该手机号尚未注册')
    account.password = body.password
  })

  signOn.put<PasswordChange>('/sso/user/password', ({ world, account, body }) => {
    // The code must have been sent to the phone already on the account, not to one named in the
    // request.
    requireSmsCode(world, account.phone, body.code)
    account.password = body.newPassword === body.comfirmpasswd ? body.newPassword : refuse('两次密码不一致')
  })

  // Takes the current password and a code sent to the new phone, which shows that the user can
  // receive messages there. The account itself is excepted from the search for the number, so
  // keeping one's own phone is no conflict.
  signOn.post<PhoneChange>('/sso/user/updatePhone', ({ world, account, body }) => {
    if (body.password !== account.password) refuse('密码错误')
    requireSmsCode(world, body.phone, body.code)
    account.phone = accountWithPhone(world, body.phone, account)
      ? refuse('该手机号已被其他账号使用')
      : body.phone
  })

  // The uuid admits one later call with a provider's profile, either to log in or to bind.
  signOn.open.post('/sso/auth/wechat/app/uuid', ({ world }) => {
    const uuid = randomUUID()
    identities(world).uuids.add(uuid)
    return whole({ code: 200, uuid })
  })

  // An unknown profile gets a new account without a phone, and binding it at once makes the next
  // login find the same account.
  signOn.open.post<SentProfile>('/sso/auth/wechat/app/login', ({ world, body }) => {
    const account = boundAccount(world, body) ?? bind(world, body, signUp(world))
    return whole({ code: 200, session_id: issue(world, 'signOn', account) })
  })

  // For someone already signed in: adds the profile to their account, provided that nobody is
  // bound to it yet.
  signOn.post<SentProfile>('/sso/auth/bind/wechat/app', ({ world, account, body }) => {
    if (boundAccount(world, body)) refuse('该微信已绑定其他账号')
    bind(world, body, account)
  })

  signOn.delete(
    '/sso/auth/unlock/:id',
    ({ world, params }) => void removeById(identities(world).bindings, params.id),
  )
})
