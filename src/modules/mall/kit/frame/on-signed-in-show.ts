import { onMounted, watch } from 'vue'
import { onPageShow } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'

/** For a page that needs an account: loads at every show, or asks a guest to sign in. */
export function onSignedInShow(load: () => unknown) {
  const mall = useMallStore()
  onPageShow(() => (mall.isLogin ? load() : toLogin()))
}

/** As `onSignedInShow`, but only when the page opens, or when the user signs in while it is open. */
export function onSignedIn(load: () => unknown = () => {}) {
  const mall = useMallStore()
  watch(
    () => mall.isLogin,
    (isLogin) => isLogin && load(),
    { immediate: true },
  )
  onMounted(() => mall.isLogin || toLogin())
}
