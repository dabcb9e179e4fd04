import { showConfirm, showError, showToast, withWaiting } from '@/runtime'
import { downloads } from './downloads'
import { permissions } from './permissions'

/** What the media plugin's rejection bears when the user has refused the album. */
const ACCESS_DENIED = 'accessDenied'

/** Saves a data URL to the phone's album and tells the user how it went. Never rejects. */
export async function savePicture(
  picture: string | Promise<string>,
  name: string,
  failure = '保存失败，请重试',
): Promise<void> {
  try {
    await withWaiting('保存中...', async () => downloads.saveToAlbum(await picture, name))
    showToast('保存成功', { icon: 'success' })
  } catch (error) {
    console.warn(error)
    if ((error as { code?: unknown }).code !== ACCESS_DENIED) showToast(failure)
    else if (await showConfirm('提示', '需要相册权限才能保存图片，请前往设置开启', { confirmText: '去设置' }))
      await permissions.openSettings().catch(showError)
  }
}
