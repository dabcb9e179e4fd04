/*
 * Runs the form for writing a note, new or existing. The draft starts blank, or is filled by
 * startEditing once the note has loaded; the topics live in the mall store instead, and both
 * together count as the user's edits. Submitting checks the draft with problemOf, then passes the
 * result of formToSend to addNote or updateNote.
 */
import { ref } from 'vue'
import {
  addNote,
  getCommunityCategoryList,
  getNoteDetail,
  getReplyPlatformSwitch,
  updateNote,
  type Note,
} from '@/network/http/mall-api/community'
import { changesIn, pickRadio, untilEdited, useLeaveGuard } from '@/page-kit'
import { onPageReturn, redirectTo, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { MALL_PAGES, useMallRemote, useMallSave } from '../../kit'
import { noteSaved } from '../note/note-saved'
import { useToldRemote } from '../use-told-remote'
import { draftOf, formToSend, problemOf } from './draft'

/** A new note, or the one that the query names. The latter has no `draft` until it has loaded. */
export function useNoteEditor() {
  const page = usePage()
  const mall = useMallStore()
  const noteId = Number(page.query.noteId) > 0 ? page.query.noteId : undefined

  // The store is shared, so topics left there from another note must go before edits are tracked.
  mall.discoverTopic = []
  const draft = ref(noteId ? undefined : draftOf())
  const isEdited = changesIn(() => [draft.value, mall.discoverTopic])
  // A running save lifts the guard, even though the draft still differs.
  useLeaveGuard(() => !formSubmit.busy && isEdited())

  const edited = noteId
    ? useToldRemote(() => getNoteDetail(noteId), {
        onData: untilEdited(() => [draft.value, mall.discoverTopic], startEditing),
      })
    : undefined
  const categories = useMallRemote(getCommunityCategoryList)
  const platformSwitch = useMallRemote(getReplyPlatformSwitch)

  onPageReturn(platformSwitch.reload)

  function startEditing(note: Note) {
    draft.value = draftOf(note)
    mall.discoverTopic = note.topicList ?? []
    // Comes after both assignments, so that filling in the loaded note does not itself count as an
    // edit.
    isEdited.restart()
  }

  /** Answers nothing when the sheet is dismissed. */
  function pickCategory(current: Note['categoryId']) {
    // Asks again when there are no categories yet; `list` is a function, so it can give those that
    // arrive later.
    if (!categories.data) void categories.reload()
    return pickRadio({
      title: '内容分类',
      list: () => categories.data ?? [],
      label: ({ name }) => name,
      value: ({ id }) => id,
      current,
    })
  }

  const formSubmit = useMallSave({
    problem: () => draft.value && problemOf(draft.value),
    ready: () => !!draft.value,
    // The `!` relies on `ready`, which is false until there is a draft.
    send: () => (noteId ? updateNote : addNote)(formToSend(draft.value!, mall.discoverTopic)),
    checkIn: '个人主页',
    event: noteId ? noteSaved : null,
    doneText: '提交成功',
    backAfter: 500,
    leadsTo: () => redirectTo(MALL_PAGES.author),
  })

  return { draft, edited, platformSwitch, pickCategory, formSubmit }
}
