/*
 * Takes a note from its author, new or revised, into the shared `notes` store. Both routes pass
 * the form through `written`, which sets the note back to waiting, and then call `reviewSoon`,
 * whose timer later settles `auditStatus`. Until that becomes 1, `published` leaves the note out.
 */
import type { NoteForm } from '@/network/http/mall-api/community'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, now } from '../../core/helpers'
import type { World } from '../../core/world'
import { earnExperience } from '../levels.handlers'
import { CATEGORIES } from './note-list'
import { notes, type StoredNote } from './notes'
import { NEEDS_REVIEW } from './replies'

const REVIEW_MS = 6000

/**
 * Empty pieces are dropped because `Number` would turn them into an id of 0: `3,5,` gives 3 and 5.
 */
const idsIn = (joined: string) => joined.split(',').filter(Boolean).map(Number)

/** What an author decides. Whatever is saved waits for review. */
function written({ type, title, content, image, cover, video, replyStatus, ...form }: NoteForm) {
  return {
    ...{ type, title, content, image, video, replyStatus },
    cover: cover || refuse('封面不能为空'),
    categoryId: byId(CATEGORIES, form.categoryId, '分类不存在').id,
    topicIds: idsIn(form.topicIds),
    productIds: idsIn(form.proIds),
    auditStatus: 0,
    refusal: '',
  }
}

function reviewSoon(world: World, note: StoredNote) {
  // Without a lively world no timer starts, and the note stays at status 0.
  if (!world.lively) return
  world.after(REVIEW_MS, () => {
    // Reads the text when the timer fires, so an edit made meanwhile is what gets judged.
    note.refusal = NEEDS_REVIEW.test(`${note.title} ${note.content}`) ? '内容含有联系方式' : ''
    note.auditStatus = note.refusal ? 2 : 1
  })
}

export default defineHandlers(({ mall }) => {
  mall.open.get('community/note/reply/platform/switch/config', () => 1)

  mall.post<NoteForm>('community/note/add', ({ world, account, body }) => {
    const note: StoredNote = {
      ...written(body),
      ...{ id: world.nextId(), authorId: account.id, createTime: now(), likedBy: new Set(), otherLikes: 0 },
    }
    notes(world).unshift(note)
    earnExperience(world, account, 'note')
    reviewSoon(world, note)
  })

  mall.post<NoteForm>('community/note/update', ({ world, account, body }) => {
    const note = byId(notes(world), body.id, '内容不存在')
    if (note.authorId !== account.id) refuse('只能操作自己的内容')
    // `written` returns no id, author, time or likes, so those survive the edit.
    reviewSoon(world, Object.assign(note, written(body)))
  })
})
