import type { DeviceFamily } from '@/device-kit'

export const towerFamily: DeviceFamily = {
  noun: '料塔',
  codePrefix: 'tower_',
}
