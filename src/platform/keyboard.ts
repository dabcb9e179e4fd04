import { Capacitor } from '@capacitor/core'

export const keyboard = {
  /** The bar with "完成" that iOS puts above its keyboard. Other systems have none. Never rejects. */
  async showBar(isVisible: boolean): Promise<void> {
    if (Capacitor.getPlatform() !== 'ios') return
    await import('@capacitor/keyboard')
      .then(({ Keyboard }) => Keyboard.setAccessoryBarVisible({ isVisible }))
      .catch(console.warn)
  },
}
