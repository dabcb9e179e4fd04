import { ReplyStatus } from '@/common/mall-codes'
import { deleteNote, switchNoteReply, type Note } from '@/network/http/mall-api/community'
import { useAction } from '@/page-kit'
import { sharing } from '@/platform'
import { redirectTo, showConfirm, showError, showToast, usePage, withLoading } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { MALL_PAGES, setDomain, shareLink } from '../../kit'

const HAND_OVER_MS = 800

/** Sharing a note, and what its author can do to it. */
export function useNoteActions(note: () => Note, onSwitched: (previousStatus?: number) => void) {
  const page = usePage()
  const mall = useMallStore()

  const appShare = useAction(() => {
    const { id, title, content, cover } = note()
    const shared = sharing
      .toWeChat({
        scene: 'WXSceneSession',
        href: shareLink(page.path, { ...page.query, sd: mall.uid, id }),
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

  const deleteTopic = useAction(async () => {
    if (!(await showConfirm('提示', '确定要删除该内容么？'))) return
    if (!(await deleteNote(note().id).catch(showError))) return
    showToast('删除成功')
    await page.sleep(1000)
    if (page.isTop.value) await redirectTo(MALL_PAGES.author)
  })

  const replySwitch = useAction(async () => {
    const switched = note()
    const { id, replyStatus, platReplySwitch } = switched
    if (!platReplySwitch && replyStatus === ReplyStatus.OffByPlatform) return showToast('平台设置不可评论')
    if (!(await switchNoteReply(id).catch(showError))) return
    switched.replyStatus = replyStatus === ReplyStatus.On ? ReplyStatus.OffByAuthor : ReplyStatus.On
    onSwitched(replyStatus)
  })

  return { appShare, deleteTopic, replySwitch }
}
