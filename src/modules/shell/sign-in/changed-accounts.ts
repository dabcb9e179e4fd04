// What the account pages tell the sign-in page. It needs none of this itself, so it does not load it.
import { protectedStorage } from '@/platform'
import { lastSignIn, rememberedAccounts } from './remembered'

/** For a password that has been changed. The accounts stay, and so does the tick at "记住密码". */
export async function forgetPassword(...names: (string | undefined)[]) {
  const list = await rememberedAccounts()
  const forgotten = list.map((entry) => (names.includes(entry.account) ? { ...entry, psw: '' } : entry))
  await protectedStorage.set('account_all_list', forgotten)
}

/** For a changed login name or phone number: a code for the old number would open an account of its own. */
export async function renameAccount(from: string | undefined, to = '') {
  if (from && from === (await lastSignIn.name()))
    await lastSignIn.keep({ loginType: lastSignIn.type(), userName: to })
}

/** For an account that has been deleted, by whichever of its names it signed in. */
export async function forgetAccount(...names: (string | undefined)[]) {
  const [last, list] = await Promise.all([lastSignIn.name(), rememberedAccounts()])
  if (names.includes(last)) await lastSignIn.forget()
  const others = list.filter(({ account }) => !names.includes(account))
  await protectedStorage.set('account_all_list', others)
}
