import { ref } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { FeedFormFile } from '@/network/http/farm-api/feed-orders.types'
import { pickOne, uploadOrAsk } from '@/page-kit'
import { applyPower, media } from '@/platform'
import { showError, showToast } from '@/runtime'

const LARGEST_VIDEO_BYTES = 10 * 1024 * 1024

export const isPicture = ({ suffix }: FeedFormFile) => ['jpg', 'png', 'jpeg'].includes(suffix ?? '')
export const isVideo = ({ suffix }: FeedFormFile) => suffix === 'mp4'

/** Opens the video at its first picture. Before it is played, it would show its poster, and on an iPhone nothing. */
export const firstFrame = (address: string) => `${address}#t=0.001`

/** Even the camera alone is asked for under the consent that covers the album too. */
export const choosePictures = async (count: number, source?: 'camera'): Promise<File[]> =>
  (await applyPower('cameraAndAlbum')) ? media.chooseImages(count, source) : []

async function chooseVideo(): Promise<File[]> {
  const video = (await applyPower('cameraAndAlbum')) && (await media.chooseVideo())
  if (!video) return []
  if (video.size <= LARGEST_VIDEO_BYTES) return [video]
  showToast('上传的文件过大，请选择小于10MB的视频')
  return []
}

/** Up to `count` pictures, or one video. */
export async function choosePicturesOrVideo(count: number): Promise<File[]> {
  const kind = await pickOne({ list: ['选择图片', '选择视频（小于10MB，约5秒）'], label: (text) => text })
  if (!kind) return []
  return kind === '选择图片' ? choosePictures(count) : chooseVideo()
}

export type Uploads = ReturnType<typeof useUploads>

/** The uploads of one form. It takes no second choice while they run, so no list can pass its limit. */
export function useUploads() {
  /** The name of the list that is being added to. */
  const runningFor = ref<string>()

  /** Says so when it is true: what is sent now would lack a file. */
  function isStillRunning(): boolean {
    if (runningFor.value) showToast('附件上传中，请稍候')
    return !!runningFor.value
  }

  async function add(list: string, choose: () => Promise<File[]>, onStored: (file: FeedFormFile) => void) {
    if (isStillRunning()) return
    const files = await choose().catch(showError)
    if (!files?.length || isStillRunning()) return
    runningFor.value = list
    await uploadOrAsk(files, farmApi.uploadFileObs, ([file]) => file && onStored(file), null)
    runningFor.value = undefined
  }

  return {
    add,
    isRunning: () => !!runningFor.value,
    isRunningFor: (list: string) => runningFor.value === list,
    isStillRunning,
  }
}
