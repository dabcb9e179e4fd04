import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'

export interface NavigationEntry {
  name: string
  link: string
  /** Its pictures: on its own page, and on any other. */
  checked?: string
  unchecked?: string
}

export interface BottomNavigation {
  /** 1 when the mall draws these entries in place of the tab bar. */
  isCustom?: Id
  bottomNavigationList?: NavigationEntry[] | null
}

export const getBottomNavigation = () => mallRequest.get<BottomNavigation>('index/get/bottom/navigation')
/** Page 0 is the mall's home. */
export const getDiyPage = (id: Id) => mallRequest.get(apiPath`pagediy/info/${id}`)
export const getShareConfig = () => mallRequest.get('share')
