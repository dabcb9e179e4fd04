import { PigStatus, STATES_TO_CHECK, STATES_TO_MATE } from '@/common/farm-codes'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { sameId } from '@/common/values'
import type { PagePath } from '@/runtime'
import { SOW } from '../sexes'

export const DETAIL_PAGE = '/production/pages/workbench/breeding_pig/record_detail'
export const PIG_EDIT_PAGE = '/production/pages/workbench/breeding_pig/information_edit'
export const EVENT_EDIT_PAGE = '/production/pages/workbench/breeding_pig/production_information_edit'
export const CODE_PAGE = '/production/pages/workbench/breeding_pig/pigCode'
export const LEAVE_PAGE = '/production/pages/workbench/pig_leave/add'

/** The id may come from a sticker that anyone can print, and it ends up in request paths. */
export const plainId = (text = '') => (/^[\w-]+$/.test(text) ? text : undefined)

interface Step {
  text: string
  /** The codes of `pigStatus` in which a sow can take it. */
  states: number[]
  url: PagePath
  query(sow: PigBreeding): object
}

const STEPS: Step[] = [
  {
    text: '去配种',
    states: STATES_TO_MATE,
    url: '/production/pages/workbench/breeding_pig/breeding_page',
    query: (sow) => ({ noEditEar: true, selectVal: sow }),
  },
  {
    text: '去妊检',
    states: STATES_TO_CHECK,
    url: '/production/pages/workbench/pregnancy_check/check',
    query: (sow) => ({ item: sow }),
  },
  {
    text: '去分娩',
    states: [PigStatus.Pregnant],
    url: '/production/pages/workbench/delivery/delivery_page',
    query: (sow) => ({ item: { ...sow, pigBreedingId: sow.id } }),
  },
  {
    text: '去断奶',
    states: [PigStatus.Nursing],
    url: '/production/pages/workbench/weaning/weaning_page',
    query: (sow) => ({
      item: { ...sow, pigHouseName: sow.pigHouse, liveNum: sow.piggyNumber, pigPiggyDayAge: sow.piggyDayAge },
    }),
  },
]

/** The events that can be recorded next for a pig, besides its leaving. */
export const nextSteps = ({ type, pigStatus }: Pick<PigBreeding, 'type' | 'pigStatus'>) =>
  sameId(type, SOW) ? STEPS.filter(({ states }) => states.includes(Number(pigStatus))) : []
