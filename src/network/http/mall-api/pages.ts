import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Block } from './blocks.types'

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

/** A page designed on the mall's back end. */
export interface DiyPage {
  id?: Id
  title?: string
  titleColor?: string
  titleBgColor?: string
  /** Its blocks, in the order of their keys. */
  value?: Record<string, Block | null> | null
  /** 1 when the page lies on `colorPicker`. */
  isBgColor?: number
  colorPicker?: string
  /** 1 when the page lies on `bgPic`, which by `bgTabVal` 1 repeats downwards and by 2 covers it. */
  isBgPic?: number
  bgPic?: string
  bgTabVal?: number
}

export interface IndexInfo {
  logoUrl?: string
  /** The platform's chat. */
  yzfUrl?: string
  consumerHotline?: string
  consumerH5Url?: string
  consumerType?: string
}

export const getIndexInfo = () => mallRequest.get<IndexInfo>('index/info')
export const getBottomNavigation = () => mallRequest.get<BottomNavigation>('index/get/bottom/navigation')
/** Page 0 is the mall's home. */
export const getDiyPage = (id: Id) => mallRequest.get<DiyPage>(apiPath`pagediy/info/${id}`)
/** Page 0 is the shop's home. */
export const getShopDiyPage = (merId: Id, id: Id) =>
  mallRequest.get<DiyPage>(apiPath`merchant/page/diy/info/${merId}/${id}`)
/** @public One of the mall's operations that no page calls. */
export const getShareConfig = () => mallRequest.get('share')
