import { smsCodes } from '../../../sandbox/accounts/sms'
import { shopApplications } from '../../../sandbox/mall/account/shop-applications.handlers'
import { expect, test } from '../../support'
import { answerCaptcha } from '../../support/sign-on'
import { bodies, checkbox } from '../purchase-steps'

const FORM = '/mall/pages/users/settled/index'
const PHONE = '13900001111'

test('a shop is applied for, rejected, and comes back filled in', async ({ app, sandbox }) => {
  await app.open('/mall/pages/user/index')
  await app.tap('商户入驻')
  await app.tap('获取验证码')
  await app.expectToast('请填写手机号')
  await app.type('商户名称', '丰源&兴牧100%')
  await app.type('用户姓名', '王建国')
  await app.type('联系电话', PHONE)
  await app.tap('获取验证码')
  await answerCaptcha(app, sandbox)
  await expect(app.button(/^剩余 \d+s$/)).toBeDisabled()
  expect(sandbox.requests('safety/get')[0]?.headers).not.toHaveProperty('sessionid')
  expect(bodies(sandbox, 'merchant/send/settled/code')).toEqual([{ phone: PHONE }])

  await app.type('验证码', smsCodes(sandbox.world).get(PHONE) ?? '')
  await app.choose('商户分类', '饲料营养')
  await app.systemBack()
  await app.answerDialog('取消')
  await app.tap('提交申请')
  await app.expectToast('请勾选并同意入驻协议')
  await checkbox(app, '已阅读并同意').click()
  await app.choosePictures(() => app.tap('上传凭证').then(() => app.answerDialog('同意')), 2)
  await expect(app.button(/^查看图片/)).toHaveCount(2)
  await app.doubleTap(app.button('提交申请'))
  await expect(app.text('恭喜，您的资料提交成功！')).toBeVisible()
  expect(bodies(sandbox, 'merchant/settled/apply')).toMatchObject([
    {
      categoryId: 2,
      handlingFee: 3,
      address: 'China,',
      qualificationPicture: expect.stringMatching(/^\[".+",".+"\]$/),
    },
  ])

  const [application, , approved] = shopApplications(sandbox.world)
  Object.assign(application!, { auditStatus: 3, denialReason: '执照不清晰' })
  Object.assign(approved!, { qualificationPicture: '[broken' })
  await app.open(FORM)
  await app.tap('申请记录')
  await app.tap('查看')
  await expect(app.field('商户名称')).toHaveValue('建国饲料专营店')
  await expect(app.field('商户名称')).toBeDisabled()
  await app.back()
  await app.tap('重新提交', app.row('执照不清晰'))
  await expect(app.field('商户名称')).toHaveValue('丰源&兴牧100%')
  await expect(app.field('商户分类')).toHaveText('饲料营养')
  await expect(app.button(/^查看图片/)).toHaveCount(2)
  await expect(checkbox(app, '已阅读并同意')).not.toBeChecked()
})
