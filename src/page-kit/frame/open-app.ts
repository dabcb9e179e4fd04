import { promiseTimeout } from '@vueuse/core'
import { ref } from 'vue'
import { settings } from '@/common/settings'
import { getWxConfig } from '@/network/http/mall-api/wechat-page'
import { browser, system } from '@/platform'
import { navigateTo, storage } from '@/runtime'

/** One for every open page's banner. */
export const isClosed = ref(!!storage.get('isShowOpenApp'))

export function handleClose() {
  isClosed.value = true
  storage.set('isShowOpenApp', true)
}

const marketIntent = (id: string, scheme: string, market: string) =>
  `intent://details?id=${id}#Intent;scheme=${scheme};package=${market};end`

const MARKET_INTENTS = {
  android: marketIntent(settings.androidPackage, 'yingyongbao', 'com.tencent.android.qqdownloader'),
  harmonyos: marketIntent(settings.harmonyPackage, 'appmarket', 'com.huawei.appmarket'),
}

export async function openApp() {
  if (system.info().osName !== 'harmonyos') return void navigateTo('/pages/download/index')
  // Which of these a HarmonyOS browser understands depends on its version.
  browser.visit(`appmarket://details?id=${settings.harmonyPackage}`)
  await promiseTimeout(500)
  browser.visit(MARKET_INTENTS.harmonyos)
  await promiseTimeout(300)
  browser.visit(settings.storePages.harmonyos)
}

/** For when WeChat has found no app to start. */
export async function downloadApp() {
  const { osName } = system.info()
  if (osName === 'other') return
  if (osName !== 'ios') await browser.offerToApps(MARKET_INTENTS[osName], 500)
  if (osName !== 'android' || browser.isInFront()) browser.visit(settings.storePages[osName])
}

let weChatAppId: Promise<string | undefined> | undefined

async function configureWeChat() {
  const { data } = await getWxConfig(location.href.replace(/#.*/s, ''))
  if (data) await browser.enableWeChatLaunch(data)
  return data?.appId
}

/** Resolves with the app's WeChat id once WeChat's own button can be used; elsewhere with nothing. */
export async function prepareWeChatLaunch() {
  if (!browser.isWeChat()) return
  return (weChatAppId ??= configureWeChat().catch(
    (error) => void console.warn('WeChat cannot start the app', error),
  ))
}
