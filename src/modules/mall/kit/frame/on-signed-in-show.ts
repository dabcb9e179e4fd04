import { onPageShow } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'

/** For a page that needs an account: loads at every show, or asks a guest to sign in. */
export function onSignedInShow(load: () => unknown) {
  const mall = useMallStore()
  onPageShow(() => (mall.isLogin ? load() : toLogin()))
}
