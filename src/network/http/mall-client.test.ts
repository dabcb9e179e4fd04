import { expect, test, vi } from 'vitest'
import { session } from '../session'
import { mallRequest } from './mall-client'
import { stubFetch } from './stub-fetch'

test.each([
  ['cart/list', 'customer'],
  ['employee/merchant/belong/List', 'customer'],
  ['employee/merchant/active/3', 'customer'],
  ['employee/statistics/home/index', 'staff'],
])('%s carries the %s token', async (path, token) => {
  vi.spyOn(session, 'credentials').mockReturnValue({ mallToken: 'customer', managerToken: 'staff' })
  const sent = stubFetch({ code: 200 })
  await mallRequest.get(path)
  expect(sent).toMatchObject([
    { url: `https://mall.example.com/api/front/${path}`, headers: { 'X-Mall-Token': token } },
  ])
})

test.each([
  [{ code: 404, message: '商品不存在' }, '商品不存在', 0],
  [{ code: 400 }, '参数校验失败', 0],
  [{ code: 500 }, '系统错误', 0],
  [{ code: 501 }, '系统异常', 1],
  [new Response('<html>'), '系统错误', 0],
  [new TypeError('Failed to fetch'), '请求失败', 0],
])('%j rejects with "%s"', async (answer, message, signOuts) => {
  const signOut = vi.spyOn(session, 'signOut')
  stubFetch(answer)
  await expect(mallRequest.post('order/create')).rejects.toThrow(message)
  expect(signOut).toHaveBeenCalledTimes(signOuts)
})
