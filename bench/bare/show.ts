import { createApp } from 'vue'
import BarePage from './BarePage.vue'

export interface BareList {
  cards: 'matings' | 'towers'
  /** The request that the app sent for its rows. */
  request: { url: string; method: string; headers: Record<string, string>; body?: string }
  /** As many cards as the app's first screen shows. */
  count: number
}

/** Puts the bare page in the app's place. Returns the function that takes it away. */
export function showBarePage(list: BareList) {
  const [app, host] = [document.getElementById('app')!, document.createElement('div')]
  const bare = createApp(BarePage, { list })
  app.style.contentVisibility = 'hidden'
  bare.mount(document.body.appendChild(host))
  return () => {
    bare.unmount()
    host.remove()
    app.style.contentVisibility = ''
  }
}
