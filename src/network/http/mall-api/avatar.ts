import { mallRequest } from '../mall-client'

/** Unlike the shop's own pictures, an avatar names its folder in the query. */
export function uploadAvatar(file: File) {
  const form = new FormData()
  form.set('multipart', file)
  return mallRequest.upload<{ url: string }>('upload/image?model=maintain&pid=0', form)
}
