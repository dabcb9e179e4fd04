import { onBackPress, switchTab } from '@/runtime'
import { MALL_PAGES } from '../kit'

/** For a page beneath which may lie the pages of a purchase or a form that is over. */
export function backToUserCentre() {
  onBackPress(() => {
    void switchTab(MALL_PAGES.userCentre)
    return true
  })
}
