// Every write to a server goes through here, because an answer can be lost where reception is poor: the request may have
// been carried out, and a second one would feed the sows twice.
import { isRecord } from '@/common/values'
import { failure, type FarmResult } from '@/network/http/farm-result'
import { MallError } from '@/network/http/mall-client'
import { answerLost, currentPages, showConfirm, showNotice, showToast, withWaiting } from '@/runtime'
import { actionsInFront } from './use-action'

/** What the platform answered, or the mall: a `FarmResult` or a `MallAnswer`. */
type Send<Answer> = () => Promise<Answer>

export interface SendOptions {
  /** None, as `null`, on a page that shows by itself that it waits. */
  waitingText?: string | null
  /** Where the user can check whether a request was carried out. @default the page in front */
  checkIn?: string
}

/** The title that a page shows: of the one in front, or of one so many pages beneath it. */
export function titleBeneath(pages = 0): string | undefined {
  const page = currentPages().at(-1 - pages)?.element.value
  // Some pages have their title beneath an empty bar.
  return Array.from(page?.querySelectorAll('h1, h2') ?? [], ({ textContent }) => textContent).find(Boolean)
}

const askAgain = () =>
  showConfirm('提示', '上次提交未收到处理结果，可能已经成功。确定要再次提交吗？', { confirmText: '再次提交' })

const warnUnanswered = (place = titleBeneath()) =>
  showNotice(
    '未收到处理结果',
    `本次操作可能已经成功。请先在${place ? `“${place}”` : '相关记录'}中核对，避免重复提交。`,
    '知道了',
  )

/**
 * Sends a write behind the waiting indicator, for a caller that tells its outcome. Resolves with nothing when there is
 * nothing left to tell: the answer was lost, or the user would not send it a second time after that. A mall's refusal
 * resolves as a failed result.
 */
export async function sendOnce<Answer extends object>(
  send: Send<Answer>,
  { waitingText = '保存中', checkIn }: SendOptions = {},
): Promise<Answer | FarmResult<never> | undefined> {
  const actions = [...actionsInFront()]
  if (actions.some(({ subject, inDoubt }) => inDoubt.has(subject)) && !(await askAgain())) return
  const sent = () => send().catch(mallFailure)
  const answer = await (waitingText === null ? sent() : withWaiting(waitingText, sent))
  const unanswered = isFailure(answer) ? answer.unanswered : undefined
  if (unanswered) answerLost.emit()
  for (const { subject, inDoubt } of actions)
    if (unanswered === 'in doubt') inDoubt.add(subject)
    else inDoubt.delete(subject)
  if (unanswered !== 'in doubt') return answer
  await warnUnanswered(checkIn)
}

function mallFailure(error: unknown) {
  if (error instanceof MallError) return failure(error.message, { unanswered: error.unanswered })
  throw error
}

const isFailure = (answer: unknown): answer is FarmResult<never> => isRecord(answer) && answer.isOk === false

const submitTelling =
  (tell: (message: string) => unknown) =>
  async <Answer extends object>(
    send: Send<Answer>,
    waitingText?: SendOptions['waitingText'],
    checkIn?: string,
  ): Promise<Answer | undefined> => {
    const answer = await sendOnce(send, { waitingText, checkIn })
    if (!isFailure(answer)) return answer
    await tell(answer.msg)
  }

/** Sends a write behind the waiting indicator and toasts a failure. Resolves only a success. */
export const submit = submitTelling(showToast)

/** As `submit`, with a failure in a dialog that the user has to dismiss. */
export const submitOrNotice = submitTelling((message) => showNotice('提示', message))
