import { AuditStatus, NoteType } from '@/common/mall-codes'
import type { Note } from '@/network/http/mall-api/community'

const FOLDED_LENGTH = 70
const TALLEST_PICTURE = 500

/** The start of a text that is too long to show at once; nothing for one that is not. */
export function foldedText(content: string | null | undefined, longest = FOLDED_LENGTH, kept = longest) {
  const characters = [...(content ?? '')]
  return characters.length > longest ? `${characters.slice(0, kept).join('')}...` : undefined
}

/** What the author is told about a note that nobody else can see. */
export function auditNotice(
  { auditStatus, refusal }: Pick<Note, 'auditStatus' | 'refusal'>,
  pendingDetail = '发布的内容审核通过后，将展示在首页！',
) {
  const notices: Record<number, { title: string; detail?: string; pending?: boolean }> = {
    [AuditStatus.Pending]: {
      title: '正在审核，内容仅自己可见',
      detail: pendingDetail,
      pending: true,
    },
    [AuditStatus.Rejected]: { title: '审核未通过，内容仅自己可见', detail: refusal },
    [AuditStatus.Closed]: { title: '平台关闭，内容仅自己可见', detail: refusal },
  }
  return notices[auditStatus ?? AuditStatus.Approved]
}

/** The pictures to show: a video, and a note with one picture, show the cover. */
export function picturesOf({ type, image, cover }: Pick<Note, 'type' | 'image' | 'cover'>): string[] {
  if (Number(type) === NoteType.Video) return [cover ?? '']
  const pictures = (image ?? '').split(',').filter(Boolean)
  return pictures.length === 1 && cover ? [cover] : pictures
}

/** The height in px of a picture that fills the page's width; 0 when its size is not known. */
export const computedHeight = ({ width, height }: { width: number; height: number }, pageWidth: number) =>
  width ? Math.min(TALLEST_PICTURE, Math.floor((height * pageWidth) / width)) : 0
