import { ref } from 'vue'

export type Video = Pick<HTMLVideoElement, 'muted' | 'currentTime' | 'play' | 'pause'>

interface Feed {
  /** Only the current cell and its neighbours have one. */
  videoAt(index: number): Video | null | undefined
  /** Further pages remain to be loaded. */
  hasMore(): boolean
  /** A video that starts during a swipe is started once more after it, as Android needs. */
  restarts: boolean
}

const DOUBLE_TAP_MS = 200
const RESTART_MS = 100
const UNMUTE_MS = 300
const SWIPE_MS = 500
const PRELOAD_MS = 1500

/** Which video of the feed plays and sounds. Nothing plays before `start` or after `stop`. */
export function createPlayback({ videoAt, hasMore, restarts }: Feed) {
  const paused = ref(false)
  const timers = new Set<ReturnType<typeof setTimeout>>()
  let current = 0
  let running = false
  let taps = 0

  function after(ms: number, action: () => void) {
    const timer = setTimeout(() => {
      timers.delete(timer)
      action()
    }, ms)
    timers.add(timer)
  }

  function setMuted(index: number, muted: boolean) {
    const video = videoAt(index)
    if (video) video.muted = muted
  }

  function play() {
    const index = current
    paused.value = false
    videoAt(index)
      ?.play()
      .catch((error: Error) => {
        // A browser may want a tap before it plays with sound. An abort is only our own pause.
        if (index === current && error.name !== 'AbortError') paused.value = true
      })
  }

  /** In place of `loop`, with which an iPhone locks itself while it plays. */
  function playAgain(index: number) {
    if (running && index === current && !paused.value) play()
  }

  function pause() {
    paused.value = true
    videoAt(current)?.pause()
  }

  /** Leaves alone a cell that has meanwhile become the current one. */
  function rewind(index: number) {
    const video = index !== current && videoAt(index)
    if (!video) return
    video.pause()
    video.currentTime = 0
  }

  function playSilently(index: number, ms: number) {
    if (index === current) return
    setMuted(index, true)
    videoAt(index)
      ?.play()
      .catch(() => {})
    after(ms, () => rewind(index))
  }

  function moveTo(index: number) {
    const left = current
    current = index
    if (!running || index === left) return
    playSilently(left, SWIPE_MS)
    play()
    after(UNMUTE_MS, () => index === current && setMuted(index, false))
    if (!hasMore()) return
    after(SWIPE_MS, () => playSilently(index + 1, PRELOAD_MS))
    if (restarts) after(RESTART_MS, restart)
  }

  function restart() {
    if (paused.value) return
    pause()
    play()
  }

  /** One tap pauses or resumes; two do nothing. */
  function tap() {
    const index = current
    if (taps++) return
    after(DOUBLE_TAP_MS, () => {
      if (taps === 1 && index === current) (paused.value ? play : pause)()
      taps = 0
    })
  }

  function start() {
    running = true
    setMuted(current, false)
    play()
  }

  function stop() {
    running = false
    taps = 0
    timers.forEach(clearTimeout)
    timers.clear()
    pause()
    rewind(current - 1)
    rewind(current + 1)
  }

  return { paused, start, stop, moveTo, tap, playAgain }
}
