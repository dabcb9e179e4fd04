import { computed, watchEffect } from 'vue'
import { usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'

/** Each theme's main colour, and the lighter one that its gradients start from. */
const THEMES: Record<string, readonly [main: string, light: string] | undefined> = {
  theme1: ['#e93323', '#ff6a45'],
  theme2: ['#FE5C2D', '#ff8b3d'],
  theme3: ['#42CA4D', '#6fd957'],
  theme4: ['#1DB0FC', '#4ccbf7'],
  theme5: ['#FF448F', '#ff74a6'],
}

function accentTokens(theme: string): Record<string, string> {
  const [main, light] = THEMES[theme] ?? []
  if (!main) return accentTokens('theme2')
  return {
    '--color-accent': main,
    '--color-accent-text': main,
    '--color-accent-soft': `${main}17`,
    '--gradient-accent': `linear-gradient(135deg, ${light}, ${main})`,
  }
}

/** As an element's `style`, turns everything in it the red that group buying and points goods keep in any theme. */
export const ACTIVITY_RED = accentTokens('theme1')

/** While the page is in front the app's accent is the mall's, so its popups, dialogs and tab bar follow too. */
export function useMallTheme() {
  const { isTop } = usePage()
  const mall = useMallStore()
  const tokens = computed(() => Object.entries(accentTokens(mall.globalData.theme)))

  watchEffect((onCleanup) => {
    if (!isTop.value) return
    const sheet = document.createElement('style')
    sheet.textContent = `html:root:root{${tokens.value.map((token) => token.join(':')).join(';')}}`
    document.head.append(sheet)
    onCleanup(() => sheet.remove())
  })
}
