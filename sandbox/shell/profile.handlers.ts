/*
 * Answers the mall's request for user details from the signed-in account, with nickName sent as
 * nickname and the same place and recharge switch for everyone.
 */
import type { MallUser } from '@/network/http/mall-api/session'
import { defineHandlers } from '../core/handlers'

export default defineHandlers(({ mall }) => {
  mall.get('user/info', ({ account }): MallUser => {
    const { id, avatar, nickName: nickname, realName, phone, sex, birthday } = account
    return {
      id,
      avatar,
      nickname,
      realName,
      phone,
      sex,
      birthday,
      province: '河南省',
      city: '南阳市',
      rechargeSwitch: true,
    }
  })
})
