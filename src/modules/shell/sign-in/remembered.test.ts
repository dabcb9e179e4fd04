import { expect, test, vi } from 'vitest'
import { protectedStorage } from '@/platform'
import { renameAccount } from './changed-accounts'
import { afterSignIn, lastSignIn, suggestionsFor } from './remembered'

/** "a1" is the account "a" with the password "1". */
const entry = ([account = '', psw = '']: string) => ({ account, psw })
const list = (text: string) => text.split(' ').map(entry)

test.each([
  ['a fourth account drops the oldest', 'd1', true, 'b1 c1 d1'],
  ['a known account keeps its place', 'a2', true, 'a2 b1 c1'],
  ['an unticked account is forgotten', 'b1', false, 'a1 c1'],
])('%s', (_case, signedIn, remember, expected) => {
  expect(afterSignIn(list('a1 b1 c1'), entry(signedIn), remember)).toEqual(list(expected))
})

test('each matching account is suggested once', () => {
  expect(suggestionsFor('a', list('a1 b1 a2'))).toEqual(list('a1'))
  expect(suggestionsFor('', list('a1'))).toEqual([])
})

test('an SMS code is not kept as a password', async () => {
  const set = vi.spyOn(protectedStorage, 'set').mockResolvedValue()
  await lastSignIn.keep({ loginType: 'PHONE', userName: '13800000001', password: '123456' })
  expect(set).toHaveBeenCalledWith('loginInfo', { userName: '13800000001', password: '' })
})

test.each([
  ['a1 b1', '1'],
  ['b1', ''],
])(
  'of the last account "a", a phone that remembers "%s" offers the password "%s"',
  async (known, password) => {
    const stored: Record<string, unknown> = {
      loginInfo: { userName: 'a', password: '1' },
      account_all_list: list(known),
    }
    vi.spyOn(protectedStorage, 'get').mockImplementation((key) => Promise.resolve(stored[key] as never))
    expect(await lastSignIn.read()).toEqual({ userName: 'a', password })
  },
)

test('a renamed account is offered by its new name, with the password that the phone remembers', async () => {
  const stored: Record<string, unknown> = {
    loginInfo: { userName: 'a', password: '1' },
    account_all_list: list('a1 b1'),
  }
  vi.spyOn(protectedStorage, 'get').mockImplementation((key) => Promise.resolve(stored[key] as never))
  vi.spyOn(protectedStorage, 'set').mockImplementation(async (key, value) => void (stored[key] = value))
  await renameAccount('a', 'c')
  expect(await lastSignIn.read()).toEqual({ userName: 'c', password: '1' })
  expect(stored.account_all_list).toEqual(list('c1 b1'))
})
