import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { endSession, session } from '@/network/session'
import { system } from '@/platform'
import { storage } from '@/runtime'
import { currentDialog } from '@/runtime/dialogs'
import { submit, tellOfCutOffWrite, type Deed } from './submit'

const send = vi.fn<(deed: Deed) => Promise<FarmResult>>()
beforeEach(() => {
  storage.clear()
  send.mockReset().mockImplementation(async () => success())
})

const press = (deed: Deed) => {
  void submit(() => send(deed), '', deed)
  return flushPromises()
}
async function answer(text: string, confirmed = true) {
  expect(currentDialog.value?.content).toContain(text)
  currentDialog.value?.answer(confirmed)
  await flushPromises()
}
async function lose(deed: Deed) {
  send.mockResolvedValueOnce(failure('', { unanswered: 'in doubt' }))
  await press(deed)
  await answer('可能已经成功')
}

test('a lost answer leaves in doubt what was done to that record, until it is known to be done', async () => {
  const feed = { what: '下料', to: 1, name: 'Y2001' }
  await lose(feed)
  await press({ ...feed, to: 2 })
  await press({ ...feed, what: '清料' })
  expect(send).toHaveBeenCalledTimes(3)

  await press(feed)
  await answer('上次“下料”（Y2001）未收到处理结果', false)
  expect(send).toHaveBeenCalledTimes(3)

  send.mockResolvedValueOnce(failure('余料不足'))
  await press(feed)
  await answer('再次提交')
  await press(feed)
  await answer('再次提交')
  await press(feed)
  expect(send).toHaveBeenCalledTimes(6)
})

test('of several records, those whose answer was lost stay in doubt when another is done', async () => {
  const feed = { what: '下料', to: [1, 2], name: 'A-1、A-2' }
  await lose(feed)
  await press({ ...feed, to: [2, 3], name: 'A-2、A-3' })
  await answer('上次“下料”（A-1、A-2）未收到处理结果')
  await press({ ...feed, to: [2, 3] })
  expect(send).toHaveBeenCalledTimes(3)
  await press({ ...feed, to: [1] })
  await answer('（A-1、A-2）', false)
})

test('what is being sent is in doubt from before the sending', async () => {
  send.mockReturnValueOnce(new Promise(() => {}))
  await press({ what: '下料', to: 1 })
  // The app is closed and started again.
  await press({ what: '下料', to: 1 })
  await answer('上次“下料”未收到处理结果', false)
  expect(send).toHaveBeenCalledTimes(1)
})

test('whoever starts the app anew is told once of a write whose outcome he had not heard', async () => {
  const form = { what: '离场', to: { pid: '1' }, name: 'YF261020' }
  await press(form)
  await lose(form)
  tellOfCutOffWrite()
  expect(currentDialog.value).toBeUndefined()

  send.mockReturnValueOnce(new Promise(() => {}))
  await press({ ...form, to: { pid: '2' } })
  tellOfCutOffWrite()
  await answer('上次“离场”（YF261020）可能已经成功')
  tellOfCutOffWrite()
  expect(currentDialog.value).toBeUndefined()
})

test('what has failed before the sending is not in doubt, unless it was so before', async () => {
  const feed = { what: '下料', to: 1 }
  const fail = async () => {
    send.mockRejectedValueOnce(new TypeError())
    await expect(submit(() => send(feed), '', feed)).rejects.toThrow(TypeError)
  }
  await fail()
  await lose(feed)
  const again = fail()
  await answer('可能已经成功')
  await again
  await press(feed)
  await answer('上次“下料”未收到处理结果', false)
  expect(send).toHaveBeenCalledTimes(3)
})

test('what cannot leave for want of a network is not in doubt, unless it was so before', async () => {
  const feed = { what: '下料', to: 1 }
  const another = { ...feed, to: 2 }
  await lose(feed)
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const isOnline = vi.spyOn(system, 'isOnline').mockResolvedValue(false)
  send.mockResolvedValue(failure('网络异常', { unanswered: 'in doubt' }))
  await press(another)
  await press(another)
  expect(send).toHaveBeenCalledTimes(3)
  await press(feed)
  await answer('上次“下料”未收到处理结果')
  await press(feed)
  await answer('上次“下料”未收到处理结果', false)

  // These may have left all the same: one took long, and of the others only the web view says that it was offline.
  vi.spyOn(Date, 'now').mockReturnValueOnce(0)
  await lose(another)
  isOnline.mockResolvedValueOnce(true)
  await lose({ ...feed, to: 3 })
  isOnline.mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  await lose({ ...feed, to: 4 })
})

test('a form has one doubt, whichever of its buttons sends', async () => {
  const [form, another] = [{ pid: 'p1' }, { pid: 'p2' }]
  await lose({ what: '提交', to: form })
  await press({ what: '暂存', to: another })
  await press({ what: '暂存', to: form })
  await answer('上次“提交”未收到处理结果', false)
  expect(send).toHaveBeenCalledTimes(2)
})

test('a user whose session ends during a write is told that it may be done, and the next user nothing', async () => {
  for (const sessionId of ['', 'next']) {
    vi.spyOn(session, 'credentials').mockReturnValue({ sessionId })
    send.mockImplementationOnce(async () => (storage.clear(), endSession('farm'), failure('已退出登录')))
    await press({ what: '提交', to: 1 })
    if (!sessionId) await answer('请先在相关记录中核对')
    expect(currentDialog.value).toBeUndefined()
  }
})
