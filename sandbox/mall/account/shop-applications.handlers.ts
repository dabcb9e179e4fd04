/*
 * Takes applications to open a shop and lists them for the account that sent them. One pair of
 * routes issues and checks a captcha, another route sends an SMS code, and applying demands that
 * code. The applications of all accounts share one list, newest first, which begins with two of
 * account 1.
 */
import type { CaptchaReply, ShopApplication } from '@/network/http/mall-api/shop-application'
import type { CaptchaCheck, CaptchaRequest } from '@/network/http/sign-on-api'
import { issueCaptcha, solvesCaptcha } from '../../accounts/captcha'
import { requireSmsCode, sendSms } from '../../accounts/sms'
import { defineHandlers } from '../../core/handlers'
import { daysAgo, now } from '../../core/helpers'
import { defineState } from '../../core/world'
import { pictureUrl } from '../pictures/drawing'
import { mallPage } from '../shop/answers'

type Application = ShopApplication<string> & { accountId: number }

/** The newest first. */
export const shopApplications = defineState((world): Application[] => {
  const common = { accountId: 1, realName: '王建国', phone: '13800000001', typeId: 2 }
  // Kept as the JSON text of a list of picture URLs, not as a list.
  const qualificationPicture = JSON.stringify([pictureUrl(world, 'shop-papers/2/0')])
  return [
    {
      ...common,
      id: 2,
      name: '建国兽药经营部',
      categoryId: 3,
      keywords: '疫苗 消毒',
      qualificationPicture,
      createTime: `${daysAgo(9)} 14:20:11`,
      auditStatus: 3,
      denialReason: '缺少兽药经营许可证',
    },
    {
      ...common,
      id: 1,
      name: '建国饲料专营店',
      categoryId: 2,
      keywords: '预混料',
      qualificationPicture,
      createTime: `${daysAgo(40)} 09:05:47`,
      auditStatus: 2,
    },
  ]
})

export default defineHandlers(({ mall }) => {
  mall.open.post<CaptchaRequest>('safety/get', ({ world, body }): CaptchaReply => ({
    repCode: '0000',
    repData: issueCaptcha(world, body.captchaType),
  }))
  mall.open.post<CaptchaCheck>('safety/check', ({ world, body }): CaptchaReply =>
    solvesCaptcha(world, body) ? { repCode: '0000' } : { repCode: '6111', repMsg: '验证失败' },
  )
  mall.post<{ phone: string }>('merchant/send/settled/code', ({ world, body }) => sendSms(world, body.phone))

  mall.post<ShopApplication<string>>(
    'merchant/settled/apply',
    ({ world, account, body: { captcha, ...sent } }) => {
      // The code is checked before anything is stored, and captcha is split off from the rest so
      // that it does not end up in the application.
      requireSmsCode(world, sent.phone ?? '', captcha)
      const [accountId, id] = [account.id, world.nextId()]
      // The fields after the spread win over those of the same name in the body, so the sender
      // cannot choose the id, the owner or the status.
      const application = { ...sent, id, accountId, createTime: now(), auditStatus: 1, denialReason: '' }
      shopApplications(world).unshift(application)
      // The timer changes the very object put in the list, so the record shows status 2 after 20
      // seconds; in a world that is not lively it stays at 1.
      if (world.lively) world.after(20_000, () => (application.auditStatus = 2))
    },
  )

  mall.get('merchant/settled/record', ({ world, account, query }) =>
    mallPage(
      shopApplications(world).filter(({ accountId }) => accountId === account.id),
      query,
    ),
  )
})
