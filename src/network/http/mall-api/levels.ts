import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging, MonthGroup } from './types'

export interface UserLevel {
  avatar?: string
  nickname?: string
  icon?: string
  userLevelName?: string
  /** The level card's picture, and the colour of the texts on it. */
  backImage?: string
  backColor?: string
  experience: number
  /** What the next level takes; not above 0 at the highest. */
  upExperience: number
  nextLevelName?: string
  todayExp?: number
  todaySign?: boolean
  isOpenCommunity?: boolean
  /** The notes that have earned experience, the most that can, and what each earns. */
  noteNum?: number
  noteMaxNum?: number
  noteExp?: number
}

export interface ExperienceEntry {
  title: string
  createTime: string
  experience: number
}

export const getUserLevel = () => mallRequest.get<UserLevel>('user/center/my/exp')
/** Answers HTML. */
export const getLevelRules = () => mallRequest.get<string>('agreement/user/level/rule')
export const getExperienceRecord = (query: MallPaging & { type: string }) =>
  mallRequest.get<MallPage<MonthGroup<ExperienceEntry>>>('user/center/my/exp/record/list', query)
