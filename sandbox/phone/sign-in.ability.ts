/*
 * Answers WeChat and Apple sign-in from the settings, with fixed identities unless a test sets
 * `appleIdentity`.
 */
import { signInProviders } from '@/platform'
import { setting, simulate } from './phone'

export default function simulateSignInProviders() {
  simulate(signInProviders, {
    async weChat() {
      const outcome = setting<'agrees' | 'cancels' | 'missing'>('weChat', 'agrees')
      // "missing" throws with code -8, and any other value except "agrees" with -2.
      if (outcome !== 'agrees')
        throw Object.assign(new Error(outcome), { code: outcome === 'missing' ? -8 : -2 })
      return { openid: 'simulated-open-id', unionid: 'simulated-union-id' }
    },
    async apple() {
      // Any value but "agrees" counts as a cancelled sign-in.
      if (setting('apple', 'agrees') !== 'agrees') throw new Error('The user cancelled')
      const identityToken = setting('appleIdentity', 'simulated-apple-identity')
      return { identityToken, openId: 'simulated-apple-user' }
    },
  })
}
