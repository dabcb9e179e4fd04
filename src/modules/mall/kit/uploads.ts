import { postImage, postVideo, type UploadFolder } from '@/network/http/mall-api/pictures'
import { submit } from '@/page-kit'
import { applyPower, chooseImageWithPermission, media } from '@/platform'
import { showError, showToast, withWaiting } from '@/runtime'

export interface UploadOptions extends UploadFolder {
  count?: number
  /** The media types accepted; any picture without them. */
  types?: readonly string[]
}

/** Lets the user choose pictures and uploads them. Resolves with the addresses of those that arrived. */
export async function uploadImage({ count = 1, types, ...folder }: UploadOptions) {
  const chosen = await chooseImageWithPermission({ count })
  const accepted = chosen.filter(({ file }) => !types || types.includes(file.type))
  if (accepted.length < chosen.length) showToast('不支持该图片格式')
  const upload = () => Promise.all(accepted.map(({ file }) => postImage(file, folder).catch(showError)))
  const answers = await withWaiting('图片上传中', upload)
  return answers.flatMap((answer) => answer?.data?.url || [])
}

/** Lets the user choose a video and uploads it. `fils` is its address; there is nothing unless it arrived. */
export async function uploadVideo(folder: UploadFolder): Promise<{ fils: string } | undefined> {
  const file = (await applyPower('cameraAndAlbum')) && (await media.chooseVideo())
  if (!file) return
  const answer = await submit(() => postVideo(file, folder), '视频上传中')
  if (answer?.data?.url) return { fils: answer.data.url }
  if (answer) showToast('上传失败')
}
