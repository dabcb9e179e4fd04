/*
 * Ties a scrolling list of notes to the playing of their videos. Scrolling and touches run
 * `settle`, which turns the scroll position into `current`; a watcher hands that to
 * playback.moveTo, and nearing the end asks for more notes. Showing the page starts the playing
 * once the list exists, while hiding it or disposing of the scope stops it.
 */
import { useDebounceFn, useEventListener } from '@vueuse/core'
import { computed, onScopeDispose, ref, watch, type Ref } from 'vue'
import { sameId } from '@/common/values'
import { getNoteDetail, getRecommendNoteList } from '@/network/http/mall-api/community'
import { hasFailed } from '@/page-kit'
import { system } from '@/platform'
import { onPageHide, onPageReturn, onPageShow, showToast, usePage } from '@/runtime'
import { followToggles, followToggled, requireQuery, usePager } from '../../kit'
import { noteSaved } from '../note/note-saved'
import { useToldRemote } from '../use-told-remote'
import { createPlayback } from './playback'

const SETTLE_MS = 80

/** The feed's notes, which of them fills `list`, and their playing. */
export function useVideoFeed(list: Readonly<Ref<HTMLElement | null>>) {
  const noteId = requireQuery('noteId')
  // Without an id, or when coming from home, the recommendations are not asked for at once.
  const goesOn = !!noteId && usePage().query.fromTo !== 'home'
  const isIos = system.info().osName === 'ios'

  const opened = useToldRemote(() => getNoteDetail(noteId), { immediate: !!noteId })
  const recommended = usePager((paging) => getRecommendNoteList({ ...paging, noteId }), {
    limit: 5,
    endsBy: 'totalPage',
    immediate: goesOn,
    isFeed: true,
    onError: showToast,
  })
  // A feed is not read again by itself, not even one that has never come.
  onPageReturn(() => hasFailed(recommended) && recommended.reload())
  // The opened note comes first, even when the others arrive before it.
  const dataList = computed(() =>
    opened.status === 'loading' ? [] : [...(opened.data ? [opened.data] : []), ...recommended.rows],
  )

  noteSaved.on(opened.reload)
  followToggles(() => dataList.value)
  // One author may have several notes in the feed, so each of them is marked.
  followToggled.on(({ authorId, isConcerned }) => {
    for (const note of dataList.value) if (sameId(note.authorId, authorId)) note.isConcerned = isConcerned
  })

  const current = ref(0)
  const isShown = ref(false)
  // Videos are looked up by cell number at each call, as a cell may have none at the time;
  // playback then skips it.
  const playback = createPlayback({
    videoAt: (index) => list.value?.querySelector<HTMLVideoElement>(`[data-cell="${index}"] video`),
    hasMore: () => !recommended.finished,
    restarts: !isIos,
  })

  onPageShow(() => (isShown.value = true))
  onPageHide(() => {
    isShown.value = false
    playback.stop()
  })
  onScopeDispose(playback.stop)
  // Both wait until the cells are drawn.
  watch(
    () => isShown.value && !!list.value,
    (plays) => plays && playback.start(),
    { flush: 'post' },
  )
  // Runs after the DOM update, so that playback looks for the video among the cells as they are
  // now drawn.
  watch(current, playback.moveTo, { flush: 'post' })

  let dragging = false
  // Nothing settles while a finger is down or the list has no height to divide by. With 6 notes, a
  // height of 800 and a scrollTop of 3300, 4.125 rounds to cell 4; that is the last but one, so
  // the next page is asked for. An empty list gives cell 0, as the outer Math.max lifts the -1.
  const settle = useDebounceFn(
    () => {
      if (dragging || !list.value?.clientHeight) return
      const last = dataList.value.length - 1
      current.value = Math.max(0, Math.min(last, Math.round(list.value.scrollTop / list.value.clientHeight)))
      if (current.value >= last - 1) void recommended.loadMore()
    },
    isIos ? 0 : SETTLE_MS,
  )

  useEventListener(list, 'scroll', settle, { passive: true })
  useEventListener(
    list,
    ['touchstart', 'touchend', 'touchcancel'],
    ({ touches }: TouchEvent) => {
      // Counts the fingers still down, so lifting one of two goes on as a drag.
      dragging = touches.length > 0
      void settle()
    },
    { passive: true },
  )

  return { opened, dataList, current, playback }
}
