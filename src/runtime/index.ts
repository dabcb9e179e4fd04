export {
  COMPLETE_ACCOUNT_PAGE,
  formatAddress,
  HOME_PAGE,
  LAUNCH_PAGE,
  parseAddress,
  SIGN_IN_PAGE,
} from './address'
export type { Link, Query, QueryInput } from './address'
export { keepAwake, keepPageAwake } from './awake'
export { vDeliberate } from './deliberate'
export {
  dismissDialogs,
  readToOpen,
  readUnasked,
  showConfirm,
  showError,
  showNotice,
  showToast,
  withLoading,
  withWaiting,
  type About,
} from './dialogs'
export {
  answerLost,
  appHidden,
  appShown,
  defineEvent,
  refreshList,
  writeRefused,
  type PageEvent,
} from './events'
export { createHook, untilScopeEnds } from './hook'
export { appWidth, rpx, tabBarShown } from './layout'
export {
  backIntercepted,
  navigateBack,
  navigateBackTo,
  navigateTo,
  openAddress,
  redirectTo,
  reLaunch,
  requestBack,
  switchTab,
} from './navigation'
export {
  currentPages,
  isHeldBack,
  onBackPress,
  onHandOver,
  onPageHide,
  onPageReturn,
  onPageScroll,
  onPageShow,
  onPullDownRefresh,
  onReachBottom,
  usePage,
  useTimers,
} from './page'
export type { PagePath } from './page-paths'
export { openPopup } from './popups'
export { default as RecordName } from './RecordName.vue'
export { explainRestart, restartApp } from './restart'
export { collectRoutes, defineRoutes, findRoute } from './route-table'
export { default as ScrollArea } from './ScrollArea.vue'
export { lastingStorage, storage } from './storage'
export { endPress } from './taps'
export { keepWatch, whileWatched } from './watched'
