import type { FeederHouse, SlaveFeeder } from '@/network/http/farm-api/feeder/hosts.types'
import { definePicker } from '@/page-kit'

/** The pen's label travels with the id, so a chosen feeder can be shown before its page of the list has loaded. */
export type ChosenFeeder = Pick<SlaveFeeder, 'id' | 'position'>

export interface FeederChoice {
  /** In the order of choosing. */
  chooseFieldList: ChosenFeeder[]
  /** None while no feeder is chosen. */
  house?: FeederHouse
}

/** It takes the choice so far as `data`. */
export const feederPicker = definePicker<FeederChoice>(
  '/feeder/pages/brith-manual-feeding/choose-field',
  'checkData',
)
