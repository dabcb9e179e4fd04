import { sameId, type Id } from '@/common/values'
import { doFollowAuthor, doLikeNote, type Note } from '@/network/http/mall-api/community'
import { doToggleMerchantCollect } from '@/network/http/mall-api/merchants'
import { countTapOnce, defineEvent, showError } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'

/** Whether the user is signed in to the mall; one who is not is invited to. `if (!requireLogin()) return` */
export function requireLogin(): boolean {
  const { isLogin } = useMallStore()
  if (!isLogin) void toLogin()
  return isLogin
}

const underWay = new Set<string>()

/** Sends a toggle, ignoring further taps on the same `subject` meanwhile. Resolves whether the server took it. */
export async function sendToggle(subject: string, send: () => Promise<unknown>): Promise<boolean> {
  if (underWay.has(subject)) return false
  underWay.add(subject)
  countTapOnce()
  const answer = await send().catch(showError)
  underWay.delete(subject)
  return !!answer
}

/** A like count after a like was given or taken back. */
export const countAfter = (count: number | undefined, liked: boolean) =>
  Math.max(0, (Number(count) || 0) + (liked ? 1 : -1))

const likeToggled = defineEvent<Note>('likeToggled')

export async function toggleLike(note: Note) {
  if (!requireLogin() || !(await sendToggle(`note ${note.id}`, () => doLikeNote(note.id)))) return
  note.userIsLike = !note.userIsLike
  note.likeNum = countAfter(note.likeNum, note.userIsLike)
  likeToggled.emit(note)
}

/**
 * Keeps these notes' hearts in step with a like given anywhere else. The mall only toggles, so a tap on a heart
 * left behind would take the like back while showing it as given.
 */
export const followLikes = (notes: () => Note[] | null | undefined) =>
  likeToggled.on(({ id, userIsLike, likeNum }) => {
    for (const note of notes() ?? []) if (sameId(note.id, id)) Object.assign(note, { userIsLike, likeNum })
  })

/**
 * The user has followed or dropped this author. Every follow mark flips on it, on the pages beneath too: the mall
 * only toggles, so a mark left behind would make its button do the opposite of what it says.
 */
export const followToggled = defineEvent<Id>('followToggled')

export async function toggleFollow(authorId: Id | undefined) {
  if (!authorId || !requireLogin()) return
  if (await sendToggle(`author ${authorId}`, () => doFollowAuthor(authorId))) followToggled.emit(authorId)
}

/** Resolves whether the caller should flip its mark. */
export const toggleMerchantCollect = async (followed: boolean, merId: Id) =>
  requireLogin() && sendToggle(`shop ${merId}`, () => doToggleMerchantCollect(followed, merId))
