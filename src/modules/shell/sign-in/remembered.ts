// What the sign-in page knows from earlier visits. All of it outlives signing out.
import type { Login, LoginType } from '@/network/http/sign-on-api'
import { protectedStorage } from '@/platform'
import { lastingStorage } from '@/runtime'

const MOST_ACCOUNTS = 3

export interface RememberedAccount {
  account: string
  psw: string
}

export const lastSignIn = {
  type: (): LoginType => (lastingStorage.get('loginType') === 'ACCOUNT' ? 'ACCOUNT' : 'PHONE'),
  name: async () => (await protectedStorage.get<Partial<Login>>('loginInfo'))?.userName,

  /** Not its password: that is kept only for whoever asks to have it remembered, in the list below. */
  async keep({ loginType, userName }: Pick<Login, 'loginType' | 'userName'>) {
    lastingStorage.set('loginType', loginType)
    await protectedStorage.set('loginInfo', { userName })
  },

  async forget() {
    lastingStorage.remove('loginType')
    await protectedStorage.remove('loginInfo')
  },
}

/** Oldest first. */
export async function rememberedAccounts(): Promise<RememberedAccount[]> {
  const stored = await protectedStorage.get<RememberedAccount[] | RememberedAccount>('account_all_list')
  return [stored ?? []].flat().filter((entry) => typeof entry?.account === 'string')
}

export async function updateRememberedAccounts(entry: RememberedAccount, remember: boolean) {
  await protectedStorage.set('account_all_list', afterSignIn(await rememberedAccounts(), entry, remember))
}

export function afterSignIn(list: RememberedAccount[], entry: RememberedAccount, remember: boolean) {
  const isSame = ({ account }: RememberedAccount) => account === entry.account
  if (!remember) return list.filter((other) => !isSame(other))
  if (list.some(isSame)) return list.map((other) => (isSame(other) ? entry : other))
  return [...list, entry].slice(-MOST_ACCOUNTS)
}

export function suggestionsFor(typed: string, list: RememberedAccount[]) {
  const isFirst = (account: string, index: number) =>
    list.findIndex((other) => other.account === account) === index
  return list.filter(({ account }, index) => typed && account.includes(typed) && isFirst(account, index))
}
