/*
 * Turns a sign-on session into a login at the farm platform or the mall, and serves the signed-in
 * user's farm, permissions and colleagues. Both logins look up the `sessionid` header among the
 * sign-on sessions and then issue a token of their own kind. Switching farms changes the shared
 * account first and then builds a new login record from it. Logging out ends the sessions of all
 * kinds.
 */
import { defineHandlers, refuse } from '../core/handlers'
import { byId } from '../core/helpers'
import { avatarPicture } from '../mall/pictures/addresses'
import { grantNewUserGift } from '../mall/shop/new-user-gift'
import { recentFarmIds, setRecentFarms } from '../shell/recent-farms'
import { directory } from './directory'
import { endSessions, issue, loginRecord, sessions } from './sessions'

export default defineHandlers(({ farm, signOn, mall }) => {
  farm.open.post('/api/user/sso-login', ({ world, headers }) => {
    const account = sessions(world).signOn.get(headers.sessionid ?? '') ?? refuse('请重新登录', 501)
    if (account.disabled) refuse('账号已停用')
    // An incomplete account is turned away before `loginRecord`, which would issue a farm token.
    return account.incomplete ? refuse('请完善账号信息', 2000) : loginRecord(world, account)
  })

  farm.get('/api/user/change', ({ world, account, query }) => {
    const { id } = byId(directory(world).farms, query.farmId, '场地不存在')
    // A refusal interrupts the assignment, so the account keeps its current farm.
    account.currentFarmId = account.farmIds.includes(id) ? id : refuse('没有该场地的权限')
    // The farm just chosen goes in front of the earlier ones.
    setRecentFarms(world, account, [id, ...recentFarmIds(world, account)])
    return loginRecord(world, account)
  })

  farm.get('/api/user/perms', ({ account }) => account.permissions)
  farm.post(
    '/api/user/checkPassword',
    ({ account, body }) => body.password === account.password || refuse('密码错误'),
  )
  farm.post('/api/page-visit-duration/save', () => {})

  // With a `companyId` this lists that company's people, otherwise those who may work at the
  // current farm. Accounts yet to be completed are left out.
  farm.get('/api/user/operators', ({ world, farmId, query }) =>
    directory(world)
      .accounts.filter(({ farmIds, companyId }) =>
        query.companyId ? companyId === Number(query.companyId) : farmIds.includes(farmId),
      )
      .filter(({ incomplete }) => !incomplete)
      .map(({ id, realName }) => ({ userId: id, realName })),
  )

  signOn.get('/sso/user/logout', ({ world, account }) => endSessions(world, account))

  mall.open.post('login/sso-login', ({ world, headers }) => {
    const account = sessions(world).signOn.get(headers.sessionid ?? '') ?? refuse('登录已失效', 401)
    const { id, avatar, nickName: nickname, phone } = account
    // The gift is granted as part of logging in, and a list with at least one coupon is what marks
    // the user as new.
    const newPeopleCouponList = grantNewUserGift(world, account)
    return {
      token: issue(world, 'mallTokens', account),
      id,
      avatar: avatar || avatarPicture(world, id),
      nickname,
      phone,
      isNew: newPeopleCouponList.length > 0,
      newPeopleCouponList,
    }
  })

  // The route is open, so there may be no account; its presence is the answer.
  mall.open.post('login/token/is/exist', ({ account }) => !!account)
})
