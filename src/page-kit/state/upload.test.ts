import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { failure, success, UNSENDABLE, type FarmResult } from '@/network/http/farm-result'
import { currentDialog, toast } from '@/runtime/dialogs'
import { stack } from '@/runtime/page-stack'
import { uploadOrAsk } from './upload'

const [form, picker] = [{ path: 'form' }, { path: 'picker' }] as never[]
const upload = vi.fn<(photo: string) => Promise<FarmResult<string[]>>>()
const stored: string[] = []

beforeEach(() => {
  stack.value = [form!]
  stored.length = 0
  upload.mockReset().mockImplementation(async (photo) => success([photo]))
})
async function send(...photos: string[]) {
  void uploadOrAsk(photos, upload, (files) => stored.push(...files))
  await flushPromises()
}
async function answer(again: boolean) {
  currentDialog.value?.answer(again)
  await flushPromises()
}

test('the phone stays awake while something is sent without a waiting indicator, but not over the question', async () => {
  vi.useFakeTimers()
  const release = vi.fn(async () => {})
  vi.stubGlobal('navigator', { wakeLock: { request: async () => ({ release }) } })
  upload.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve(failure('网络异常')), 60_000)),
  )
  void uploadOrAsk(['a'], upload, () => {}, null)
  await vi.advanceTimersByTimeAsync(59_000)
  expect(release).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(currentDialog.value?.content).toBe('网络异常')
  expect(release).toHaveBeenCalledOnce()
  await answer(false)
  vi.useRealTimers()
})

test('photos that have not arrived are kept until they do or are given up', async () => {
  upload
    .mockResolvedValueOnce(failure('存储不可用', { refusal: 500 }))
    .mockResolvedValueOnce(failure('文件过大', { refusal: UNSENDABLE }))
    .mockResolvedValueOnce(success(['c']))
    .mockResolvedValueOnce(failure('网络异常'))
  await send('a', 'b', 'c', 'd', 'e')
  expect([stored, toast.value?.text]).toEqual([['c'], '文件过大'])
  // Without a network, nothing more is tried before he is asked.
  expect(upload).toHaveBeenCalledTimes(4)

  upload.mockResolvedValueOnce(success(['a'])).mockResolvedValueOnce(success([]))
  await answer(true)
  expect(stored).toEqual(['c', 'a'])
  await answer(true)
  expect(stored).toEqual(['c', 'a', 'd', 'e'])
  expect(currentDialog.value).toBeUndefined()

  upload.mockResolvedValue(failure('网络异常'))
  await send('f')
  await answer(false)
  expect(currentDialog.value).toBeUndefined()
})

test('a photo that fails behind another page is asked about once the user is back', async () => {
  upload.mockResolvedValue(failure('网络异常'))
  const sending = send('a')
  stack.value = [form!, picker!]
  await sending
  expect(currentDialog.value).toBeUndefined()
  stack.value = [form!]
  await flushPromises()
  expect(currentDialog.value?.content).toBe('网络异常')
  await answer(false)
})
