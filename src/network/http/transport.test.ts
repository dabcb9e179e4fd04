import { Capacitor, CapacitorHttp, type HttpResponse } from '@capacitor/core'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { farmApi } from './farm-api'
import { downloadFileRequest } from './farm-client'
import { postVideo } from './mall-api/pictures'
import { readPersistently, sendForJson } from './transport'

vi.mock('@capacitor/core', async (original) => ({
  ...(await original()),
  CapacitorHttp: { request: vi.fn() },
}))

const url = 'https://farm.example.com/api/pigs'
const request = vi.mocked(CapacitorHttp.request)
const answer = (status: number, data: unknown, headers: HttpResponse['headers'] = {}) =>
  request.mockResolvedValue({ url, status, data, headers })

beforeEach(() => {
  request.mockReset()
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
})
afterEach(() => vi.useRealTimers())

test('in the shell, queries, forms and files leave through the phone', async () => {
  answer(200, { code: 200 })
  const upload = new FormData()
  upload.set('pid', '1')
  upload.set('file0', new File(['abc'], '猪"1.png', { type: 'image/png' }))
  await sendForJson({ verb: 'GET', url, data: { name: '甲&乙' }, headers: { token: 't' }, timeout: 5000 })
  await sendForJson({ verb: 'PUT', url, data: { ids: [1, 2] }, form: true })
  await sendForJson({ verb: 'POST', url, data: upload, headers: { token: 't' } })

  expect(request.mock.calls.flat()).toMatchObject([
    { method: 'GET', url: `${url}?name=%E7%94%B2%26%E4%B9%99`, headers: { token: 't' }, readTimeout: 5000 },
    { method: 'PUT', data: 'ids=1%2C2', headers: { 'content-type': 'application/x-www-form-urlencoded' } },
    {
      headers: { token: 't', 'content-type': 'multipart/form-data' },
      dataType: 'formData',
      data: [
        { type: 'string', key: 'pid', value: '1' },
        {
          type: 'base64File',
          key: 'file0',
          value: 'YWJj',
          fileName: '%E7%8C%AA%221.png',
          contentType: 'image/png',
        },
      ],
    },
  ])
})

test('Android has time for a server’s second address, and an iPhone may take as long as the request', async () => {
  answer(200, {})
  for (const platform of ['android', 'ios']) {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform)
    await sendForJson({ verb: 'POST', url, timeout: 60_000 })
  }
  const [android, iphone] = request.mock.calls.map(([{ connectTimeout }]) => connectTimeout)
  expect(android).toBeLessThan(30_000)
  expect(iphone).toBe(60_000)
})

test('a large file has more time to arrive, in whole milliseconds, as Android wants it', async () => {
  answer(200, { code: 200 })
  await farmApi.uploadFile(new Blob([new Uint8Array(5_000_001)]))
  expect(request.mock.lastCall?.[0].readTimeout).toBe(110_001)
})

test('a file that the phone cannot carry is refused, and never sent as an empty one', async () => {
  const large = new File(['abc'], 'a.mp4')
  Object.defineProperty(large, 'size', { value: 60 * 1024 * 1024 })
  const refusal = '上传的文件过大，请选择小于50MB的文件'
  expect(await farmApi.uploadFile(large)).toMatchObject({ isOk: false, msg: refusal })
  await expect(postVideo(large, { model: 'product', pid: 1 })).rejects.toThrow(refusal)
  expect(await farmApi.uploadFileObs(new Blob())).toMatchObject({
    isOk: false,
    msg: '文件读取失败，请重新选择',
  })
  expect(request).not.toHaveBeenCalled()
})

test.each([
  ['parsed JSON', 'android', 200, 'application/json', { msg: '好' }, '{"msg":"好"}'],
  ['JSON as text', 'ios', 200, 'application/json', '{"b":1,"a":2}', '{"b":1,"a":2}'],
  ['JSON under another type', 'android', 200, 'text/plain', 'eyJtc2ciOiLl\npb0ifQ==\n', '{"msg":"好"}'],
  ['JSON under its type in capitals', 'android', 200, 'Application/JSON', btoa('{"a":1}'), '{"a":1}'],
  ['the same as text', 'ios', 200, 'Application/JSON', '{"a":1}', '{"a":1}'],
  ['an error as text', 'android', 502, 'text/html', '<h1>Bad Gateway</h1>', '<h1>Bad Gateway</h1>'],
  ['an error as Base64', 'ios', 502, 'text/html', btoa('Bad Gateway'), 'Bad Gateway'],
  ['no content', 'ios', 204, 'text/plain', '', ''],
])(
  'the phone’s answer reads as the server sent it: %s',
  async (_name, platform, status, type, data, text) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform)
    answer(status, data, { 'Content-Type': type })
    expect(await sendForJson({ verb: 'GET', url })).toMatchObject({ status, text })
  },
)

test('a download keeps its bytes and its Chinese name', async () => {
  answer(200, 'AP+A', {
    'Content-Type': 'application/pdf',
    'Content-Disposition': 'attachment; filename=存栏.pdf',
  })
  const { data: file } = await downloadFileRequest('/api/export')
  expect(file?.name).toBe('存栏.pdf')
  expect([...new Uint8Array(await file!.arrayBuffer())]).toEqual([0, 255, 128])
})

test('a failure and a silence read as they do in a browser', async () => {
  request.mockRejectedValueOnce(new Error('Unable to resolve host'))
  await expect(sendForJson({ verb: 'GET', url })).rejects.toThrow('网络异常')

  vi.useFakeTimers()
  request.mockReturnValue(new Promise(() => {}))
  const failed = expect(sendForJson({ verb: 'GET', url, timeout: 5000 })).rejects.toThrow('请求超时')
  await vi.advanceTimersByTimeAsync(5000)
  await failed
})

test('a read whose answer does not come is sent once more, and the first answer counts', async () => {
  vi.useFakeTimers()
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(false)
  const sent: { cache?: string; settle: (answer: Response | Promise<never>) => void }[] = []
  vi.stubGlobal(
    'fetch',
    (_url: string, { cache }: RequestInit) => new Promise((settle) => sent.push({ cache, settle })),
  )
  const ask = () => sendForJson({ verb: 'GET', url })
  void ask()
  const read = readPersistently(ask)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(sent.map(({ cache }) => cache)).toEqual([undefined, undefined, 'no-store'])
  sent[1]?.settle(Promise.reject(new Error('cut')))
  sent[2]?.settle(Response.json({ code: 200 }))
  expect(await read).toMatchObject({ status: 200 })

  const cut = readPersistently(ask)
  sent[3]?.settle(Promise.reject(new Error('cut')))
  await expect(cut).rejects.toThrow('网络异常')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(sent).toHaveLength(4)
})
