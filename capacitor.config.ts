import type { CapacitorConfig } from '@capacitor/cli'
import { browserslist } from './package.json'

const oldestChromium = Number(/chrome >= (\d+)/.exec(browserslist.join())?.[1])

export default {
  appId: process.env.APP_ID ?? 'com.halvessa.app',
  appName: 'Halvessa',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  ios: { contentInset: 'never', scrollEnabled: false },
  android: { adjustMarginsForEdgeToEdge: 'auto', minWebViewVersion: oldestChromium },
  server: { errorPath: 'outdated.html' },
} satisfies CapacitorConfig
