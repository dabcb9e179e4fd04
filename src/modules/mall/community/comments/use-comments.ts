import { computed, reactive, watch } from 'vue'
import { AuditStatus, ReplyStatus } from '@/common/mall-codes'
import { sameId, type Id } from '@/common/values'
import {
  addNoteReply,
  deleteNoteReply,
  getNoteReplyList,
  likeNoteReply,
  type Note,
  type NoteReply,
} from '@/network/http/mall-api/community'
import { submit, useAction } from '@/page-kit'
import { defineEvent, showConfirm, showToast } from '@/runtime'
import { countAfter, requireLogin, sendToggle, usePager } from '../../kit'

export const COMMENT_PROMPT = '快来说点儿什么吧...'

interface Draft {
  open: boolean
  content: string
  /** The comment or reply being answered, and the comment under which the answer will stand. */
  answering?: { target: NoteReply; threadId: Id }
}

export const isUnderReview = ({ auditStatus }: NoteReply) => auditStatus === AuditStatus.Pending

const likeToggled = defineEvent<Pick<NoteReply, 'id' | 'isLike' | 'countStart'>>('commentLikeToggled')

const withReplies = (threads: NoteReply[]) =>
  threads.flatMap((thread) => [thread, ...(thread.replyList ?? [])])

export type Comments = ReturnType<typeof useComments>

/**
 * A note's comments and the one being written. Their count is written into the note's `replyNum`.
 * `inFeed`, a tap on any comment only chooses it, and it stays chosen until the answer has been sent.
 */
export function useComments(note: () => Note, { inFeed = false } = {}) {
  const pager = usePager((paging) => getNoteReplyList({ ...paging, noteId: note().id }), {
    onError: showToast,
  })
  const draft = reactive<Draft>({ open: false, content: '' })

  // A new comment pushes the last one of each page onto the next, where it comes again.
  const list = computed(() =>
    pager.rows.filter(({ id }, index) => pager.rows.findIndex((row) => row.id === id) === index),
  )
  const placeholder = computed(() =>
    draft.answering ? `回复：${draft.answering.target.nickname ?? ''}` : COMMENT_PROMPT,
  )

  const startDraft = (open: boolean, answering?: Draft['answering']) =>
    Object.assign(draft, { open, content: '', answering })

  /** What was typed for the same comment is still there after a tap beside the input. */
  function openDraft(open: boolean, answering?: Draft['answering']) {
    if (answering?.target.id === draft.answering?.target.id) draft.open = open
    else startDraft(open, answering)
  }

  function writeComment() {
    if (!requireLogin()) return
    if (Number(note().replyStatus) > ReplyStatus.On) showToast('该内容禁止评论')
    else if (inFeed) draft.open = true
    else openDraft(true)
  }

  function toReply(target: NoteReply, thread: NoteReply) {
    if (!inFeed && isUnderReview(target)) showToast('审核中的评论不能进行回复')
    else openDraft(!inFeed, { target, threadId: thread.id })
  }

  const submitComment = useAction(async () => {
    const [commented, { content, answering, open }] = [note(), draft]
    if (!open || !content.trim()) return
    const replyId = answering?.target.id ?? 0
    const answer = await submit(() => addNoteReply({ content, noteId: commented.id, replyId }), '发送中', {
      what: '发送评论',
      to: commented.id,
      checkIn: '评论',
    })
    if (!answer) return
    showToast(answer.message)
    // The user may have gone on to another comment meanwhile.
    if (draft.content === content) startDraft(false)

    const { data } = answer
    if (!inFeed) commented.replyNum = data?.noteReplyNum ?? commented.replyNum
    else if (data?.auditStatus === AuditStatus.Approved)
      commented.replyNum = countAfter(commented.replyNum, true)
    // A first page that is still to come would replace the comment, and may have been read before it was written.
    const awaitsFirstPage = !pager.rows.length && !pager.finished
    if (!data || awaitsFirstPage || !sameId(commented.id, note().id)) void pager.reload()
    else if (answering) addToThread(answering.threadId, data)
    else pager.rows.unshift(data)
  })

  function addToThread(threadId: Id, reply: NoteReply) {
    const thread = pager.rows.find(({ id }) => sameId(id, threadId))
    if (thread) thread.replyList = [...(thread.replyList ?? []), reply]
  }

  const deleteComment = useAction(async (entry: NoteReply, thread: NoteReply) => {
    const [commented, { id }] = [note(), entry]
    if (!(await showConfirm('提示', '确认删除评论吗?', { about: entry.content }))) return
    const answer = await submit(() => deleteNoteReply(id), '删除中...')
    if (!answer) return
    showToast('删除成功')
    commented.replyNum =
      answer.data ?? (isUnderReview(entry) ? commented.replyNum : countAfter(commented.replyNum, false))
    if (id === draft.answering?.target.id || id === draft.answering?.threadId) startDraft(false)
    if (id === thread.id) pager.rows = pager.rows.filter((row) => row.id !== id)
    else thread.replyList = thread.replyList?.filter((reply) => reply.id !== id)
    if (!pager.rows.length && !pager.finished) void pager.restart()
  })

  /** Whether the mall has the like otherwise than it shows. New comments may have pushed this one further down. */
  async function isStarFlipped(entry: NoteReply) {
    const { data } = await getNoteReplyList({ noteId: note().id, page: 1, limit: pager.rows.length + 10 })
    const held = withReplies(data?.list ?? []).find(({ id }) => sameId(id, entry.id))
    return !!held && !!held.isLike !== !!entry.isLike
  }

  async function starComment(entry: NoteReply) {
    const star = () => likeNoteReply(entry.id)
    if (!(await sendToggle(`comment ${entry.id}`, star, () => isStarFlipped(entry)))) return
    const isLike = !entry.isLike
    likeToggled.emit({ id: entry.id, isLike, countStart: countAfter(entry.countStart, isLike) })
  }
  // The note may be open on a page beneath, too.
  likeToggled.on((toggled) => {
    for (const entry of withReplies(pager.rows))
      if (sameId(entry.id, toggled.id)) Object.assign(entry, toggled)
  })

  watch(
    () => note().id,
    () => {
      startDraft(false)
      void pager.restart()
    },
  )

  return {
    inFeed,
    pager,
    list,
    draft,
    placeholder,
    writeComment,
    toReply,
    submitComment,
    deleteComment,
    starComment,
  }
}
