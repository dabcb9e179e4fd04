/*
 * Leads a person from an invitation link to an account. Saving a company's settings makes a token,
 * the page under that token shows a form, and posting the form creates the account. If the
 * settings ask for an audit, the account waits among the applicants until the audit handler
 * decides.
 */
import { randomUUID } from 'node:crypto'
import type { Audit, InviteUserConfig, Person } from '@/network/http/farm-api/organisation.types'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import { removeById } from '../core/helpers'
import type { World } from '../core/world'
import { managedCompany } from './company-tree'
import { invitations, newAccount } from './staff'

const webPage = (content: string) =>
  new Response(
    `<!doctype html><meta name="viewport" content="width=device-width"><title>员工注册</title>
    <body style="font: 16px/2.6 sans-serif; text-align: center"><h2>员工注册</h2>${content}`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  )

const FIELDS = { loginName: '登录账号', password: '登录密码', realName: '真实姓名', phone: '手机号码' }

const openInvitation = (world: World, token?: string) =>
  [...invitations(world).settings.values()].find(
    ({ inviteToken, expiresAt }) => inviteToken === token && expiresAt > Date.now(),
  )

export default defineHandlers(({ farm, files }) => {
  farm.get('/api/inviteUserConfig', ({ world, query }) => invitations(world).settings.get(Number(query.id)))

  farm.post<InviteUserConfig>('/api/inviteUserConfig/save', (call) => {
    const { world, body } = call
    // Settings are kept by company id, so saving again replaces the token and the earlier link
    // stops working. `expireTime` counts minutes: 60 gives 3,600,000 milliseconds.
    invitations(world).settings.set(managedCompany(call, body.id).id, {
      ...body,
      inviteToken: randomUUID().replaceAll('-', ''),
      expiresAt: Date.now() + Number(body.expireTime) * 60_000,
    })
  })

  farm.post<Audit>('/api/system/user/audit', (call) => {
    const { world, account, body } = call
    managedCompany(call, account.companyId)
    // Applicants leave the waiting list whatever the verdict; only status 1 moves them on to the
    // accounts.
    const audited = body.userIds.map((id) => removeById(invitations(world).applicants, id))
    if (body.auditStatus === 1) directory(world).accounts.push(...audited)
  })

  // Stands in for the web site's page that an invitation link opens.
  files.open.get('/register/invite/:token', ({ world, params }) => {
    if (!openInvitation(world, params.token)) return webPage('邀请链接已失效')
    const inputs = Object.entries(FIELDS).map(
      ([name, label]) =>
        `<label>${label} <input name="${name}" type="${name === 'password' ? name : 'text'}" required></label><br>`,
    )
    // The form has no action, so the browser posts it to the page's own address, which carries the
    // token.
    return webPage(`<form method="post">${inputs.join('')}<button>注册</button></form>`)
  })

  files.open.post<Person>('/register/invite/:token', ({ world, params, body }) => {
    // Looked up again, since the link can expire while the form is open.
    const { id, farmIds, auditUser } = openInvitation(world, params.token) ?? refuse('邀请链接已失效')
    const joined = auditUser ? invitations(world).applicants : directory(world).accounts
    // `farmIds` follows the spread, so the invitation's farms replace any in the form.
    joined.push(newAccount(world, Number(id), { ...body, farmIds }))
    return webPage(auditUser ? '已提交，请等待管理员审核' : '注册成功')
  })
})
