import { inPhoneShell } from './ability'
import { toDataUrl } from './blobs'

function downloadInBrowser(href: string, name: string) {
  Object.assign(document.createElement('a'), { href, download: name }).click()
}

export const downloads = {
  async saveToAlbum(dataUrl: string, name = 'halvessa.png'): Promise<void> {
    if (inPhoneShell()) await (await import('./shell-files')).saveToAlbum(dataUrl)
    else downloadInBrowser(dataUrl, name)
  },

  /** Shows a downloaded file in the phone's document viewer; a browser saves it. */
  async openDocument(file: File): Promise<void> {
    if (inPhoneShell()) await (await import('./shell-files')).openDocument(file)
    else downloadInBrowser(await toDataUrl(file), file.name)
  },
}
