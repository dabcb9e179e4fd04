import type { NoteReply } from '@/network/http/mall-api/community'
import type { Account } from '../../accounts/directory'
import { cycle, minutesAgo, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { authors, includes, memberOf } from './members'
import { NOTE_LIST } from './note-list'

export interface StoredReply {
  id: number
  noteId: number
  /** The comment under which it stands; 0 for a comment on the note. */
  parentId: number
  uid: number
  /** Whom it answers, when that is the writer of another reply. */
  reviewUid: number
  content: string
  createTime: string
  auditStatus: number
  likedBy: Set<number>
  otherLikes: number
}

/** Whatever hands out a way to reach its writer does not pass unseen. */
export const NEEDS_REVIEW = /微信|\d{11}/

const EXCHANGES: [comment: string, answer?: string][] = [
  ['小场子人手少，也能照这样做吗？', '能，先拿一两栏试，顺手了再铺开。'],
  ['讲得实在，已经转到我们场的群里了。'],
  ['我们场去年开始这么干，确实有效果。', '贵在坚持，记得把数据记下来。'],
  ['先收藏，明天早会跟大家说说。'],
  ['北方冬天有没有什么要特别注意的？', '先把保温和贼风解决好，别的都一样。'],
  ['细节决定成绩，学到了。'],
  ['新手看完少走不少弯路，谢谢！'],
  ['跟我师傅教的一模一样。'],
  ['能不能再出一期，讲讲成本？'],
  ['道理都懂，难的是天天做到。'],
  ['同行路过，点个赞。'],
  ['照着做了一批，回头来汇报结果。'],
]

/** Oldest first. The first note has two pages of comments, every fourth has none. */
export const replies = defineState((world) =>
  NOTE_LIST.flatMap(([authorId], index) => {
    const noteId = index + 1
    const readers = authors(world).filter(({ id }) => id !== authorId)
    const threads = times(noteId === 1 ? EXCHANGES.length : (noteId % 4) * 2, (place): StoredReply[] => {
      const [content, answer] = cycle(EXCHANGES, index + place)
      const written = (later: number) => ({
        ...{ id: noteId * 100 + place * 2 + later, noteId, reviewUid: 0, auditStatus: 1 },
        createTime: minutesAgo(40 + place * 65 - later * 25),
        likedBy: new Set<number>(),
        otherLikes: ((index + place + 3) * (7 - later * 4)) % 26,
      })
      const comment = { ...written(0), parentId: 0, uid: cycle(readers, index + place).id, content }
      return answer
        ? [comment, { ...written(1), parentId: comment.id, uid: authorId, content: answer }]
        : [comment]
    })
    return threads.reverse().flat()
  }),
)

export const replyCount = (world: World, noteId: number) =>
  replies(world).filter((reply) => reply.noteId === noteId && reply.auditStatus === 1).length

/** A comment with its replies, as the mall answers it to that viewer. */
export function replyRecord(world: World, stored: StoredReply, viewer?: Account): NoteReply {
  const { parentId, likedBy, otherLikes, ...reply } = stored
  const { nickname, avatar } = memberOf(world, reply.uid)
  return {
    ...{ ...reply, nickname, avatar },
    type: parentId ? 2 : 1,
    isLike: includes(likedBy, viewer),
    countStart: otherLikes + likedBy.size,
    reviewUserNickname: reply.reviewUid ? memberOf(world, reply.reviewUid).nickname : '',
    replyList: replies(world)
      .filter((other) => other.parentId === reply.id)
      .map((answer) => replyRecord(world, answer, viewer)),
  }
}
