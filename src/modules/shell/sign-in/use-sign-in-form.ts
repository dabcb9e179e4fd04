import { computed, reactive, ref } from 'vue'
import { onPageShow } from '@/runtime'
import { phoneProblem, SMS_CODE_LENGTH } from '../credentials/checks'
import { lastSignIn, rememberedAccounts, suggestionsFor, type RememberedAccount } from './remembered'

export type SignInForm = ReturnType<typeof useSignInForm>

/** The two fields of the sign-in page, and what earlier visits offer for them. */
export function useSignInForm() {
  const loginType = ref(lastSignIn.type())
  const withPassword = computed(() => loginType.value === 'ACCOUNT')
  const account = ref('')
  /** The password, or the SMS code. */
  const psw = ref('')
  const remember = ref(false)
  const accountList = ref<RememberedAccount[]>([])
  const suggestions = ref<RememberedAccount[]>([])

  onPageShow(async () => {
    const [name, list] = await Promise.all([lastSignIn.name(), rememberedAccounts()])
    accountList.value = list
    // Coming back from the agreement, or from reading the SMS, must not undo what has been typed.
    if (!name || account.value || psw.value || loginType.value !== lastSignIn.type()) return
    const remembered = withPassword.value && list.find((entry) => entry.account === name)
    fill(remembered || { account: name, psw: '' })
  })

  const isRemembered = (name: string) => accountList.value.some((entry) => entry.account === name)

  function fill(entry: RememberedAccount) {
    account.value = entry.account
    psw.value = entry.psw
    remember.value = isRemembered(entry.account)
    suggestions.value = []
  }

  function typeAccount(text: string) {
    // The tick that came with a name is not for another.
    if (isRemembered(text) !== isRemembered(account.value)) remember.value = isRemembered(text)
    account.value = text
    if (!text && withPassword.value) typePsw('')
    suggestions.value = withPassword.value ? suggestionsFor(text, accountList.value) : []
  }

  function typePsw(text: string) {
    psw.value = text
    if (!text) remember.value = false
  }

  function switchMode() {
    typeAccount('')
    typePsw('')
    loginType.value = withPassword.value ? 'PHONE' : 'ACCOUNT'
  }

  function problem() {
    if (withPassword.value) return (!account.value && '账号不能为空！') || (!psw.value && '输入正确密码！')
    return phoneProblem(account.value) ?? (psw.value.length !== SMS_CODE_LENGTH && '输入正确验证码！')
  }

  return reactive({
    loginType,
    withPassword,
    account,
    psw,
    remember,
    suggestions,
    fill,
    typeAccount,
    typePsw,
    switchMode,
    problem,
    closeSuggestions: () => (suggestions.value = []),
    /** After a reset, by whoever that was. What the phone remembers is corrected when he signs in. */
    emptyPsw: () => (psw.value = ''),
  })
}
