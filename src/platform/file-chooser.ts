import { Capacitor } from '@capacitor/core'
import { openPopup, showToast } from '@/runtime'
import { permissions } from './permissions'

export type MediaSource = 'camera' | 'album'

/** What is still being chosen for. A browser may forget an input that nothing holds, and its files with it. */
const asking = new Set<HTMLInputElement>()

function openChooser(accept: string, count: number, source?: MediaSource): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: count > 1 })
  if (source === 'camera') input.setAttribute('capture', 'environment')
  asking.add(input)
  return new Promise((resolve) => {
    input.onchange = input.oncancel = () => {
      asking.delete(input)
      const files = [...(input.files ?? [])]
      // An album lets its user tick any number.
      if (files.length > count) showToast(`只取前${count}张，其余未添加`, { position: 'top' })
      resolve(files.slice(0, count))
    }
    input.click()
  })
}

let tidying: Promise<void> | undefined

/** Android keeps every photo that its camera has taken for the app. Those of an earlier start are needed no more. */
async function deleteOldPhotos() {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  await Filesystem.rmdir({ directory: Directory.External, path: 'Pictures', recursive: true })
}

/**
 * The web view's own chooser. Without a `source` the user may take either. Resolves with none on a cancel; but older
 * engines do not tell of one, and then this never resolves. So keep the choosing out of `useAction`.
 */
export async function chooseFiles(accept: string, count: number, source?: MediaSource): Promise<File[]> {
  if (Capacitor.getPlatform() !== 'android') return openChooser(accept, count, source)
  // The Android shell opens the camera or the album, but never offers both.
  const picked = source ?? (await openPopup((await import('./SourceSheet.vue')).default))
  if (picked !== 'camera') return picked ? openChooser(accept, count, picked) : []
  // This fails when there are none.
  await (tidying ??= deleteOldPhotos().catch(() => {}))
  const files = await openChooser(accept, count, picked)
  // The shell does not say that the user has refused it the camera.
  if (!files.length && (await permissions.state('camera')) !== 'granted')
    showToast('无法打开相机，请检查相机权限')
  return files
}
