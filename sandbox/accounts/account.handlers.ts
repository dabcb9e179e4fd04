import type { AccountCompletion, AccountDetails } from '@/network/http/farm-api/shell/account'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { directory, type Account } from './directory'
import { accountWithPhone, identities } from './identities'
import { endSessions, sessions } from './sessions'
import { requireSmsCode } from './sms'

/** An account that is not yet complete has no farm token, only its sign-on session. */
const callerOf = ({ world, account, headers }: Call<unknown, Account | undefined>) =>
  sessions(world).signOn.get(headers.sessionid ?? '') ?? account ?? refuse('请重新登录', 501)

function join(world: World, account: Account, older: Account) {
  const { joined, bindings } = identities(world)
  for (const binding of bindings) if (binding.account === account) binding.account = older
  if (!joined.has(account)) removeById(directory(world).accounts, account.id)
  joined.set(account, older)
}

export default defineHandlers(({ farm }) => {
  farm.open.get('/api/user/getImprovedUserInfo', (call): AccountDetails & { userId: number } => {
    const account = callerOf(call)
    const weChat = identities(call.world).bindings.find(
      (binding) => binding.account === account && binding.provider === 'wechat',
    )
    return {
      userId: account.id,
      companyName: account.incomplete ? null : byId(directory(call.world).companies, account.companyId).name,
      phone: account.phone,
      bindLoginType: [{ loginType: 'wechat', bound: !!weChat, id: weChat?.id ?? null }],
    }
  })

  farm.open.post<AccountCompletion>('/api/user/improveUserInfo', (call) => {
    const { world, body } = call
    const account = callerOf(call)
    const phone = account.phone || (body.phone ?? '')
    if (!account.phone) requireSmsCode(world, phone, body.code)
    const older = accountWithPhone(world, phone, account)
    if (older) return body.needBind ? join(world, account, older) : refuse('该手机号已有账号', 2001)
    Object.assign(account, { phone, password: body.password, incomplete: false })
  })

  farm.post('/api/user/cancelAccount', ({ world, account, body }) => {
    if (body.password !== account.password) refuse('密码错误', 1000)
    removeById(directory(world).accounts, account.id)
    identities(world).bindings = identities(world).bindings.filter((binding) => binding.account !== account)
    endSessions(world, account)
  })

  farm.get('/api/logistics_feed_form/place/:id', ({ world, params }) => {
    const { id, name, facilityType } = byId(directory(world).farms, params.id, '场地不存在')
    return { id, name, facilityType }
  })
})
