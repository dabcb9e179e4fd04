import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging, Money } from './types'

export interface NoteProduct {
  productId: Id
  productImage?: string
  productName?: string
  price?: Money
  /** 1 when the author has bought it. */
  isPay?: number
}

export interface Topic {
  id: Id
  name: string
}

export interface Note {
  id: Id
  /** A `NoteType`. */
  type: number
  title?: string
  content?: string
  cover?: string
  /** Addresses joined by ",". */
  image?: string
  video?: string
  categoryId?: Id
  categoryName?: string
  topicList?: Topic[] | null
  productList?: NoteProduct[] | null
  authorId?: Id
  authorName?: string
  authorAvatar?: string
  authorLevelIcon?: string
  /** The user follows the author. */
  isConcerned?: boolean
  userIsLike?: boolean
  likeNum?: number
  replyNum?: number
  platReplySwitch?: boolean
  /** A `ReplyStatus`. */
  replyStatus?: number
  /** An `AuditStatus`. */
  auditStatus?: number
  refusal?: string
  createTime?: string
}

/** A note as it is saved. An edited one goes back with every field that it came with. */
export interface NoteForm extends Note {
  /** Ids joined by ",". */
  topicIds: string
  /** Goods ids joined by ",". */
  proIds: string
}

export interface CommunityUser {
  id: Id
  nickname?: string
  avatar?: string
  userLevelIcon?: string
  signature?: string | null
  /** The account is closed. */
  isLogoff?: boolean
  /** The user follows them. */
  isConcerned?: boolean
  /** The same, on the list of the user's fans. */
  isFansConcerned?: boolean
  concernedNum?: number
  fansNum?: number
  likeNum?: number
}

export interface NoteReply {
  id: Id
  /** 1 for a comment on the note itself. */
  type: number
  uid?: Id
  avatar?: string
  nickname?: string
  content?: string
  createTime?: string
  /** An `AuditStatus`. */
  auditStatus?: number
  isLike?: boolean
  /** Its likes. */
  countStart?: number
  replyList?: NoteReply[] | null
  /** Whom a reply answers. */
  reviewUid?: Id
  reviewUserNickname?: string
}

export interface RecommendedAuthor {
  authorId: Id
  authorName?: string
  authorAvatar?: string
  authorSignature?: string
  fansNum?: number
  /** The user follows the author. */
  isConcerned?: boolean
  noteList?: Pick<Note, 'id' | 'cover' | 'type'>[] | null
}

export interface NoteCategory {
  id: Id
  name: string
}

type NotePaging = MallPaging & { noteId: Id }

export const getCommunityCategoryList = () => mallRequest.get<NoteCategory[]>('community/category/list')
export const getDiscoverNoteList = (query: MallPaging & { categoryId?: Id; title?: string }) =>
  mallRequest.get<MallPage<Note>>('community/note/discover/list', query)
export const getFollowNoteList = (paging: MallPaging) =>
  mallRequest.get<MallPage<Note>>('community/note/follow/list', paging)
export const getRecommendAuthorList = (paging: MallPaging) =>
  mallRequest.get<MallPage<RecommendedAuthor>>('community/recommend/author/list', paging)
export const getRecommendNoteList = ({ noteId, limit, page }: NotePaging) =>
  mallRequest.get<MallPage<Note>>(apiPath`community/note/discover/list/recommend/${noteId}`, { limit, page })
export const getNoteDetail = (noteId: Id) =>
  mallRequest.get<Note>(apiPath`community/note/user/detail/${noteId}`)
export const addNote = (form: NoteForm) => mallRequest.post('community/note/add', form)
export const updateNote = (form: NoteForm) => mallRequest.repeatablePost('community/note/update', form)
export const deleteNote = (noteId: Id) => mallRequest.repeatablePost(apiPath`community/note/delete/${noteId}`)

// Each of these four turns its mark on when it is off, and off when it is on.
export const doLikeNote = (noteId: Id) => mallRequest.post(apiPath`community/note/like/${noteId}`)
export const doFollowAuthor = (authorId: Id) =>
  mallRequest.post(apiPath`community/concerned/author/${authorId}`)
export const likeNoteReply = (replyId: Id) => mallRequest.post(apiPath`community/note/reply/like/${replyId}`)
export const switchNoteReply = (noteId: Id) =>
  mallRequest.post(apiPath`community/note/reply/switch/${noteId}`)

export const getNoteReplyList = ({ noteId, limit, page }: NotePaging) =>
  mallRequest.get<MallPage<NoteReply>>(apiPath`community/note/reply/list/${noteId}`, { limit, page })
export const addNoteReply = (body: { content: string; noteId: Id; replyId: Id }) =>
  mallRequest.post<NoteReply & { noteReplyNum?: number }>('community/note/reply/add', body)
/** Answers how many comments the note has left. */
export const deleteNoteReply = (replyId: Id) =>
  mallRequest.repeatablePost<number>(apiPath`community/note/reply/delete/${replyId}`)
/** Answers 1 while the platform allows comments. */
export const getReplyPlatformSwitch = () =>
  mallRequest.get<number | string>('community/note/reply/platform/switch/config')

export const getTopicList = (query: MallPaging & { keywords: string }) =>
  mallRequest.get<MallPage<Topic>>('community/topic/list', query)
export const getTopicRecommendList = () => mallRequest.get<Topic[]>('community/topic/recommend/list')
export const getTopicCount = (topicId: Id) =>
  mallRequest.get<{ name?: string; noteNum?: number }>(apiPath`community/topic/count/${topicId}`)
export const getNoteTopicList = (query: MallPaging & { topicId: Id; type: 'hot' | 'new' }) =>
  mallRequest.get<MallPage<Note>>('community/note/topic/list', query)

export const getMyHome = () => mallRequest.get<CommunityUser>('community/user/my/home/page')
export const getUserHome = (userId: Id) =>
  mallRequest.get<CommunityUser>(apiPath`community/user/home/page/${userId}`)
export const myNoteList = (paging: MallPaging) =>
  mallRequest.get<MallPage<Note>>('community/note/my/list', paging)
export const myLikeList = (paging: MallPaging) =>
  mallRequest.get<MallPage<Note>>('community/note/my/like/list', paging)
export const authorNoteList = (query: MallPaging & { authorId: Id }) =>
  mallRequest.get<MallPage<Note>>(apiPath`community/note/author/list/${query.authorId}`, query)
/** Answers a text for the user. */
export const editSignature = (signature: string) =>
  mallRequest.repeatablePost<string>('community/user/edit/signature', { signature })
export const getConcernedList = (paging: MallPaging) =>
  mallRequest.get<MallPage<CommunityUser>>('community/user/my/concerned/list', paging)
export const getFansList = (paging: MallPaging) =>
  mallRequest.get<MallPage<CommunityUser>>('community/user/my/fans/list', paging)
