/*
 * Plays a feed of three fake videos on fake timers and reads each cell as still, silent or loud.
 * startFeed starts cell 0 with sound, and statesAfter moves the clock on from where the last call
 * left it, so the times within a test add up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createPlayback } from './playback'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Begins at 3 seconds, so that a rewind to 0 can be told from a video left alone.
 */
class FakeVideo {
  muted = true
  currentTime = 3
  playing = false
  play = async () => void (this.playing = true)
  pause = () => void (this.playing = false)
}

function startFeed() {
  const videos = [new FakeVideo(), new FakeVideo(), new FakeVideo()]
  const playback = createPlayback({ videoAt: (index) => videos[index], hasMore: () => true, restarts: true })
  playback.start()
  function statesAfter(ms: number) {
    vi.advanceTimersByTime(ms)
    return videos.map(({ playing, muted }) => (playing ? (muted ? 'silent' : 'loud') : 'still')).join(' ')
  }
  return { videos, playback, statesAfter }
}

test('a swipe hands the sound on, rewinds the cell left and warms up the next', () => {
  const { videos, playback, statesAfter } = startFeed()
  playback.moveTo(1)
  // Read at 0, 300, 500 and 2000 ms: cell 1 gets its sound at 300, at 500 cell 0 is rewound and
  // cell 2 starts silently, and at 2000 cell 2 is rewound too.
  expect([0, 300, 200, 1500].map(statesAfter)).toEqual([
    'silent silent still',
    'silent loud still',
    'still loud silent',
    'still loud still',
  ])
  expect(videos.map(({ currentTime }) => currentTime)).toEqual([0, 3, 0])
})

// In the last row cell 2 is already warming up and due for a rewind at 2000 ms, which must not
// happen once it is the current cell.
test.each([
  [200, 0, 'loud still still'],
  [200, 2, 'still still loud'],
  [900, 2, 'still still loud'],
])('swiped on after %i ms to cell %i, no timer stops it', (ms, index, states) => {
  const { videos, playback, statesAfter } = startFeed()
  playback.moveTo(1)
  statesAfter(ms)
  playback.moveTo(index)
  expect(statesAfter(5000)).toBe(states)
  expect(videos[index]?.currentTime).toBe(3)
})

test('hidden in mid-swipe nothing plays, and the current cell sounds on return', () => {
  const { playback, statesAfter } = startFeed()
  playback.moveTo(1)
  playback.tap()
  playback.stop()
  expect(statesAfter(600)).toBe('still still still')
  playback.start()
  expect(statesAfter(0)).toBe('still loud still')
})

test('one tap pauses or resumes, and two do neither', () => {
  const { playback, statesAfter } = startFeed()
  const afterTaps = (count: number) => {
    for (let tap = 0; tap < count; tap++) playback.tap()
    return statesAfter(200).split(' ')[0]
  }
  // The second pair of taps leaves the pause from the single tap as it is.
  expect([2, 1, 2, 1].map(afterTaps)).toEqual(['loud', 'still', 'still', 'loud'])
})
