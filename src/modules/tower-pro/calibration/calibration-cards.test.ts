import { expect, test } from 'vitest'
import type { Run } from '@/device-kit'
import { calibrationCards } from './calibration-cards'

const times = { initDate: 'then', completedTime: 'lately', remark: 'dust' }
const calibrated = {
  ...times,
  init: 1,
  initVolume: 24,
  status: 'completed',
  lastInitId: 7,
  initSuccessId: '7',
}
const IN_FORCE = '已校准 then 24'

test.each<[string, Run, string[]]>([
  ['calibrated', calibrated, [IN_FORCE]],
  ['offline', { ...calibrated, network: '离线' }, ['--']],
  ['a later failure', { ...calibrated, status: 'invalid', lastInitId: 8 }, [IN_FORCE, '失败 lately dust']],
  ['calibrating again', { ...calibrated, status: 'running' }, [IN_FORCE, '-- -- --']],
  ['never calibrated', { ...times, init: 0, isFirstInit: true, status: 'invalid', lastInitId: 8 }, ['--']],
  ['only failures', { ...times, init: 0, status: 'invalid', lastInitId: 8 }, ['失败 lately dust']],
])('%s', (_name, run, texts) => {
  expect(calibrationCards(run).map((rows) => rows.map(({ text }) => text ?? '--').join(' '))).toEqual(texts)
})
