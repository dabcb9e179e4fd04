// What `downloads` does with files in the phone shell. It is loaded on first use.
import { Media } from '@capacitor-community/media'
import { Capacitor } from '@capacitor/core'
import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { settings } from '@/common/settings'
import { toBase64 } from './blobs'

/** Android wants an album named, and needs no permission for one of the app's own. */
async function ownAlbum(): Promise<string | undefined> {
  if (Capacitor.getPlatform() !== 'android') return
  const name = settings.appName
  // This rejects whenever the album is there already.
  await Media.createAlbum({ name }).catch(() => {})
  return `${(await Media.getAlbumsPath()).path}/${name}`
}

export async function saveToAlbum(dataUrl: string): Promise<void> {
  await Media.savePhoto({ path: dataUrl, albumIdentifier: await ownAlbum() })
}

export async function openDocument(file: File): Promise<void> {
  // The name is the server's, and must not lead out of the folder.
  const name = file.name.replace(/[\\/:*?"<>|#%]|^\.+/g, '_')
  const { uri } = await Filesystem.writeFile({
    directory: Directory.Cache,
    path: `documents/${name}`,
    data: await toBase64(file),
    recursive: true,
  })
  await FileViewer.openDocumentFromLocalPath({ path: uri }).catch((cause) => {
    const isWithoutApp = cause?.code === 'OS-PLUG-FLVW-0010'
    throw new Error(isWithoutApp ? '手机上没有可以打开它的应用，请先安装' : '无法打开此文件', { cause })
  })
}
