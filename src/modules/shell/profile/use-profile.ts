import { reactive } from 'vue'
import { formatDate } from '@/common/dates'
import { success } from '@/network/http/farm-result'
import type { MallUser } from '@/network/http/mall-api/session'
import { saveUserInfo, type Profile } from '@/network/http/sign-on-api'
import { sharedForm, submit, useAction, useLeaveGuard, useRemote } from '@/page-kit'
import { showToast, usePage, withWaiting } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'
import { useUserStore } from '@/store/user'
import { renewSession } from '../sign-in/chain'
import { ownAvatar } from './avatar'

export const SEXES = ['未知', '男', '女'].map((label, value) => ({ label, value }))

/** The profile lives in the sign-on service; the mall and the farm platform each hold a part of it. */
export function useProfile() {
  const page = usePage()
  const [user, mall] = [useUserStore(), useMallStore()]
  const profile = reactive<Omit<Profile, 'sex'> & { sex?: number }>({
    avatar: '',
    nickName: '',
    realName: '',
    birthday: '',
  })
  // The account may be signed in on several phones. What another has changed stays, unless it is changed here too.
  const shared = sharedForm({
    rows: () => [profile],
    fill(mallUser: Partial<MallUser>) {
      const { avatar, nickname, realName, sex, birthday, province, city } = { ...mallUser, ...user.user }
      Object.assign(profile, {
        avatar: ownAvatar(avatar),
        nickName: nickname ?? '',
        realName: realName ?? '',
        sex: SEXES[sex ?? -1]?.value,
        birthday: formatDate(birthday),
        province,
        city,
      })
    },
    parts: [],
  })
  // "上传成功" is said of a new picture before the profile is saved with it.
  useLeaveGuard(shared.isEdited)

  // The form stays covered until it is filled: saving it empty would wipe the profile.
  const source = useRemote(
    async () => {
      // An administrator may have corrected the name since the last sign-in, and saving the old one would undo that.
      const signedIn = await user.login()
      if (!signedIn.isOk) return { ...signedIn, data: null }
      return mall.USERINFO().then(
        (data) => success(data ?? {}),
        (error: Error) => ({ isOk: false, code: 0, msg: error.message }),
      )
    },
    { immediate: mall.isLogin, onData: shared },
  )
  if (!mall.isLogin) {
    source.status = 'empty'
    void toLogin()
  }

  /**
   * A renewal without an answer may have ended the session. The farm platform knows, and leads to the sign-in page. A
   * user who has been signed out is there already, and would lose what he has typed.
   */
  const signIn = async () => user.isLogin && (await user.login()).isOk

  /** Both platforms learn of the change only through a new session. */
  async function signInAnew(): Promise<boolean> {
    const isRenewed = await renewSession()
    const isSignedIn = signIn()
    if (!isRenewed || !(await isSignedIn)) return false
    mall.mallSsoLogin().catch(() => {})
    return true
  }

  const save = useAction(async () => {
    if (!profile.nickName.trim()) return showToast('昵称不能为空')
    if (!(await shared.isCurrent(source))) return
    const isSaved = await submit(() => saveUserInfo({ ...profile, sex: profile.sex ?? 0 }), '保存中...')
    // The farm platform may not have been reached after an earlier renewal.
    if (!isSaved) return void signIn()
    showToast('保存成功')
    if (await withWaiting('保存中...', signInAnew)) await page.backAfter(800)
  })

  return { profile, source, save }
}
