import { appHidden, appShown } from '@/runtime'

/**
 * Waits for what another app answers. That comes with the user's return, or never: whoever comes back by himself has
 * often given no answer. Rejects with `silence` when there is none so many milliseconds after his return.
 */
export async function answerOf<Answer>(
  visit: Promise<Answer>,
  patience: number,
  silence: Error,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const stopTimer = () => clearTimeout(timer)
  const stops = [stopTimer, appHidden.on(stopTimer)]
  const silent = new Promise<never>((_resolve, reject) => {
    const startTimer = () => {
      stopTimer()
      timer = setTimeout(reject, patience, silence)
    }
    stops.push(appShown.on(startTimer))
  })
  try {
    return await Promise.race([visit, silent])
  } finally {
    stops.forEach((stop) => stop())
  }
}
