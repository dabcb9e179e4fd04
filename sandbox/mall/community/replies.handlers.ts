/*
 * Lists, adds, likes and deletes the comments under a note, all in the shared `replies` store.
 * Threads are two levels deep: a comment has `parentId` 0, and whatever is said below it points to
 * that comment. `replyRecord` nests the second level when it answers.
 */
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, now, removeById } from '../../core/helpers'
import { mallPage } from '../shop/answers'
import { toggle } from './members'
import { notes } from './notes'
import { NEEDS_REVIEW, replies, replyCount, replyRecord, type StoredReply } from './replies'

export default defineHandlers(({ mall }) => {
  mall.open.get('community/note/reply/list/:noteId', ({ world, account, params, query }) => {
    // Just the top level is picked here. A comment that waits for review is shown to its writer
    // and to nobody else.
    const comments = replies(world)
      .filter(({ noteId, parentId }) => noteId === Number(params.noteId) && !parentId)
      .filter(({ auditStatus, uid }) => auditStatus === 1 || uid === account?.id)
    // The store is oldest first and the page newest first. `map` has made a new array, so
    // `reverse` leaves the store alone.
    return mallPage(comments.map((comment) => replyRecord(world, comment, account)).reverse(), query)
  })

  mall.post<{ content: string; noteId: number; replyId: number }>(
    'community/note/reply/add',
    ({ world, account, body: { content, noteId, replyId } }) => {
      const note = byId(notes(world), noteId, '内容不存在')
      if (note.replyStatus !== 1) refuse('该内容已关闭评论')
      const answered = replyId ? byId(replies(world), replyId, '评论不存在') : undefined
      // Answering seeded comment 100 gives `parentId` 100 and `reviewUid` 0. Answering its reply
      // 101 also gives `parentId` 100, but `reviewUid` names the writer of 101.
      const reply: StoredReply = {
        ...{ id: world.nextId(), noteId: note.id, uid: account.id, content, createTime: now() },
        parentId: answered ? answered.parentId || answered.id : 0,
        reviewUid: answered?.parentId ? answered.uid : 0,
        auditStatus: NEEDS_REVIEW.test(content) ? 0 : 1,
        likedBy: new Set(),
        otherLikes: 0,
      }
      replies(world).push(reply)
      return { ...replyRecord(world, reply, account), noteReplyNum: replyCount(world, note.id) }
    },
  )

  mall.post('community/note/reply/like/:id', ({ world, account, params }) =>
    toggle(byId(replies(world), params.id, '评论不存在').likedBy, account.id),
  )

  mall.post('community/note/reply/delete/:id', ({ world, account, params }) => {
    const { id, uid, noteId } = byId(replies(world), params.id, '评论不存在')
    if (uid !== account.id) refuse('只能删除自己的评论')
    // Collected before anything is removed, so the loop does not run over an array that is
    // shrinking. A comment takes its replies with it; a reply goes alone.
    const thread = replies(world).filter((reply) => reply.id === id || reply.parentId === id)
    for (const reply of thread) removeById(replies(world), reply.id)
    return replyCount(world, noteId)
  })
})
