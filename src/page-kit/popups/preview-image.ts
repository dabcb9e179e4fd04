import { openPopup } from '@/runtime'
import PopupImages from './PopupImages.vue'

/** Shows pictures full screen, with swiping and pinch zoom. */
export const previewImage = (images: readonly string[], start = 0) =>
  openPopup<void>(PopupImages, { images, start })
