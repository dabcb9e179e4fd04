import { ref } from 'vue'

/** The app's width in px: the window's on a phone, a phone's on a desktop. */
export const appWidth = () => document.getElementById('app')?.clientWidth || innerWidth

/** A CSS length in the mall's unit, 750 to the app's width. Style sheets can write `24rpx` as it is. */
export const rpx = (length: number | string) => `calc(${Number(length) || 0} * var(--rpx))`

/** Whether the tab bar is drawn under the tab pages. The mall hides it where it draws its own footer. */
export const tabBarShown = ref(true)
