import { defineStore } from 'pinia'
import { isRecord, parseJson } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { UserGuide } from '@/network/http/farm-api/shell/user-guide.types'
import { inBackground } from '@/network/http/in-background'

/** The step that an interrupted tour is resumed at. */
export interface SavedStep {
  id: string
  currentChapter: number
  url: string
}

// The platform keeps the step's JSON text as a JSON string, so it is encoded twice.
const encodeStep = (step: SavedStep) => JSON.stringify(JSON.stringify(step))

function decodeStep(field: string | null | undefined): SavedStep | undefined {
  const step = parseJson<SavedStep>(String(parseJson(field)))
  return isRecord(step) && step.id ? step : undefined
}

const keepOnPlatform = (progress: UserGuide) => inBackground(() => farmApi.addUserTour(progress))

/** The production tour's progress, mirrored to the platform. It lasts as long as the app runs. */
export const useOnboardingStore = defineStore('tourPro', {
  state: () => ({
    /** The tour is on: the pages that it crosses show its dialog or its bubbles. */
    tourStatus: false,
    /** A chapter has been started. */
    tourPro: false,
    /** The dialog shows, rather than a step. */
    pageShow: true,
    /** Whether the tour is still due; empty until the platform has been asked. */
    isNewUser: '' as '' | boolean,
    /** Such as "tour-step-1-2"; empty when no step is shown. */
    currentStep: '',
    /** One past the last chapter when that has just been finished. */
    currentChapter: 1,
    completeChapter: [] as number[],
    oldStep: undefined as SavedStep | undefined,
  }),

  actions: {
    /** Asks the platform, once, whether the tour is due and how far it has come. */
    async getNewUser() {
      if (this.isNewUser !== '') return
      const { isOk, data } = await farmApi.getUserTour()
      if (!isOk || !data || this.isNewUser !== '') return
      if (data.userRoleType !== 'COMPANY_ADMIN') return void (this.tourStatus = false)
      this.isNewUser = data.isNewUserApp ?? true
      // A tour that the user has just asked for stays on, although it is no longer due.
      this.tourStatus ||= this.isNewUser
      // He may have gone on meanwhile.
      this.oldStep ??= decodeStep(data.appCompleteCurStep)
      this.completeChapter = data.appCompleteChapter ?? []
    },

    /** Makes a step of the current chapter the one shown, and remembers it. */
    setCurrentStep(id: string, url: string) {
      this.currentStep = id
      this.oldStep = { id, currentChapter: this.currentChapter, url }
      void keepOnPlatform({ isNewUserApp: false, appCompleteCurStep: encodeStep(this.oldStep) })
    },

    forgetStep() {
      this.currentStep = ''
      this.oldStep = undefined
      void keepOnPlatform({ appCompleteCurStep: '' })
    },

    /** Finishes the current chapter and offers the next. */
    setCompleteChapter() {
      if (!this.completeChapter.includes(this.currentChapter)) this.completeChapter.push(this.currentChapter)
      this.currentChapter++
      this.$patch({ isNewUser: false, currentStep: '', oldStep: undefined, pageShow: true })
      void keepOnPlatform({
        isNewUserApp: false,
        appCompleteChapter: this.completeChapter,
        appCompleteCurStep: '',
      })
    },

    /** Ends the tour. The remembered step stays, so that it can be resumed. */
    close() {
      this.$patch({ tourStatus: false, tourPro: false, pageShow: false, currentStep: '' })
      void keepOnPlatform({ isNewUserApp: false })
    },
  },
})
