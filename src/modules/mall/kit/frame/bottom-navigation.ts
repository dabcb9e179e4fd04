import { shallowRef } from 'vue'
import { getBottomNavigation, type NavigationEntry } from '@/network/http/mall-api/pages'
import { tabBarShown } from '@/runtime'

/** Shared by the tab pages, so that the bar stands still while the user changes between them. */
export const mallNavigation = shallowRef<NavigationEntry[]>([])

export async function loadMallNavigation() {
  const answer = await getBottomNavigation().catch(() => undefined)
  if (!answer) return
  const { isCustom, bottomNavigationList } = answer.data ?? {}
  mallNavigation.value = Number(isCustom) === 1 ? (bottomNavigationList ?? []) : []
  // A bar without entries would leave no way off the page.
  tabBarShown.value = !mallNavigation.value.length
}
