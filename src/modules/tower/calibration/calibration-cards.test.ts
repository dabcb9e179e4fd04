import { expect, test } from 'vitest'
import type { Run } from '@/device-kit'
import { calibrationCards } from './calibration-cards'

const calibrated: Run = {
  init: 1,
  status: 'completed',
  initDate: '3月',
  initVolume: 24,
  initSuccessId: 5,
  lastInitId: 5,
}
const failed: Run = { status: 'exception', lastInitId: 6, completedTime: '4月', remark: '有余料' }
const IN_FORCE = '模板点云#5 已校准|3月|24'

/** Each card as the values of its rows. */
const values = (run: Run) =>
  calibrationCards(run).map((rows) =>
    rows.map(({ cloud, text }) => `${cloud ? `${cloud.text}#${cloud.logId} ` : ''}${text ?? '--'}`).join('|'),
  )

test.each<[string, Run, string[]]>([
  ['never tried', { init: 0, isFirstInit: true, status: 'nothing' }, ['--']],
  ['offline', { ...calibrated, network: '离线' }, ['--']],
  ['first run under way', { init: 0, isFirstInit: true, status: 'running', lastInitId: 6 }, ['--|--|--']],
  ['calibrated', calibrated, [IN_FORCE]],
  ['calibrated, trying again', { ...calibrated, ...failed, status: 'running' }, [IN_FORCE, '--|--|--']],
  ['calibrated, then failed', { ...calibrated, ...failed }, [IN_FORCE, '点云查看#6 失败|4月|有余料']],
  ['never succeeded', { init: 0, ...failed }, ['点云查看#6 失败|4月|有余料', '失败|4月|有余料']],
])('%s', (_name, run, cards) => expect(values(run)).toEqual(cards))
