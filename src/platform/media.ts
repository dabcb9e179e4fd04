import { showToast, withWaiting } from '@/runtime'
import { applyPower } from './apply-power'
import { chooseFiles, type MediaSource } from './file-chooser'

/** In pixels. The small print of a page stays legible, and so does a long screenshot. */
const LARGEST_PICTURE = 2560 * 1920

/** A camera's own picture takes minutes to send where reception is weak. */
async function shrink(file: File): Promise<File> {
  if (file.type !== 'image/jpeg') return file
  const picture = Object.assign(new Image(), { src: URL.createObjectURL(file) })
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  const scale = Math.sqrt(LARGEST_PICTURE / (picture.naturalWidth * picture.naturalHeight))
  if (scale >= 1) return file
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth * scale
  canvas.height = picture.naturalHeight * scale
  const context = canvas.getContext('2d')!
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  const smaller = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8))
  return smaller && smaller.size < file.size ? new File([smaller], file.name, smaller) : file
}

export const media = {
  /** Resolves with none when the user cancels. A large photo comes smaller, and without its place and time. */
  async chooseImages(count: number, source?: MediaSource): Promise<File[]> {
    const files = await chooseFiles('image/*', count, source)
    return withWaiting('图片处理中', async () => {
      // One by one, since each takes some 70 MB while it is drawn. What cannot be drawn stays as it is.
      for (const [index, file] of files.entries()) files[index] = await shrink(file).catch(() => file)
      return files
    })
  },

  /** Resolves with nothing when the user cancels. The phone's camera decides how long a recording may be. */
  chooseVideo: async (source?: MediaSource): Promise<File | undefined> =>
    (await chooseFiles('video/*', 1, source))[0],
}

export interface ChosenImage {
  /** "file" and the picture's position among those chosen: the field it is uploaded under. */
  name: string
  file: File
}

export interface ImageChoice {
  count?: number
  /** Both are offered unless one is named. */
  source?: MediaSource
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
