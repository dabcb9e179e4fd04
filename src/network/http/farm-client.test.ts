import { beforeEach, describe, expect, test, vi } from 'vitest'
import { session } from '../session'
import { getServicePhone } from './customer-service'
import { farmApi } from './farm-api'
import { farmRequest, readSignedIn } from './farm-client'
import { joinFarmRequests, type FarmResult } from './farm-result'
import { mallRequest } from './mall-client'
import { stubFetch } from './stub-fetch'

beforeEach(() => {
  vi.spyOn(session, 'credentials').mockReturnValue({ sessionId: 's1', token: 't1', farmId: 7 })
})

const failed = (msg: string, why: Pick<FarmResult, 'refusal' | 'unanswered'> = {}) => ({
  isOk: false,
  code: 404,
  msg,
  ...why,
})

describe('answers', () => {
  test.each([
    [
      { code: 200, data: [1] },
      { isOk: true, code: 200, msg: '操作成功', data: [1] },
    ],
    [
      { code: '200', data: [1] },
      { isOk: true, code: 200, msg: '操作成功', data: [1] },
    ],
    [{ flag: true }, { isOk: true, code: 200, msg: '操作成功', data: { flag: true } }],
    [
      { code: 0, msg: '未开通', data: 1 },
      { isOk: false, code: 0, msg: '未开通', data: 1 },
    ],
    [
      { code: 2001, msg: '绑定？' },
      { isOk: true, code: 2001, msg: '绑定？', data: { code: 2001, msg: '绑定？' } },
    ],
    [{ code: 500, message: '拒绝', flag: true }, failed('拒绝', { refusal: 500 })],
    [{ code: 500, msg: 'not read' }, failed('系统异常', { refusal: 500 })],
    [new Response('<html>'), failed('系统异常', { unanswered: 'repeatable' })],
    [new Response('', { status: 413 }), failed('系统异常')],
    [Response.json({ code: 200 }, { status: 502 }), failed('系统异常', { unanswered: 'repeatable' })],
    [new TypeError('Failed to fetch'), failed('网络异常', { unanswered: 'repeatable' })],
  ])('%j', async (answer, result) => {
    stubFetch(answer)
    expect(await farmApi.getUserAppPermission()).toEqual(result)
  })

  test.each([
    [{ data: 400 }, 400],
    [{ code: 0, data: 400 }, 400],
    [{ code: 500, data: 400 }, undefined],
  ])('the customer service number in %j', async (answer, number) => {
    stubFetch(answer)
    expect(await getServicePhone()).toMatchObject(number ? { code: 200, data: number } : { isOk: false })
  })

  test('only a write that would be carried out twice is in doubt without an answer', async () => {
    stubFetch(new Response('Gateway Timeout', { status: 504 }))
    const house = { id: 1 } as never
    expect(await farmApi.createSingleHouse(house)).toMatchObject({ code: 404, unanswered: 'in doubt' })
    expect(await farmApi.updateHouse(1, house)).toMatchObject({ unanswered: 'repeatable' })
    expect(await farmApi.stopAging(house)).toMatchObject({ unanswered: 'repeatable' })
    await expect(mallRequest.post('address/add')).rejects.toMatchObject({ unanswered: 'in doubt' })
  })

  test('requests that meet 401 together share one sign-in, and all fail', async () => {
    stubFetch({ code: 401, message: '已过期' })
    const signIn = vi
      .spyOn(session, 'signInAgain')
      .mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 20)))
    expect(await Promise.all([farmApi.openDebug(), farmApi.openDebug()])).toEqual([
      failed('已过期', { refusal: 401 }),
      failed('已过期', { refusal: 401 }),
    ])
    expect(signIn).toHaveBeenCalledOnce()
  })

  test('reads that have met 401 are sent once more with the new sign-in, and not without one', async () => {
    const credentials = vi.spyOn(session, 'credentials').mockReturnValue({ token: 'old' })
    const signIn = vi.spyOn(session, 'signInAgain').mockResolvedValue(undefined)
    const told = vi.fn()
    // Many loads toast their own failure.
    const read = () =>
      readSignedIn(async () => {
        readSignedIn(() => 'another')
        const result = await farmApi.openDebug()
        told(result.isOk)
        return result
      })
    const sent = stubFetch({ code: 401 })
    expect(await read()).toMatchObject({ refusal: 401 })
    expect(sent).toHaveLength(1)

    signIn.mockImplementation(async () => void credentials.mockReturnValue({ token: 'new' }))
    const late = new Promise((resolve) => setTimeout(resolve, 20)).then(() => Response.json({ code: 401 }))
    const fetched = vi.fn(async () => Response.json({ code: 200 }))
    for (const expired of [Response.json({ code: 401 }), Response.json({ code: 401 }), late])
      fetched.mockImplementationOnce(async () => expired as Response)
    vi.stubGlobal('fetch', fetched)
    await Promise.all([read(), read(), read()])
    expect(told.mock.calls.flat()).toEqual([false, true, true, true])
    expect([signIn.mock.calls.length, fetched.mock.calls.length]).toEqual([2, 6])
  })

  test('a sign-in that meets 501 itself does not block later ones', async () => {
    stubFetch({ code: 401 }, { code: 501 }, { code: 401 })
    const ended = vi.spyOn(session, 'onEnded')
    const signIn = vi.spyOn(session, 'signInAgain').mockImplementationOnce(() => farmApi.doLogin())
    void farmApi.openDebug()
    await vi.waitFor(() => expect(ended).toHaveBeenCalled())
    await farmApi.openDebug()
    expect(signIn).toHaveBeenCalledTimes(2)
  })

  test('a sign-in that hangs is sent once more', async () => {
    vi.useFakeTimers()
    vi.spyOn(session, 'signInAgain').mockImplementationOnce(() => farmApi.doLogin())
    const answers = [Response.json({ code: 401 }), new Promise(() => {}), Response.json({ code: 200 })]
    vi.stubGlobal('fetch', async () => answers.shift())
    const met = farmApi.openDebug()
    await vi.advanceTimersByTimeAsync(8000)
    vi.useRealTimers()
    expect(await met).toMatchObject({ refusal: 401 })
  })

  test('a late 501 about an earlier session leaves the new one alone', async () => {
    stubFetch({ code: 501 })
    const [ended, signOut] = [vi.spyOn(session, 'onEnded'), vi.spyOn(session, 'signOut')]
    const late = [farmApi.openDebug(), mallRequest.get('cart/list').catch(() => 'refused')]
    vi.spyOn(session, 'credentials').mockReturnValue({ sessionId: 's2' })
    expect(await Promise.all(late)).toEqual([failed('系统异常'), 'refused'])
    expect([...ended.mock.calls, ...signOut.mock.calls]).toEqual([])
  })

  test('joined calls give their data in order, or the failure', async () => {
    stubFetch(
      { code: 200, data: 'a' },
      { code: 200, data: 'b' },
      { code: 200 },
      { code: 500, message: '合计失败' },
    )
    const join = () => joinFarmRequests([farmApi.openDebug(), farmApi.openDebug()])
    expect((await join()).data).toEqual(['a', 'b'])
    expect(await join()).toEqual(failed('合计失败', { refusal: 500 }))
  })
})

describe('requests', () => {
  test.each([
    [() => farmApi.getImmuneItem(), 'https://admin.example.com/immune_item/page'],
    [
      () => farmRequest('POST', 'ostrelagri/yhgl/YhAdminAppController/getDormIdk'),
      'https://customer.example.com/yhgl/YhAdminAppController/getDormIdk',
    ],
    [() => farmApi.deatilFarm('../admin/x?y#z'), 'https://farm.example.com/api/farm/..%2Fadmin%2Fx%3Fy%23z'],
    [() => farmApi.deatilFarm('ostrelagri'), 'https://farm.example.com/api/farm/ostrelagri'],
    [
      () => farmApi.rollBacApi(' PIG_LABOR', 3),
      'https://farm.example.com/api/backup/rollBack/%20PIG_LABOR/3',
    ],
    [
      () => farmRequest('GET', '/api/user/openDebug', { a: '', b: null, c: [1, 2], d: '&' }),
      'https://farm.example.com/api/user/openDebug?a=&c=1%2C2&d=%26',
    ],
  ])('%s', async (call, url) => {
    const sent = stubFetch({ code: 200 })
    await call()
    expect(sent[0]?.url).toBe(url)
  })

  test.each(['.', '..', '', undefined, 'a\ud83d'])('%j cannot stand in a path', async (id) => {
    const sent = stubFetch({ code: 200 })
    expect(await farmApi.deleteFarm(id)).toEqual(failed('参数错误'))
    expect(sent).toEqual([])
  })

  test('carry the session, and empty tokens when signed out, which an upload leaves off', async () => {
    const sent = stubFetch({ code: 200 })
    await farmApi.checkPsw({ password: 'a&b' })
    vi.spyOn(session, 'credentials').mockReturnValue({})
    await farmApi.openDebug()
    await farmApi.uploadFile(new Blob())

    const tokens = (token: string) => ({ token, Authorization: token, 'qrv-cloud-token': token })
    expect(sent[0]?.body).toBe('password=a%26b')
    expect(sent.map(({ headers }) => headers)).toEqual([
      {
        ...tokens('t1'),
        sessionId: 's1',
        'pig-farm-id': '7',
        'content-type': 'application/x-www-form-urlencoded',
      },
      { ...tokens(''), 'pig-farm-id': '' },
      {},
    ])
  })
})

describe('files', () => {
  test.each([
    [new Response('', { status: 413 }), '文件大小超过限制，请重新上传'],
    [new Response('', { status: 502 }), '请求失败，状态码: 502'],
    [new Response(''), '无效的响应数据'],
    [new Response('<html>'), '响应不是有效的JSON: <html>...'],
    [new TypeError('Failed to fetch'), '网络异常'],
    [{ code: 500, message: '存储不可用' }, '存储不可用'],
  ])('an upload fails with its reason (%#)', async (answer, msg) => {
    stubFetch(answer)
    expect(await farmApi.uploadFile(new Blob())).toMatchObject({ isOk: false, msg })
  })

  test.each([farmApi.getHomeHouseSummaryExport, () => farmApi.uploadFile(new Blob())])(
    'an expired sign-in is renewed by a file too (%#)',
    async (transfer) => {
      const signIn = vi.spyOn(session, 'signInAgain').mockResolvedValue(undefined)
      for (const status of [200, 401]) {
        stubFetch(Response.json({ code: 401, message: '登录状态已过期' }, { status }))
        expect(await transfer()).toMatchObject({ isOk: false, msg: '登录状态已过期' })
      }
      expect(signIn).toHaveBeenCalledTimes(2)
    },
  )

  test('an upload that meets an expired sign-in is sent again with the new one', async () => {
    const credentials = vi.spyOn(session, 'credentials')
    const signIn = async () => void credentials.mockReturnValue({ sessionId: 's1', token: 'new' })
    vi.spyOn(session, 'signInAgain').mockImplementation(signIn)
    stubFetch({ code: 401 }, { code: 200, data: [{ id: 1 }] })
    expect(await farmApi.uploadFile(new Blob())).toMatchObject({ isOk: true, data: [{ id: 1 }] })
  })

  test('a download is a named file, and a refusal is none', async () => {
    const headers = { 'content-disposition': "attachment; filename*=utf-8''%E6%A0%8B%E8%88%8D.csv" }
    stubFetch(new Response('a,b', { headers }), { code: 500 })
    expect((await farmApi.getHomeHouseSummaryExport()).data?.name).toBe('栋舍.csv')
    expect(await farmApi.getHomeHouseSummaryExport()).toEqual(failed('系统异常'))
  })
})
