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

test('neither a password nor an SMS code is kept of the last sign-in', async () => {
  const set = vi.spyOn(protectedStorage, 'set').mockResolvedValue()
  const login = { loginType: 'ACCOUNT', userName: 'demo', password: '123456' } as const
  await lastSignIn.keep(login)
  expect(set).toHaveBeenCalledWith('loginInfo', { userName: 'demo' })
})

test('a changed name keeps its password, and never takes the place of the number for SMS codes', async () => {
  const phone = '13800000001'
  const kept: Record<string, unknown> = {
    account_all_list: [
      { account: phone, psw: '1' },
      { account: 'b', psw: '2' },
    ],
  }
  vi.spyOn(protectedStorage, 'get').mockImplementation(async (key) => kept[key] as never)
  vi.spyOn(protectedStorage, 'set').mockImplementation(async (key, value) => void (kept[key] = value))
  await lastSignIn.keep({ loginType: 'PHONE', userName: phone })
  await renameAccount({ loginName: phone, phone }, { loginName: 'a', phone })
  expect(kept).toEqual({
    loginInfo: { userName: phone },
    account_all_list: [
      { account: 'a', psw: '1' },
      { account: 'b', psw: '2' },
    ],
  })
})
