import type { CapacitorConfig } from '@capacitor/cli'

export default {
  appId: process.env.APP_ID ?? 'com.halvessa.app',
  appName: 'Halvessa',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  ios: { contentInset: 'never', scrollEnabled: false },
  android: { adjustMarginsForEdgeToEdge: 'auto' },
} satisfies CapacitorConfig
