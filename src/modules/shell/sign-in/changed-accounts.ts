// What the account pages tell the sign-in page. It needs none of this itself, so it does not load it.
import type { Person } from '@/network/http/farm-api/organisation.types'
import { protectedStorage } from '@/platform'
import { lastSignIn, rememberedAccounts } from './remembered'

/** An account signs in by either. */
type Names = Pick<Person, 'loginName' | 'phone'>

/** For a password that has been changed. The accounts stay, and so does the tick at "记住密码". */
export async function forgetPassword(...names: (string | undefined)[]) {
  const list = await rememberedAccounts()
  const forgotten = list.map((entry) => (names.includes(entry.account) ? { ...entry, psw: '' } : entry))
  await protectedStorage.set('account_all_list', forgotten)
}

/** For a changed login name or phone number: a code for the old number would open an account of its own. */
export async function renameAccount(before: Names, { loginName, phone }: Names) {
  // A login name may be the phone number of its day, and stays when that changes.
  const renamed = new Map([
    [before.phone, phone],
    [before.loginName, loginName],
  ])
  const [last, list] = await Promise.all([lastSignIn.name(), rememberedAccounts()])
  const loginType = lastSignIn.type()
  const userName = loginType === 'PHONE' ? phone : renamed.get(last)
  if (last && userName) await lastSignIn.keep({ loginType, userName })
  const entries = list.map((entry) => ({ ...entry, account: renamed.get(entry.account) ?? entry.account }))
  await protectedStorage.set('account_all_list', entries)
}

/** For an account that has been deleted, by whichever of its names it signed in. */
export async function forgetAccount(...names: (string | undefined)[]) {
  const [last, list] = await Promise.all([lastSignIn.name(), rememberedAccounts()])
  if (names.includes(last)) await lastSignIn.forget()
  const others = list.filter(({ account }) => !names.includes(account))
  await protectedStorage.set('account_all_list', others)
}
