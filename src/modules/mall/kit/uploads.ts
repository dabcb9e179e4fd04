import { errorText } from '@/common/values'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { postImage, postVideo, type UploadFolder } from '@/network/http/mall-api/pictures'
import { isMallRefusal, type MallAnswer } from '@/network/http/mall-client'
import { uploadOrAsk } from '@/page-kit'
import { applyPower, chooseImageWithPermission, media, type ChosenImage } from '@/platform'
import { showToast } from '@/runtime'

export interface UploadOptions extends UploadFolder {
  count?: number
  /** The media types accepted; any picture without them. */
  types?: readonly string[]
}

const resultOf = (posted: Promise<MallAnswer<{ url: string }>>): Promise<FarmResult<string[]>> =>
  posted.then(
    ({ data }) => success(data?.url ? [data.url] : []),
    (error) => failure(errorText(error), { refusal: isMallRefusal(error) ? error.code : undefined }),
  )

/** Lets the user choose pictures and uploads them. Resolves with the addresses of those that arrived. */
export async function uploadImage({ count = 1, types, ...folder }: UploadOptions) {
  const chosen = await chooseImageWithPermission({ count })
  const accepted = chosen.filter(({ file }) => !types || types.includes(file.type))
  if (accepted.length < chosen.length) showToast('不支持该图片格式')
  const addresses: string[] = []
  const upload = ({ file }: ChosenImage) => resultOf(postImage(file, folder))
  await uploadOrAsk(accepted, upload, (stored) => addresses.push(...stored), '图片上传中')
  return addresses
}

/** Lets the user choose a video and uploads it. `fils` is its address; there is nothing unless it arrived. */
export async function uploadVideo(folder: UploadFolder): Promise<{ fils: string } | undefined> {
  const file = (await applyPower('cameraAndAlbum')) && (await media.chooseVideo())
  if (!file) return
  let fils = ''
  await uploadOrAsk(
    [file],
    () => resultOf(postVideo(file, folder)),
    ([address = '']) => (fils = address),
    '视频上传中',
  )
  return fils ? { fils } : undefined
}
