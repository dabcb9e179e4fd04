import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { errorText } from '@/common/values'
import { keepAwake } from './awake'
import { appHidden, appShown, isInFront } from './events'
import { livePages, topPage, type PageEntry } from './page-stack'

export interface ToastOptions {
  /** "success" draws a tick above the text, "error" an exclamation mark. */
  icon?: 'none' | 'success' | 'error'
  duration?: number
  /** @default "center" */
  position?: 'center' | 'top'
}

export const toast = shallowRef<ToastOptions & { text: string }>()
let toastTimer: ReturnType<typeof setTimeout> | undefined

/** A toast outlives its page: "保存成功" is still read after going back. */
export function showToast(text: string | null | undefined, options: ToastOptions = {}) {
  if (!text) return
  toast.value = { text, ...options }
  timeToast()
}

/** Its time runs only while the app is in front: a locked phone shows nobody what came of a write. */
function timeToast() {
  clearTimeout(toastTimer)
  if (isInFront) toastTimer = setTimeout(() => (toast.value = undefined), toast.value?.duration ?? 2000)
}
appShown.on(timeToast)
appHidden.on(timeToast)

/** Toasts what a rejected call says: `.catch(showError)`. */
export function showError(error: unknown): undefined {
  showToast(errorText(error))
}

type NamePart = string | number | null | undefined

/** What the user knows a record by. Each part stands on a line of its own, and a missing one is left out. */
export type About = NamePart | readonly NamePart[]

export interface DialogOptions {
  title?: string
  /** The record that the question is about, when it is asked from a list: `{ about: house.name }`. */
  about?: About
  content?: string
  confirmText?: string
  cancelText?: string
  /** Without a cancel button the dialog can only be confirmed. */
  showCancel?: boolean
  /** To cancel would lose something, so neither the back key does it nor a tap that was not meant. */
  cancelLoses?: boolean
}

interface OpenDialog extends DialogOptions {
  owner?: PageEntry
  answered: Promise<boolean>
  answer(confirmed: boolean): void
}

const dialogs = shallowReactive<OpenDialog[]>([])

/** Dialogs take turns, oldest first. */
export const currentDialog = computed(() => dialogs[0])

/** Resolves true on the confirm button. A dialog goes with its page, and then never answers. */
function showDialog(options: DialogOptions): Promise<boolean> {
  let resolve: (confirmed: boolean) => void
  const dialog: OpenDialog = {
    ...options,
    owner: topPage.value,
    answered: new Promise((settle) => (resolve = settle)),
    answer(confirmed) {
      discard(dialogs, (open) => open === dialog)
      resolve(confirmed)
    },
  }
  dialogs.push(dialog)
  return dialog.answered
}

export function showConfirm(title: string, content = '', options: DialogOptions = {}): Promise<boolean> {
  return showDialog({ title, content, showCancel: true, ...options })
}

/** One that already stands is not shown again: the phone may lie on a table while they come. */
export async function showNotice(title: string, content = '', confirmText?: string): Promise<void> {
  const standing = dialogs.find(
    (open) =>
      open.owner === topPage.value &&
      !open.showCancel &&
      open.title === title &&
      open.content === content &&
      open.confirmText === confirmText,
  )
  await (standing?.answered ?? showDialog({ title, content, confirmText }))
}

/** Takes down every dialog, as if cancelled. For when what they say has been overtaken. */
export function dismissDialogs() {
  for (const dialog of [...dialogs]) dialog.answer(false)
}

const waits = shallowReactive<{ text: string; isWrite: boolean; owner?: PageEntry }[]>([])

const waitsInFront = computed(() => waits.filter(({ owner }) => !owner || owner === topPage.value))

export const currentWait = computed(() => waitsInFront.value.at(-1))

/** The page in front is waiting to hear how a write went. */
export const isWriting = computed(() => waitsInFront.value.some(({ isWrite }) => isWrite))

watch(
  () => waits.length > 0,
  (isWaiting, _before, onEnd) => isWaiting && onEnd(keepAwake()),
  { flush: 'sync' },
)

type Task<T> = Promise<T> | (() => Promise<T>)

/**
 * Shows the waiting indicator while `task` runs, and going back does nothing meanwhile, so the user learns how it
 * went. There is no separate call to hide it, so none can be forgotten: it ends when the task settles or its page
 * closes.
 */
export function withWaiting<T>(text: string, task: Task<T>): Promise<T> {
  return waitFor(task, text, true)
}

let isUnasked = false

/** Begins a read that the user has not asked for. `withLoading` shows him nothing of it. */
export function readUnasked(read: () => unknown) {
  isUnasked = true
  try {
    read()
  } finally {
    isUnasked = false
  }
}

/** As `withWaiting`, for a task that changes nothing: the user may go back without waiting for it. */
export function withLoading<T>(text: string, task: Task<T>): Promise<T> {
  if (!isUnasked) return waitFor(task, text, false)
  return typeof task === 'function' ? task() : task
}

/**
 * As `withLoading`, for a read that decides what opens next. It gives nothing to a user who has left the page
 * meanwhile, so nothing opens over another.
 */
export async function readToOpen<T>(task: Task<T>, text = '加载中'): Promise<T | undefined> {
  const askedOn = topPage.value
  try {
    const answer = await withLoading(text, task)
    if (topPage.value === askedOn) return answer
  } catch (error) {
    if (topPage.value === askedOn) throw error
  }
}

async function waitFor<T>(task: Task<T>, text: string, isWrite: boolean): Promise<T> {
  const wait = { text, isWrite, owner: topPage.value }
  waits.push(wait)
  try {
    return await (typeof task === 'function' ? task() : task)
  } finally {
    discard(waits, (other) => other === wait)
  }
}

function discard<T>(list: T[], matches: (item: T) => boolean) {
  list.splice(0, list.length, ...list.filter((item) => !matches(item)))
}

watch(
  livePages,
  (pages) => {
    const orphaned = ({ owner }: { owner?: PageEntry }) => !!owner && !pages.includes(owner)
    discard(dialogs, orphaned)
    discard(waits, orphaned)
  },
  { flush: 'sync' },
)
