import { existsSync, readFileSync } from 'node:fs'
import type { CapacitorConfig } from '@capacitor/cli'

const UPDATE_KEY = 'update-key.pem'

export default {
  appId: 'com.halvessa.app',
  appName: 'Halvessa',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  ios: { contentInset: 'never', scrollEnabled: false },
  android: { adjustMarginsForEdgeToEdge: 'auto' },
  // A debug build would write every request to the phone's log, passwords and tokens included.
  loggingBehavior: 'none',
  plugins: {
    LiveUpdate: {
      // Given no key, the plugin would take any package. Under one that is no key it takes none.
      publicKey: existsSync(UPDATE_KEY) ? readFileSync(UPDATE_KEY, 'utf8') : 'none',
      readyTimeout: 30_000,
      autoDeleteBundles: true,
    },
  },
} satisfies CapacitorConfig
