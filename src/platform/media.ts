import { showToast } from '@/runtime'
import { applyPower } from './apply-power'
import { chooseFiles, type MediaSource } from './file-chooser'

export const media = {
  /** Resolves with none when the user cancels. */
  chooseImages: (count: number, source?: MediaSource): Promise<File[]> =>
    chooseFiles('image/*', count, source),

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
