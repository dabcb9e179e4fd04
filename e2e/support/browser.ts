import { findChromium } from '../../scripts/find-chromium.js'

export const launchOptions = { executablePath: findChromium(), args: ['--disable-gpu', '--disable-quic'] }

export const phoneContext = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
}
