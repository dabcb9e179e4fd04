import type { RecommendedAuthor } from '@/network/http/mall-api/community'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import type { Account } from '../../accounts/directory'
import { byId, contains, is, removeById, svg } from '../../core/helpers'
import { GOODS_VIEWS } from '../pictures/goods-pictures'
import { mallPage, searchText } from '../shop/answers'
import { products } from '../shop/products'
import { authors, fansOf, includes, memberOf, toggle } from './members'
import { CATEGORIES, NOTE_LIST } from './note-list'
import { noteRecord, notes, published, type StoredNote } from './notes'
import { drawCover } from './scenes'

type OpenCall = Call<unknown, Account | undefined>

const noteAt = ({ world, params }: OpenCall) => byId(notes(world), params.id, '内容不存在')

function ownNoteAt(call: Call) {
  const note = noteAt(call)
  return note.authorId === call.account.id ? note : refuse('只能操作自己的内容')
}

function notePage({ world, account, query }: OpenCall, matches: (note: StoredNote) => boolean) {
  const page = mallPage(published(world).filter(matches), query)
  return { ...page, list: page.list.map((note) => noteRecord(world, note, account)) }
}

export default defineHandlers(({ mall, files }) => {
  mall.open.get('community/category/list', () => CATEGORIES)

  mall.open.get('community/note/discover/list', (call) => {
    const { categoryId, title } = call.query
    return notePage(
      call,
      (note) => is(note.categoryId, categoryId || undefined) && contains(note.title, searchText(title)),
    )
  })
  mall.get('community/note/follow/list', (call) =>
    notePage(call, ({ authorId }) => includes(fansOf(call.world, authorId), call.account)),
  )
  mall.open.get('community/note/user/detail/:id', (call) =>
    noteRecord(call.world, noteAt(call), call.account),
  )

  mall.post('community/note/like/:id', (call) => toggle(noteAt(call).likedBy, call.account.id))
  mall.post('community/note/delete/:id', (call) => void removeById(notes(call.world), ownNoteAt(call).id))
  mall.post('community/note/reply/switch/:id', (call) => {
    const note = ownNoteAt(call)
    note.replyStatus = note.replyStatus === 1 ? 2 : 1
  })

  mall.get('community/recommend/author/list', ({ world, account, query }) => {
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
    const { id } = memberOf(world, params.id)
    if (id === account.id) refuse('不能关注自己')
    toggle(fansOf(world, id), account.id)
  })

  // The cover, then a picture for each of the goods that the note mentions.
  files.open.get('/mall/notes/:id/:file', ({ world, params: { id, file = '' } }) => {
    const [, , , , scene, caption, , , extras] = NOTE_LIST[Number(id) - 1] ?? refuse('图片不存在')
    const productId = extras?.goods?.[parseInt(file) - 1]
    return svg(
      productId
        ? GOODS_VIEWS.features(byId(products(world), productId))
        : drawCover(scene, caption, Number(id)),
    )
  })
})
