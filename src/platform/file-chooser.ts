import { Capacitor } from '@capacitor/core'
import { openPopup } from '@/runtime'

export type MediaSource = 'camera' | 'album'

function openChooser(accept: string, count: number, source?: MediaSource): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: count > 1 })
  if (source === 'camera') input.setAttribute('capture', 'environment')
  return new Promise((resolve) => {
    const finish = () => {
      removeEventListener('pointerdown', finish, true)
      resolve([...(input.files ?? [])].slice(0, count))
    }
    input.onchange = input.oncancel = finish
    // Older engines do not tell of a cancelled choice. A touch on the page shows that the chooser has gone.
    addEventListener('pointerdown', finish, true)
    input.click()
  })
}

/** The web view's own chooser. Without a `source` the user may take either. Resolves with none on a cancel. */
export async function chooseFiles(accept: string, count: number, source?: MediaSource): Promise<File[]> {
  // The Android shell opens the camera or the album, but never offers both.
  if (source || Capacitor.getPlatform() !== 'android') return openChooser(accept, count, source)
  const picked = await openPopup((await import('./SourceSheet.vue')).default)
  return picked ? openChooser(accept, count, picked) : []
}
