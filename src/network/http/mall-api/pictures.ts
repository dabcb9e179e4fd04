import { mallRequest } from '../mall-client'

/** Where the mall files an upload. */
export interface UploadFolder {
  model: 'product' | 'user' | 'order'
  pid: number
}

function uploadForm(file: File, { model, pid }: UploadFolder) {
  const form = new FormData()
  form.set('multipart', file)
  form.set('model', model)
  form.set('pid', String(pid))
  return form
}

export const postImage = (file: File, folder: UploadFolder) =>
  mallRequest.upload<{ url: string }>('upload/image', uploadForm(file, folder))
/** The path and the answer are assumed by analogy with pictures: no real mall has confirmed them. */
export const postVideo = (file: File, folder: UploadFolder) =>
  mallRequest.upload<{ url: string }>('upload/file', uploadForm(file, folder))

/** Answers the picture as inline data, which a canvas may draw wherever it came from. */
export const qrcodeUrlToBase64 = (body: { url: string }) =>
  mallRequest.readingPost<{ code: string }>('qrcode/url/to/base64', body)

/** `code` is the picture as a data address. */
export const getQrCodePicture = (text: string, size: number) =>
  mallRequest.readingPost<{ code: string }>('qrcode/str/to/base64', {
    height: String(size),
    text,
    width: String(size),
  })
