import { logIn, logInByProvider, type ProviderProfile } from '@/network/http/sign-on-api'
import { useAction } from '@/page-kit'
import { storage, usePage, withWaiting, type Query } from '@/runtime'
import { passesChecks } from '../credentials/checks'
import { enterApp, signInWithSession, startSession } from './chain'
import { lastSignIn, updateRememberedAccounts } from './remembered'
import type { SignInForm } from './use-sign-in-form'

/** Who invited the user. A sharer's id, `sd`, stands for both kinds. */
function promotionIds({ key, sd, spreadId, serviceUid }: Query) {
  return {
    spreadId: sd || (key === 'spreadId' ? spreadId : undefined),
    serviceUid: sd || (key === 'serviceUid' ? serviceUid : undefined),
  }
}

/** The ways in. `agreed` is asked before each, and does its own reminding. */
export function useSignIn(form: SignInForm, agreed: () => boolean) {
  const promotion = promotionIds(usePage().query)
  if (promotion.serviceUid) storage.set('serviceUid', promotion.serviceUid)

  const attempt = useAction(async (signIn: () => Promise<boolean>) => {
    if (agreed() && (await withWaiting('登录中', signIn))) await enterApp('登录成功')
  })

  async function signInWithForm() {
    const { loginType, account, psw, remember } = form
    const login = { loginType, userName: account, password: psw, ...promotion }
    const answer = await logIn(login)
    if (!startSession(answer, answer.data)) return false
    await lastSignIn.keep(login)
    if (!(await signInWithSession())) return false
    if (loginType === 'ACCOUNT') await updateRememberedAccounts({ account, psw }, remember)
    return true
  }

  async function signInWithProvider(askProvider: () => Promise<ProviderProfile | undefined>) {
    form.typeAccount('')
    const profile = await askProvider()
    const answer = profile && (await logInByProvider(profile))
    if (!answer || !startSession(answer, answer.session_id)) return false
    await lastSignIn.forget()
    return signInWithSession()
  }

  return {
    byForm: () => passesChecks(form.problem()) && attempt(signInWithForm),
    byProvider: (ask: () => Promise<ProviderProfile | undefined>) => attempt(() => signInWithProvider(ask)),
  }
}
