/*
 * Covers a run from its pure rules up to the composable that follows it and the dial that draws
 * it. The rules are called directly, while the composable runs in an effect scope of its own, with
 * reads that stay pending until a test answers them by turn. Tests that need a moving clock fake
 * the timers, and these are restored after each test.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import type { FarmResult } from '@/network/http/farm-result'
import CheckProgress from './CheckProgress.vue'
import { advanceRun, readClock, resultText, type Run } from './run-rules'
import { useFollowedRun, type RunRules } from './use-followed-run'

vi.mock('@/runtime', async (original) => ({ ...(await original()), onPageReturn: () => {} }))

afterEach(() => void vi.useRealTimers())

// Each case changes one field of a completed run that reads 12.3T. A cancelled run keeps its
// weight, and 0 is a result, whereas null is none.
test.each<[Run, string]>([
  [{}, '12.3T'],
  [{ status: 'cancel' }, '12.3T'],
  [{ weight: 0 }, '0T'],
  [{ weight: null }, '--T'],
  [{ density: '0.00' }, '--T'],
  [{ initVolume: undefined }, '--T'],
  [{ status: 'running' }, '--T'],
  [{ status: 'invalid' }, '--T'],
])('a result with %o reads %s', (change, text) => {
  expect(resultText({ status: 'completed', weight: 12.3, density: 500, initVolume: '20', ...change })).toBe(
    text,
  )
})

const BEGIN = '2026-03-18 12:00:00'
const clock = { offset: 20, rate: 1, cap: 95, limit: 100 }

// At 300 s the rate alone would give 280, which the cap holds at 95; a begin 5 s ahead of the
// clock still gives 0.
test.each([
  [-5, 0, 'starting'],
  [20, 0, 'collecting'],
  [35, 15, 'collecting'],
  [300, 95, 'analysing'],
])('%i s into a run the clock says %i, %s', (seconds, progress, phase) => {
  expect(readClock(clock, BEGIN, new Date(BEGIN).getTime() + seconds * 1000)).toEqual({ progress, phase })
})

test('a new run does not inherit the begin of the last', () => {
  const beginTime = '2024-03-05 08:00:00'
  expect(advanceRun({ status: 'completed', beginTime }, { status: 'running' }).beginTime).toBeNull()
  expect(advanceRun({ status: 'starting', beginTime }, { status: 'running' }).beginTime).toBe(beginTime)
})

/** A followed run whose reads are answered by hand. */
function follow(rules: Partial<RunRules> = {}) {
  // The first read starts by itself, so turn 0 needs no reload.
  const reads: ((result: FarmResult<MeasureInfo>) => void)[] = []
  const read = () => new Promise((resolve) => reads.push(resolve))
  // Stands in for a component, so that stopping it runs the cleanup. The target has no deviceNo,
  // so the run subscribes to no refresh topic.
  const scope = effectScope()
  const followed = scope.run(() =>
    useFollowedRun(
      { read, adopt: (_shown, record) => record, push: (shown) => shown, ...rules } as RunRules,
      { id: 1 },
    ),
  )!
  async function answer(turn: number, data: MeasureInfo) {
    reads[turn]?.({ isOk: true, code: 200, msg: '', data })
    // An answer passes through several promises before it reaches the run.
    for (let step = 0; step < 10; step++) await nextTick()
  }
  return { ...followed, reads, answer, scope }
}

test('on a slow network the read in flight counts, and those asked for meanwhile follow as one', async () => {
  const { source, run, reads, answer } = follow()
  void source.reload()
  void source.reload()
  await answer(0, { status: 'starting' })
  expect(run.value.status).toBe('starting')
  await answer(1, { status: 'completed' })
  expect([run.value.status, reads.length]).toEqual(['completed', 2])
})

test('one clock ticks however often the run is read, and ends with the page', async () => {
  vi.useFakeTimers({ now: new Date(BEGIN).getTime() + 30_000 })
  const { source, progress, answer, scope } = follow({ clock })
  await answer(0, { status: 'running', beginTime: BEGIN })
  void source.reload()
  await answer(1, { status: 'running', beginTime: BEGIN })
  vi.advanceTimersByTime(5000)
  // 35 s after the begin, less the offset of 20, gives 15. The second answer leaves the run
  // running, so no second interval is started.
  expect([progress.value, vi.getTimerCount()]).toEqual([15, 1])
  scope.stop()
  expect(vi.getTimerCount()).toBe(0)
})

test('the dial lights ticks and never puts one out', async () => {
  const dial = mount(CheckProgress)
  const lit = []
  // The order matters: 20 comes after 50 on the same dial and must leave its 16 ticks lit.
  for (const progress of [-5, 1, 4, 50, 20, 150]) {
    await dial.setProps({ progress })
    lit.push(dial.findAll('[fill="#ff9662"]').length)
  }
  expect(lit).toEqual([0, 1, 2, 16, 16, 31])
})
