import { showToast } from '@/runtime'
import { bridge, inPhoneShell } from './ability'
import { applyPower } from './apply-power'

type PictureSource = 'camera' | 'album'

const plugin = bridge<{
  saveToAlbum(options: { dataUrl: string }): Promise<void>
  openDocument(options: { dataUrl: string; name: string }): Promise<void>
}>('HalvessaFiles')

/** The web view's own chooser, which on a phone offers the camera and the album. */
function chooseFiles(accept: string, count: number, cameraOnly: boolean): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: count > 1 })
  if (cameraOnly) input.capture = 'environment'
  return new Promise((resolve) => {
    input.onchange = input.oncancel = () => resolve([...(input.files ?? [])].slice(0, count))
    input.click()
  })
}

function toDataUrl(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })
}

function downloadInBrowser(href: string, name: string) {
  Object.assign(document.createElement('a'), { href, download: name }).click()
}

export const media = {
  /** Resolves with none when the user cancels. */
  chooseImages: (count: number, source?: PictureSource): Promise<File[]> =>
    chooseFiles('image/*', count, source === 'camera'),

  /** Resolves with nothing when the user cancels. The phone's camera decides how long a recording may be. */
  chooseVideo: async (source?: PictureSource): Promise<File | undefined> =>
    (await chooseFiles('video/*', 1, source === 'camera'))[0],

  async saveToAlbum(dataUrl: string, name = 'halvessa.png'): Promise<void> {
    if (inPhoneShell()) await plugin().saveToAlbum({ dataUrl })
    else downloadInBrowser(dataUrl, name)
  },

  /** Shows a downloaded file in the phone's document viewer; a browser saves it. */
  async openDocument(file: File): Promise<void> {
    const dataUrl = await toDataUrl(file)
    if (inPhoneShell()) await plugin().openDocument({ dataUrl, name: file.name })
    else downloadInBrowser(dataUrl, file.name)
  },
}

export interface ChosenImage {
  /** "file" and the picture's position among those chosen: the field it is uploaded under. */
  name: string
  file: File
}

export interface ImageChoice {
  count?: number
  /** Both are offered unless one is named. */
  source?: PictureSource
  /** The largest file accepted, in megabytes. */
  size?: number
}

/** Resolves with the accepted pictures: none when the permission is refused or the user cancels. */
export async function chooseImageWithPermission({
  count = 1,
  source,
  size = Infinity,
}: ImageChoice = {}): Promise<ChosenImage[]> {
  if (!(await applyPower(source ?? 'cameraAndAlbum'))) return []
  const files = await media.chooseImages(count, source)
  const fits = (file: File) => file.size <= size * 1024 * 1024
  const refused = files.flatMap((file, index) => (fits(file) ? [] : [index + 1]))
  if (refused.length) showToast(`第${refused.join(',')}张图片超出${size}MB限制`)
  return files.map((file, index) => ({ name: `file${index}`, file })).filter(({ file }) => fits(file))
}
