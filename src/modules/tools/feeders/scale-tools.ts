// The two things that are done to a feeder's scale: checking its weighing, and setting its tare.
import { PALETTE } from '@/common/palette'
import { farmApi } from '@/network/http/farm-api'
import type { ScaleFeeder } from '@/network/http/farm-api/factory/factory.types'
import { definePicker } from '@/page-kit'

export const SCALE_TOOLS = {
  weight: {
    title: '校重',
    stateEnum: ['未校重', '校重中', '校重失败', '校重成功'],
    picker: definePicker<ScaleFeeder[]>('/tools/pages/feeder/check-weight/feeder-list', 'feederList'),
    list: farmApi.getFeederCheckWeightList,
    start: farmApi.saveFeederCheckWeight,
  },
  tare: {
    title: '去皮',
    stateEnum: ['未去皮', '去皮中', '去皮失败', '去皮成功'],
    picker: definePicker<ScaleFeeder[]>('/tools/pages/feeder/remove-peel/feeder-list', 'feederList'),
    list: farmApi.getFeederRemovePeelList,
    start: farmApi.saveFeederRemovePeel,
  },
}

export type ScaleToolName = keyof typeof SCALE_TOOLS

export const stateColorEnum = [PALETTE.sky, PALETTE.tangerine, PALETTE.scarlet, PALETTE.teal]

export const isBusy = ({ checkWeight }: ScaleFeeder) => Number(checkWeight) === 1
