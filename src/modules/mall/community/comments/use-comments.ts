import { computed, reactive, watch } from 'vue'
import { AuditStatus, ReplyStatus } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import {
  addNoteReply,
  deleteNoteReply,
  getNoteReplyList,
  likeNoteReply,
  type Note,
  type NoteReply,
} from '@/network/http/mall-api/community'
import { useAction } from '@/page-kit'
import { showConfirm, showError, showToast, withWaiting } from '@/runtime'
import { countAfter, requireLogin, sendToggle, usePager } from '../../kit'

export const COMMENT_PROMPT = '快来说点儿什么吧...'

interface Draft {
  open: boolean
  content: string
  /** The comment or reply being answered, and the comment under which the answer will stand. */
  answering?: { target: NoteReply; thread: NoteReply }
}

export const isUnderReview = ({ auditStatus }: NoteReply) => auditStatus === AuditStatus.Pending

/** A note's comments and the one being written. The server's count is written into the note's `replyNum`. */
export function useComments(note: () => Note) {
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

  const openDraft = (answering?: Draft['answering']) =>
    Object.assign(draft, { open: true, content: '', answering })

  function writeComment() {
    if (!requireLogin()) return
    if (Number(note().replyStatus) > ReplyStatus.On) showToast('该内容禁止评论')
    else openDraft()
  }

  function toReply(target: NoteReply, thread: NoteReply) {
    if (isUnderReview(target)) showToast('审核中的评论不能进行回复')
    else openDraft({ target, thread })
  }

  const submitComment = useAction(async () => {
    const [commented, { content, answering, open }] = [note(), draft]
    if (!open || !content.trim()) return
    const replyId = answering?.target.id ?? 0
    const answer = await addNoteReply({ content, noteId: commented.id, replyId }).catch(showError)
    if (!answer) return
    showToast(answer.message)
    // The user may have gone on to another comment meanwhile.
    if (draft.content === content) draft.open = false

    const { data } = answer
    commented.replyNum = data?.noteReplyNum ?? commented.replyNum
    // A first page that is still to come would replace the comment, and may have been read before it was written.
    const awaitsFirstPage = !pager.rows.length && !pager.finished
    if (!data || awaitsFirstPage || !sameId(commented.id, note().id)) void pager.reload()
    else if (answering) answering.thread.replyList = [...(answering.thread.replyList ?? []), data]
    else pager.rows.unshift(data)
  })

  const deleteComment = useAction(async ({ id }: NoteReply, thread: NoteReply) => {
    const commented = note()
    if (!(await showConfirm('提示', '确认删除评论吗?'))) return
    const answer = await withWaiting('删除中...', deleteNoteReply(id)).catch(showError)
    if (!answer) return
    showToast('删除成功')
    commented.replyNum = answer.data ?? commented.replyNum
    if (id === thread.id) pager.rows = pager.rows.filter((row) => row.id !== id)
    else thread.replyList = thread.replyList?.filter((reply) => reply.id !== id)
    if (!pager.rows.length && !pager.finished) void pager.restart()
  })

  async function starComment(entry: NoteReply) {
    if (!(await sendToggle(`comment ${entry.id}`, () => likeNoteReply(entry.id)))) return
    entry.isLike = !entry.isLike
    entry.countStart = countAfter(entry.countStart, entry.isLike)
  }

  watch(
    () => note().id,
    () => {
      draft.open = false
      void pager.restart()
    },
  )

  return { pager, list, draft, placeholder, writeComment, toReply, submitComment, deleteComment, starComment }
}
