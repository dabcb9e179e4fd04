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

/** What a tap has changed of a note. Every copy of it changes on it, the one that was tapped too. */
export const noteToggled = defineEvent<Pick<Note, 'id'> & Partial<Note>>('noteToggled')

export async function toggleLike({ id, userIsLike, likeNum }: Note) {
  if (!requireLogin()) return
  const isFlipped = await sendToggle(
    `note ${id}`,
    () => doLikeNote(id),
    async () => !!(await getNoteDetail(id)).data?.userIsLike !== !!userIsLike,
  )
  if (isFlipped) noteToggled.emit({ id, userIsLike: !userIsLike, likeNum: countAfter(likeNum, !userIsLike) })
}

/**
 * Keeps the marks of these notes in step with what is tapped on any page. The mall only toggles, so a tap on a heart
 * left behind would take the like back while showing it as given.
 */
export const followToggles = (notes: () => Note[] | null | undefined) =>
  noteToggled.on((toggled) => {
    for (const note of notes() ?? []) if (sameId(note.id, toggled.id)) Object.assign(note, toggled)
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
