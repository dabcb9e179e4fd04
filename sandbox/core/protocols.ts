// Where each stand-in server lives, how it knows its caller, and the envelope it answers in.
import type { Account } from '../accounts/directory'
import { sessions } from '../accounts/sessions'
import { Refusal, type Received, type ServerName } from './handlers'
import type { World } from './world'

interface Protocol {
  base: string
  success(data: unknown): object
  /**
   * Builds a body only. A refusal is sent with HTTP status 200, so its `code` is what tells the
   * client that it failed.
   */
  refusal(message: string, code: number): object
  /** The caller, or the refusal that a closed endpoint gives a stranger. */
  identify(request: Received, world: World): Account | Refusal
}

/**
 * The two envelopes differ in one key: a success has its text under `msg`, a refusal under
 * `message`.
 */
const platform = (base: string): Protocol => ({
  base,
  success: (data) => ({ code: 200, msg: '操作成功', data }),
  refusal: (message, code) => ({ code, message }),
  identify({ headers }, world) {
    const { farmTokens, signOn } = sessions(world)
    // Decides the refusal's code: 401 while the `sessionid` header still names a sign-on session,
    // 501 when it does not.
    const canSignInAgain = signOn.has(headers.sessionid ?? '')
    return (
      farmTokens.get(headers.token ?? '') ??
      (canSignInAgain ? new Refusal('登录状态已过期', 401) : new Refusal('请重新登录', 501))
    )
  },
})

/**
 * Routing and fault matching put a slash or a path straight after `base`, so it starts with a
 * slash and must not end in one.
 */
export const PROTOCOLS: Record<ServerName, Protocol> = {
  farm: platform('/farm'),
  admin: platform('/admin'),
  customer: platform('/customer'),
  service: platform('/service'),
  files: platform('/files'),
  signOn: {
    base: '/sign-on',
    success: (data) => ({ code: 200, msg: '操作成功', data }),
    refusal: (msg, code) => ({ code, msg }),
    // The header wins over the query, and the query over the body, even if the id found first
    // names no session.
    identify: ({ headers, query, body }, world) =>
      sessions(world).signOn.get(String(headers.sessionid ?? query.sessionId ?? body.sessionId)) ??
      new Refusal('会话已失效，请重新登录', 401),
  },
  mall: {
    base: '/mall/api/front',
    success: (data) => ({ code: 200, message: '操作成功', data }),
    refusal: (message, code) => ({ code, message }),
    identify: ({ headers }, world) =>
      sessions(world).mallTokens.get(headers['x-mall-token'] ?? '') ?? new Refusal('未登录', 401),
  },
}
