import { openPopup, readToOpen, showToast } from '@/runtime'

/** Shows pictures full screen, with swiping and pinch zoom. */
export async function previewImage(images: readonly string[], start = 0) {
  const viewer = await readToOpen(import('./PopupImages.vue')).catch(() => showToast('网络异常'))
  if (viewer) await openPopup(viewer.default, { images: [...images], start })
}
