/*
 * Answers the community's note lists, topics and recommended authors, and lets an account like,
 * follow, delete or close a note to comments. The lists start from `published`, narrow it and go
 * through `notePage`, which fills in what depends on the viewer. Likes and follows are sets of
 * account ids that `toggle` flips, so a second call undoes the first. The last route draws the
 * pictures whose addresses the seeded notes carry.
 */
import type { RecommendedAuthor } from '@/network/http/mall-api/community'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is, removeById, svg } from '../../core/helpers'
import { GOODS_VIEWS } from '../pictures/goods-pictures'
import { mallPage, searchText } from '../shop/answers'
import { products } from '../shop/products'
import { authors, fansOf, includes, memberOf, toggle } from './members'
import { CATEGORIES, NOTE_LIST, TOPICS } from './note-list'
import { likesOf, notePage, noteRecord, notes, published, type OpenCall, type StoredNote } from './notes'
import { drawCover } from './scenes'

const noteAt = ({ world, params }: OpenCall) => byId(notes(world), params.id, '内容不存在')

/**
 * Hands back the note only to its author; deleting and switching comments both go through here.
 */
function ownNoteAt(call: Call) {
  const note = noteAt(call)
  return note.authorId === call.account.id ? note : refuse('只能操作自己的内容')
}

const publishedPage = (call: OpenCall, matches: (note: StoredNote) => boolean) =>
  notePage(call, published(call.world).filter(matches))

export default defineHandlers(({ mall, files }) => {
  mall.open.get('community/category/list', () => CATEGORIES)

  mall.open.get('community/note/discover/list', (call) => {
    const { categoryId, title } = call.query
    return publishedPage(
      call,
      (note) => is(note.categoryId, categoryId || undefined) && contains(note.title, searchText(title)),
    )
  })
  mall.get('community/note/follow/list', (call) =>
    publishedPage(call, ({ authorId }) => includes(fansOf(call.world, authorId), call.account)),
  )
  // Type 2 marks a note with a video. The id in the path is text, hence `Number` before the
  // comparison.
  mall.open.get('community/note/discover/list/recommend/:id', (call) =>
    publishedPage(call, ({ id, type }) => type === 2 && id !== Number(call.params.id)),
  )
  mall.open.get('community/note/user/detail/:id', (call) =>
    noteRecord(call.world, noteAt(call), call.account),
  )

  mall.post('community/note/like/:id', (call) => toggle(noteAt(call).likedBy, call.account.id))
  mall.post('community/note/delete/:id', (call) => void removeById(notes(call.world), ownNoteAt(call).id))
  mall.post('community/note/reply/switch/:id', (call) => {
    const note = ownNoteAt(call)
    // Comments are accepted at 1 and refused otherwise, so this opens or closes the note to new
    // ones.
    note.replyStatus = note.replyStatus === 1 ? 2 : 1
  })

  mall.open.get('community/topic/list', ({ query }) =>
    mallPage(
      TOPICS.filter(({ name }) => contains(name, query.keywords)),
      query,
    ),
  )
  mall.open.get('community/topic/recommend/list', () => TOPICS.slice(3, 6))
  mall.open.get('community/topic/count/:id', ({ world, params }) => {
    const { id, name } = byId(TOPICS, params.id, '话题不存在')
    return { id, name, noteNum: published(world).filter(({ topicIds }) => topicIds.includes(id)).length }
  })
  mall.open.get('community/note/topic/list', (call) => {
    const found = published(call.world).filter(({ topicIds }) =>
      topicIds.includes(Number(call.query.topicId)),
    )
    // Sorting in place is harmless here, since `filter` has already made a new array. Otherwise
    // the order of the store stands, newest first.
    return notePage(call, call.query.type === 'hot' ? found.sort((a, b) => likesOf(b) - likesOf(a)) : found)
  })

  mall.get('community/recommend/author/list', ({ world, account, query }) => {
    // Authors whom the caller follows are left out, which is why `isConcerned` can be a constant
    // below.
    const strangers = authors(world).filter(({ id }) => !includes(fansOf(world, id), account))
    const cards = strangers.map(({ id, nickname, avatar, signature, otherFans }): RecommendedAuthor => ({
      authorId: id,
      authorName: nickname,
      authorAvatar: avatar,
      authorSignature: signature,
      fansNum: otherFans + fansOf(world, id).size,
      isConcerned: false,
      noteList: published(world)
        .filter(({ authorId }) => authorId === id)
        .map(({ id, cover, type }) => ({ id, cover, type })),
    }))
    return mallPage(cards, query)
  })
  mall.post('community/concerned/author/:id', ({ world, account, params }) => {
    // The id is taken from the member found, not from the path: the sets hold numbers, and a text
    // id would match neither them nor `account.id`.
    const { id } = memberOf(world, params.id)
    if (id === account.id) refuse('不能关注自己')
    toggle(fansOf(world, id), account.id)
  })

  // The cover, then a picture for each of the goods that the note mentions.
  files.open.get('/mall/notes/:id/:file', ({ world, params: { id, file = '' } }) => {
    // Seeded notes are numbered from 1 by their place in `NOTE_LIST`, hence the minus one. A note
    // added later has no row there and no picture to draw.
    const [, , , , scene, caption, , , extras] = NOTE_LIST[Number(id) - 1] ?? refuse('图片不存在')
    // For `0.svg` the index is -1, which finds nothing and leads to the cover; `2.svg` reads index
    // 1, the second of the goods.
    const productId = extras?.goods?.[parseInt(file) - 1]
    return svg(
      productId
        ? GOODS_VIEWS.features(byId(products(world), productId))
        : drawCover(scene, caption, Number(id)),
    )
  })
})
