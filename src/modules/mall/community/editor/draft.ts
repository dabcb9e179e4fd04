/*
 * Holds a note being edited as a form plus a list of pictures, and turns it back into what is
 * sent. The functions between draftOf and formToSend change the draft in place or name its first
 * gap. The cover is an index into `pictures`, so whatever changes that list must also put
 * `coverIndex` right.
 */
import { NoteType, ReplyStatus } from '@/common/mall-codes'
import type { Note, NoteForm, NoteProduct, Topic } from '@/network/http/mall-api/community'

export const MAX_PICTURES = 9

/** A note while it is being written. */
export interface Draft {
  form: Note
  /** Those of a picture note, or a video's cover. */
  pictures: string[]
  coverIndex: number
  goods: NoteProduct[]
}

const BLANK: Note = {
  ...{ id: 0, type: NoteType.Pictures, categoryId: 0, replyStatus: ReplyStatus.On },
  ...{ title: '', content: '', image: '', cover: '', video: '' },
}

const isVideo = ({ type }: Note) => Number(type) === NoteType.Video

export function draftOf(note = BLANK): Draft {
  // Splitting an empty text gives one empty entry, which problemOf would count as a picture if it
  // were not filtered out.
  const pictures = (isVideo(note) ? [note.cover ?? ''] : (note.image ?? '').split(',')).filter(Boolean)
  const coverIndex = Math.max(0, pictures.indexOf(note.cover ?? ''))
  // Form and goods are copied, so that edits do not reach the shared BLANK or the note passed in.
  return { form: { ...note }, pictures, coverIndex, goods: [...(note.productList ?? [])] }
}

/** The first picture becomes the cover again. */
export function addPictures(draft: Draft, added: string[]) {
  if (!added.length) return
  draft.pictures = [...draft.pictures, ...added].slice(0, MAX_PICTURES)
  draft.coverIndex = 0
}

export function removePicture(draft: Draft, index: number) {
  draft.pictures.splice(index, 1)
  // With the cover at 2, removing 0 moves it to 1, removing 2 resets it to 0, and removing 3
  // leaves it.
  if (index === draft.coverIndex) draft.coverIndex = 0
  else if (index < draft.coverIndex) draft.coverIndex--
}

/** The cover stays, now as a picture note's first picture. */
export function removeVideo({ form }: Draft) {
  form.type = NoteType.Pictures
  form.video = ''
}

export function problemOf({ form, pictures }: Draft): string | undefined {
  if (isVideo(form) && !form.video) return '请添加内容视频'
  if (!Number(form.categoryId)) return '请选择内容分类'
  if (!pictures.length) return '请上传封面图'
}

/**
 * A video's `pictures` hold only its cover, so its `image` goes back as it came.
 */
export const formToSend = ({ form, pictures, coverIndex, goods }: Draft, topics: Topic[]): NoteForm => ({
  ...form,
  image: isVideo(form) ? form.image : pictures.join(),
  cover: pictures[coverIndex],
  proIds: goods.map(({ productId }) => productId).join(),
  topicIds: topics.map(({ id }) => id).join(),
})
