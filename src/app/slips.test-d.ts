// Slips that the type check must refuse. Nothing runs this file: a line that is no longer an error fails the check.
import { may } from '@/device-kit'
import { definePicker } from '@/page-kit'
import PopupImages from '@/page-kit/popups/PopupImages.vue'
import PopupSelect from '@/page-kit/popups/PopupSelect.vue'
import { defineRoutes, navigateTo, openPopup } from '@/runtime'
import { useUserStore } from '@/store/user'

// @ts-expect-error a misspelt link
void navigateTo('/pages/login/forgetpws')
// @ts-expect-error text from outside goes through `openAddress`
void navigateTo(location.hash)
// @ts-expect-error a misspelt picker page
definePicker('/production/pages/workbench/breeding_pig/colunm', 'pen')

// @ts-expect-error a misspelt permission code
useUserStore().hasPermission('produce_pz_wiat')
// @ts-expect-error a misspelt code of a device family
may({ codePrefix: 'tower_' }, 'calibarte')

// @ts-expect-error a misspelt popup prop
void openPopup(PopupImages, { images: [], start: 0, strat: 1 })
// @ts-expect-error a popup without the props that it needs
void openPopup(PopupImages)
// @ts-expect-error an answer of another type than the popup's
void (openPopup(PopupSelect<number>, { list: [1], label: String }) satisfies Promise<string | undefined>)

const page = () => import('@/page-kit/display/QrCode.vue')
defineRoutes([
  { path: 'sound', page, props: { text: '' } },
  // @ts-expect-error a misspelt route prop
  { path: 'misspelt', page, props: { text: '', txet: '' } },
  // @ts-expect-error a route without the props that its page needs
  { path: 'missing', page },
])
defineRoutes([
  // @ts-expect-error a prop for a page that takes none
  { path: 'needless', page: () => import('./AppRoot.vue'), props: { txet: '' } },
])
