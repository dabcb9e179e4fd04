/*
 * Holds the community's notes and turns them into what a viewer is sent. `notes` is seeded from
 * `NOTE_LIST` and then changed in place by the handlers, while `published` narrows it to what has
 * passed review. `notePage` cuts a page from such a list and runs each note on it through
 * `noteRecord`, which joins in the author, topics, goods and counts.
 */
import type { Note } from '@/network/http/mall-api/community'
import type { Account } from '../../accounts/directory'
import type { Call } from '../../core/handlers'
import { byId, minutesAgo, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { pictureUrl } from '../pictures/drawing'
import { mallPage } from '../shop/answers'
import { listed, products } from '../shop/products'
import { fansOf, includes, memberOf } from './members'
import { CATEGORIES, NOTE_LIST, TOPICS } from './note-list'
import { replyCount } from './replies'

export interface StoredNote extends Note {
  id: number
  authorId: number
  topicIds: number[]
  productIds: number[]
  /**
   * Ids of the accounts that like the note; its size is added to `otherLikes` for the total shown.
   */
  likedBy: Set<number>
  /** Likes from people whom the sandbox does not know by name. */
  otherLikes: number
}

export const notes = defineState((world) =>
  NOTE_LIST.map(
    ([authorId, categoryId, topicIds, otherLikes, , , title, content, extras = {}], index): StoredNote => {
      const { video, goods = [], replyStatus = 1 } = extras
      // Number 0 is the cover and the goods follow from 1, so a note without video that mentions
      // two goods has three pictures.
      const picture = (number: number) => pictureUrl(world, `notes/${index + 1}/${number}.svg`)
      // Each note is 610 minutes older than the one before, which keeps the list newest first, as
      // adding at the front does.
      return {
        ...{ id: index + 1, authorId, categoryId, topicIds, otherLikes, title, content, replyStatus },
        type: video ? 2 : 1,
        cover: picture(0),
        image: video ? '' : times(1 + goods.length, picture).join(),
        video: video ? pictureUrl(world, 'lesson.webm') : '',
        productIds: goods,
        likedBy: new Set(),
        auditStatus: 1,
        createTime: minutesAgo(900 + index * 610),
      }
    },
  ),
)

export const published = (world: World) => notes(world).filter(({ auditStatus }) => auditStatus === 1)

/** A note as the mall answers it to that viewer. */
export function noteRecord(world: World, stored: StoredNote, viewer?: Account): Note {
  // Takes out the fields that are kept for the store; the answer carries counts and full records
  // in their place.
  const { topicIds, productIds, likedBy, otherLikes, ...note } = stored
  const author = memberOf(world, note.authorId)
  return {
    ...note,
    categoryName: byId(CATEGORIES, note.categoryId).name,
    authorName: author.nickname,
    authorAvatar: author.avatar,
    authorLevelIcon: author.userLevelIcon,
    isConcerned: includes(fansOf(world, author.id), viewer),
    userIsLike: includes(likedBy, viewer),
    likeNum: otherLikes + likedBy.size,
    replyNum: replyCount(world, note.id),
    platReplySwitch: true,
    topicList: topicIds.map((id) => byId(TOPICS, id)),
    productList: productIds.map((productId, index) => {
      const { name, image, price } = listed(world, byId(products(world), productId))
      // The first of the goods is marked as paid for and the rest are not.
      return { productId, productName: name, productImage: image, price, isPay: index ? 0 : 1 }
    }),
  }
}

export const likesOf = ({ otherLikes, likedBy }: StoredNote) => otherLikes + likedBy.size

/**
 * A call to an open route, where nobody may be signed in. `noteRecord` then shows the note as
 * neither liked nor followed.
 */
export type OpenCall = Call<unknown, Account | undefined>

/** The page of these notes that the call asks for. */
export function notePage({ world, account, query }: OpenCall, found: StoredNote[]) {
  // Paging comes first, so the lookups in `noteRecord` run just for the notes on that page.
  const page = mallPage(found, query)
  return { ...page, list: page.list.map((note) => noteRecord(world, note, account)) }
}
