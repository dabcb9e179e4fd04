/*
 * Works out from the onboarding store and the page in front whether the tour shows a dialog, a
 * bubble or nothing, and turns the buttons into store changes followed by a relaunch. The chapter
 * number and step id in the store are the shared state; the rest is computed from them. `pageShow`
 * keeps the two displays apart: the dialog needs it set, the bubble needs it clear.
 */
import { computed } from 'vue'
import { currentPages, HOME_PAGE, reLaunch } from '@/runtime'
import { useOnboardingStore } from '@/store/onboarding'
import { CHAPTERS, type ChapterStep } from './chapters'
import { PRODUCTION_HOME } from './open-production-tour'
import type { TourStep } from './tour-step'

/**
 * The pages of all chapters count, not only those of the current one.
 */
const CROSSED_PAGES = new Set<string>(CHAPTERS.flatMap(({ steps }) => steps.map(({ url }) => url)))

/** What the production tour shows over the page in front, and what its buttons do. */
export function useProductionTour() {
  const store = useOnboardingStore()
  const pageInFront = computed(() => `/${currentPages().at(-1)?.path}`)
  // Chapters count from 1. After the fourth, `currentChapter` 5 reads index 4 and finds nothing,
  // and that absence is what brings up the completion dialog.
  const chapter = computed(() => CHAPTERS[store.currentChapter - 1])
  const steps = computed(() => chapter.value?.steps ?? [])
  // It is -1 when the step is not part of the current chapter; `steps.value[-1]` is then
  // undefined, so no bubble shows.
  const position = computed(() => steps.value.findIndex(({ id }) => id === store.currentStep))

  // On the home page the tour belongs to the second tab, which only a started chapter opens.
  const isHere = computed(() =>
    pageInFront.value === HOME_PAGE ? store.tourPro : CROSSED_PAGES.has(pageInFront.value),
  )

  const dialog = computed(() => {
    if (!store.pageShow || !isHere.value) return undefined
    return store.oldStep ? 'resume' : chapter.value ? 'chapters' : 'completion'
  })

  const bubble = computed((): (TourStep & ChapterStep) | undefined => {
    const step = steps.value[position.value]
    if (store.pageShow || !step) return undefined
    return {
      ...step,
      title: chapter.value?.title,
      buttons: position.value > 0 ? ['close', 'previous', 'next'] : ['close', 'next'],
      nextText: position.value === steps.value.length - 1 ? '完成' : undefined,
    }
  })

  // The step is set first: the production home and the entry page read it as they open.
  function walk({ id, url }: ChapterStep) {
    store.$patch({ pageShow: false, tourPro: true, currentStep: id })
    return reLaunch(url)
  }

  async function start() {
    const first = chapter.value?.steps[0]
    if (!first) return
    store.setCurrentStep(first.id, first.url)
    await walk(first)
  }

  function restart() {
    store.currentChapter = 1
    store.forgetStep()
  }

  // A remembered step without a chapter number is sought in chapter 1. If the id is not found, the
  // tour starts over.
  async function resume() {
    const { id, currentChapter = 1 } = store.oldStep ?? {}
    const step = CHAPTERS[currentChapter - 1]?.steps.find((candidate) => candidate.id === id)
    if (!step) return restart()
    store.currentChapter = currentChapter
    await walk(step)
  }

  // The first step offers no previous button, so a missing `step` means that the user went past
  // the last one: the chapter is completed and the production home opens.
  async function move(by: 1 | -1) {
    if (!bubble.value) return
    const step = steps.value[position.value + by]
    if (step) store.setCurrentStep(step.id, step.url)
    else store.setCompleteChapter()
    // Steps 1-1 and 1-2 share a page, so only the bubble moves between them.
    if (step?.url !== pageInFront.value) await reLaunch(step?.url ?? PRODUCTION_HOME)
  }

  async function close() {
    store.close()
    // Closing after the last chapter rewinds, or the next tour would open on the completion
    // dialog.
    if (!chapter.value) store.currentChapter = 1
    await reLaunch(HOME_PAGE)
  }

  return { dialog, bubble, start, restart, resume, move, close }
}
