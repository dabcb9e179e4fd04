// What the account pages tell the sign-in page. It needs none of this itself, so it does not load it.
import { protectedStorage } from '@/platform'
import { lastSignIn, rememberedAccounts } from './remembered'

/** For a password that has been changed. The accounts stay, and so does the tick at "记住密码". */
export async function forgetPassword(...accounts: (string | undefined)[]) {
  const [last, list] = await Promise.all([lastSignIn.read(), rememberedAccounts()])
  if (last && accounts.includes(last.userName))
    await protectedStorage.set('loginInfo', { ...last, password: '' })
  const forgotten = list.map((entry) => (accounts.includes(entry.account) ? { ...entry, psw: '' } : entry))
  await protectedStorage.set('account_all_list', forgotten)
}

/** For an account that has been deleted, by whichever of its names it signed in. */
export async function forgetAccount(...names: (string | undefined)[]) {
  const [last, list] = await Promise.all([lastSignIn.read(), rememberedAccounts()])
  if (last && names.includes(last.userName)) await lastSignIn.forget()
  const others = list.filter(({ account }) => !names.includes(account))
  await protectedStorage.set('account_all_list', others)
}

/** For a login name or phone number that has been changed: the sign-in page offers the new one. */
export async function renameAccount(from: string | undefined, to: string | undefined) {
  if (!from || !to || from === to) return
  const [last, list] = await Promise.all([lastSignIn.read(), rememberedAccounts()])
  if (last?.userName === from) await protectedStorage.set('loginInfo', { ...last, userName: to })
  const renamed = list.map((entry) => (entry.account === from ? { ...entry, account: to } : entry))
  await protectedStorage.set('account_all_list', renamed)
}
