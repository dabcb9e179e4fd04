// Every write to a server goes through here, because an answer can be lost where reception is poor: the request may have
// been carried out, and a second one would feed the sows twice.
import { isRecord, type Id } from '@/common/values'
import { failure, type FarmResult } from '@/network/http/farm-result'
import { MallError, type MallAnswer } from '@/network/http/mall-client'
import type { SignOnResult } from '@/network/http/sign-on-client'
import { session, watchForSignOut } from '@/network/session'
import { system } from '@/platform'
import {
  answerLost,
  currentPages,
  isHeldBack,
  showConfirm,
  showNotice,
  showToast,
  storage,
  withWaiting,
  writeRefused,
} from '@/runtime'

/** What the farm platform answered, the mall or the sign-on service. */
type Answered = FarmResult | MallAnswer | SignOnResult
type Send<Answer> = () => Promise<Answer>

/**
 * What a write does, and to which record: if its answer is lost, this is what is in doubt, and what the user is asked
 * about before it is sent again. How much or to where does not matter: 3 kg after a lost 2 kg feed the sow twice.
 */
export interface Deed {
  /** In the words of its button, such as "下料". Where other kinds of record share the word and the ids, name the kind. */
  what: string
  /**
   * The record's id, or the ids of several; or for a form its page, as in `to: usePage()`: a form has one doubt,
   * whichever button sends it.
   */
  to: Id | readonly Id[] | { pid: string } | null | undefined
  /** How the user knows the record, such as "耳号 Y2001". */
  name?: string | number | null
  /** The page in which he can check whether it was done. @default the one in front */
  checkIn?: string
  /** Another way to check, such as "用新密码登录". */
  checkBy?: string
}

/**
 * What may have been done, although no answer came: the words for it, by the key of each record. It stays until it is
 * known to be done. The phone keeps it, because the app may be closed before an answer comes; signing out removes it.
 */
const inDoubt = () => storage.get<Record<string, string | undefined>>('inDoubt') ?? {}

/** The key of what is being sent, or whose answer was lost, until the user has been told. */
const UNTOLD = 'untold'

function keysOf({ what, to }: Deed): string[] {
  // A form's doubt ends with its page, and pages are numbered anew at each start.
  if (isRecord(to)) return [`${performance.timeOrigin} ${to.pid}`]
  const { farmId } = session.credentials()
  return [to].flat().map((id) => [farmId, what, id].join(' '))
}

const remember = (keys: string[], wordsOf: (key: string) => string | undefined) =>
  storage.set('inDoubt', { ...inDoubt(), ...Object.fromEntries(keys.map((key) => [key, wordsOf(key)])) })

/** Ends a doubt where the app itself has found out that the write was carried out. */
export const foundDone = (deed: Deed) => remember(keysOf(deed), () => undefined)

/** Whether the answer to a save of this form was lost. */
export const isInDoubt = (form: { pid: string } | undefined) =>
  !!form && keysOf({ what: '', to: form }).some((key) => inDoubt()[key])

/** The title that a page shows: of the one in front, or of one so many pages beneath it. */
export function titleBeneath(pages = 0): string | undefined {
  const page = currentPages().at(-1 - pages)?.element.value
  // Some pages have their title beneath an empty bar.
  return Array.from(page?.querySelectorAll('h1, h2') ?? [], ({ textContent }) => textContent).find(Boolean)
}

const wordsFor = ({ what, name }: Deed) => `“${what}”${name ? `（${name}）` : ''}`

/** A phone may close the app before its user hears how a write went. He would take it for undone, and repeat it. */
export function tellOfCutOffWrite() {
  const deed = inDoubt()[UNTOLD]
  if (!deed) return
  remember([UNTOLD], () => undefined)
  void showNotice('未收到处理结果', `上次${deed}可能已经成功。请先核对，避免重复提交。`, '知道了')
}

const askAgain = (deed: string) =>
  showConfirm('提示', `上次${deed}未收到处理结果，可能已经成功。确定要再次提交吗？`, {
    confirmText: '再次提交',
  })

/** A web view may go on saying so after the phone has slept. Its word alone would call a write failed that has arrived. */
const isOffline = async () => !navigator.onLine && !(await system.isOnline().catch(() => true))

function warnUnanswered({ checkIn = titleBeneath(), checkBy }: Partial<Deed> = {}) {
  const way = checkBy ?? `在${checkIn ? `“${checkIn}”` : '相关记录'}中`
  return showNotice('未收到处理结果', `本次操作可能已经成功。请先${way}核对，避免重复提交。`, '知道了')
}

/**
 * What a write has to say besides how it is sent: the text of the waiting indicator, which is none as `null` on a page
 * that shows by itself that it waits; and its deed, unless the catalogue says that it may be repeated.
 */
export type Words<Answer> = [Answer] extends [{ unanswered?: 'repeatable' }]
  ? [waitingText?: string | null]
  : [waitingText: string | null | undefined, deed: Deed]

/**
 * Sends a write behind the waiting indicator, for a caller that tells its outcome. Resolves with nothing when there is
 * nothing left to tell: the answer was lost, the user would not send it a second time after that, or a figure has
 * to be corrected first. A mall's refusal resolves as a failed result.
 */
export async function sendOnce<Answer extends Answered>(
  send: Send<Answer>,
  ...words: Words<Answer>
): Promise<Answer | FarmResult<never> | undefined> {
  const [waitingText = '保存中', deed] = words as [waitingText?: string | null, deed?: Deed]
  if (waitingText !== null && isHeldBack()) return
  const keys = deed ? keysOf(deed) : []
  const earlier = inDoubt()
  const doubts = new Set(keys.flatMap((key) => earlier[key] ?? []))
  if (doubts.size && !(await askAgain([...doubts].join('、')))) return
  const hasSignedOut = watchForSignOut('farm')
  if (deed) remember([...keys, UNTOLD], () => wordsFor(deed))
  let start = 0
  let wasOffline = false
  async function sent() {
    // Whoever is online need not wait for the phone to say so.
    wasOffline = !navigator.onLine && (await isOffline())
    start = Date.now()
    try {
      return await send()
    } catch (error) {
      if (error instanceof MallError) return failure(error.message, { unanswered: error.unanswered })
      // Servers never fail in another way, so nothing has been sent.
      if (deed) remember([...keys, UNTOLD], (key) => earlier[key])
      throw error
    }
  }
  const answer = await (waitingText === null ? sent() : withWaiting(waitingText, sent))
  const isQuick = Date.now() - start < 2000
  if (hasSignedOut()) {
    // His session has ended meanwhile. Whoever has signed in since did not send it, and is told nothing.
    if (deed && !session.credentials().sessionId) await warnUnanswered({ checkIn: '', ...deed })
    return
  }
  // Without a network a write fails at once. One that has taken longer may have left, whatever the phone says.
  const neverLeft = isFailure(answer) && wasOffline && isQuick && (await isOffline())
  const unanswered = isFailure(answer) && !neverLeft ? answer.unanswered : undefined
  if (unanswered) answerLost.emit()
  else if (isFailure(answer) && !neverLeft) writeRefused.emit()
  if (unanswered === 'in doubt') {
    await warnUnanswered(deed)
    return void remember([UNTOLD], () => undefined)
  }
  // A refusal leaves in doubt what was so before.
  if (deed) remember([...keys, UNTOLD], (key) => (isFailure(answer) ? earlier[key] : undefined))
  return answer
}

const isFailure = (answer: unknown): answer is FarmResult<never> => isRecord(answer) && answer.isOk === false

const submitTelling =
  (tell: (message: string) => unknown) =>
  async <Answer extends Answered>(
    send: Send<Answer>,
    ...words: Words<Answer>
  ): Promise<Answer | undefined> => {
    const answer = await sendOnce(send, ...words)
    if (!isFailure(answer)) return answer
    await tell(answer.msg)
  }

/** Sends a write behind the waiting indicator and toasts a failure. Resolves only a success. */
export const submit = submitTelling(showToast)

/** As `submit`, with a failure in a dialog that the user has to dismiss. */
export const submitOrNotice = submitTelling((message) => showNotice('提示', message))
