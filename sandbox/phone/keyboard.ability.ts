/*
 * Only records whether the app wants the keyboard bar shown.
 */
import { keyboard } from '@/platform'
import { record, simulate } from './phone'

export default function simulateKeyboard() {
  simulate(keyboard, { showBar: async (isVisible) => record('keyboardBar', isVisible) })
}
