import { sameId, type Id } from '@/common/values'
import {
  doFollowAuthor,
  doLikeNote,
  getNoteDetail,
  getUserHome,
  type Note,
} from '@/network/http/mall-api/community'
import { doToggleMerchantCollect, getMerchantDetail } from '@/network/http/mall-api/merchants'
import { isMallRefusal } from '@/network/http/mall-client'
import { defineEvent, showError } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'

/** Whether the user is signed in to the mall; one who is not is invited to. `if (!requireLogin()) return` */
export function requireLogin(): boolean {
  const { isLogin } = useMallStore()
  if (!isLogin) void toLogin()
  return isLogin
}

const underWay = new Set<string>()
/** Those whose answer was lost, until the mall has said how they stand. */
const inDoubt = new Set<string>()

/**
 * Sends a toggle, ignoring further taps on the same `subject` meanwhile. Resolves whether its mark is to be flipped.
 * After a lost answer, `hasFlipped` asks the mall whether it has it otherwise than the mark on show: sent again unseen,
 * a toggle would undo itself.
 */
export async function sendToggle(
  subject: string,
  send: () => Promise<unknown>,
  hasFlipped: () => Promise<boolean>,
): Promise<boolean> {
  async function settle() {
    const isFlipped = await hasFlipped()
    inDoubt.delete(subject)
    return isFlipped
  }
  async function flip() {
    if (inDoubt.has(subject) && (await settle())) return true
    try {
      await send()
    } catch (error) {
      if (isMallRefusal(error)) throw error
      inDoubt.add(subject)
      if (!(await settle())) throw error
    }
    return true
  }
  if (underWay.has(subject)) return false
  underWay.add(subject)
  const isFlipped = await flip().catch(showError)
  underWay.delete(subject)
  return !!isFlipped
}

/** A like count after a like was given or taken back. */
export const countAfter = (count: number | undefined, liked: boolean) =>
  Math.max(0, (Number(count) || 0) + (liked ? 1 : -1))

const likeToggled = defineEvent<Note>('likeToggled')

export async function toggleLike(note: Note) {
  if (!requireLogin()) return
  const isFlipped = await sendToggle(
    `note ${note.id}`,
    () => doLikeNote(note.id),
    async () => !!(await getNoteDetail(note.id)).data?.userIsLike !== !!note.userIsLike,
  )
  if (!isFlipped) return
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
 * The user has followed or dropped this author. Every follow mark changes on it, on the pages beneath too: the mall
 * only toggles, so a mark left behind would make its button do the opposite of what it says.
 */
export const followToggled = defineEvent<{ authorId: Id; isConcerned: boolean }>('followToggled')

/** `isConcerned` is the mark on show. */
export async function toggleFollow(authorId: Id | undefined, isConcerned = false) {
  if (!authorId || !requireLogin()) return
  const isFlipped = await sendToggle(
    `author ${authorId}`,
    () => doFollowAuthor(authorId),
    async () => !!(await getUserHome(authorId)).data?.isConcerned !== isConcerned,
  )
  if (isFlipped) followToggled.emit({ authorId, isConcerned: !isConcerned })
}

/** Resolves whether the caller should flip its mark. */
export const toggleMerchantCollect = async (followed: boolean, merId: Id) =>
  requireLogin() &&
  sendToggle(
    `shop ${merId}`,
    () => doToggleMerchantCollect(followed, merId),
    async () => !!(await getMerchantDetail(merId)).data?.isCollect !== followed,
  )
