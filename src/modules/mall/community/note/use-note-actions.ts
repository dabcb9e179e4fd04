/*
 * Builds the share action and the author's menu for one note. Each action calls `note()` when it
 * runs, so it acts on the note held at that moment, and takes the fields it needs before it waits.
 * Deletes and comment switches go to the server first; forgetNote and noteToggled are reached only
 * after that has worked.
 */
import { computed } from 'vue'
import IconCommentsOff from '~icons/mdi/comment-off-outline'
import IconComment from '~icons/mdi/comment-processing-outline'
import IconEdit from '~icons/mdi/pencil-outline'
import IconDelete from '~icons/mdi/trash-can-outline'
import { ReplyStatus } from '@/common/mall-codes'
import { deleteNote, getNoteDetail, switchNoteReply, type Note } from '@/network/http/mall-api/community'
import { submit, useAction } from '@/page-kit'
import { sharing } from '@/platform'
import { redirectTo, showConfirm, showToast, usePage, withLoading } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { forgetNote, MALL_PAGES, noteToggled, sendToggle, setDomain, shareLink } from '../../kit'
import { goNoteEditor } from '../links'

const HAND_OVER_MS = 800

interface NoteActionOptions {
  /** The link to share: that of the page unless given. */
  link?: (note: Note) => string
  /** Of the question before a delete. */
  confirmTitle?: string
}

/** Sharing a note, and what its author can do to it. */
export function useNoteActions(note: () => Note, { link, confirmTitle = '提示' }: NoteActionOptions = {}) {
  const page = usePage()
  const mall = useMallStore()

  // Both outcomes of the share end in a toast, so a failed share does not reject. The race ends
  // the wait after 800 ms at the latest, and an answer that comes later still shows its toast.
  const appShare = useAction(() => {
    const { id, title, content, cover } = note()
    const shared = sharing
      .toWeChat({
        scene: 'WXSceneSession',
        href: link?.(note()) ?? shareLink(page.path, { ...page.query, sd: mall.uid, id }),
        title: title ?? '',
        summary: content ?? '',
        imageUrl: setDomain(cover),
      })
      .then(
        () => showToast('分享成功', { icon: 'success' }),
        () => showToast('分享失败'),
      )
    // WeChat never answers when the user stays there.
    return withLoading('加载中', Promise.race([shared, page.sleep(HAND_OVER_MS)]))
  })

  // A declined question or a failed delete ends it early, with the note kept. The user may leave
  // during the last wait, so the redirect happens only if this page is still on top.
  const deleteTopic = useAction(async () => {
    const { id, title, content } = note()
    if (!(await showConfirm(confirmTitle, '确定要删除该内容么？', { about: title || content }))) return
    if (!(await submit(() => deleteNote(id), '删除中...'))) return
    forgetNote(id)
    showToast('删除成功')
    await page.sleep(1000)
    if (page.isTop.value) await redirectTo(MALL_PAGES.author)
  })

  // `isOn` is taken before the request, because the last callback compares the server's state with
  // it: if comments were on and the fetched note has them off, the switch has flipped. The event
  // then carries OffByAuthor, the new state.
  const replySwitch = useAction(async () => {
    const { id, replyStatus, platReplySwitch } = note()
    if (!platReplySwitch && replyStatus === ReplyStatus.OffByPlatform) return showToast('平台设置不可评论')
    const isOn = replyStatus === ReplyStatus.On
    const isFlipped = await sendToggle(
      `comments on note ${id}`,
      () => switchNoteReply(id),
      async () => ((await getNoteDetail(id)).data?.replyStatus === ReplyStatus.On) !== isOn,
    )
    if (!isFlipped) return
    noteToggled.emit({ id, replyStatus: isOn ? ReplyStatus.OffByAuthor : ReplyStatus.On })
    showToast(isOn ? '禁止成功' : '开启成功')
  })

  // Computed, so that the last entry can change between forbidding and allowing comments when
  // `replyStatus` does.
  const manageEntries = computed(() => [
    { text: '编辑', icon: IconEdit, run: () => goNoteEditor(note().id) },
    { text: '删除', icon: IconDelete, run: deleteTopic },
    note().replyStatus === ReplyStatus.On
      ? { text: '禁止评论', icon: IconCommentsOff, run: replySwitch }
      : { text: '开启评论', icon: IconComment, run: replySwitch },
  ])

  return { appShare, manageEntries }
}
