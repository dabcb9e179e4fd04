import { settings } from '@/common/settings'
import type { Id } from '@/common/values'
import { qrcodeUrlToBase64 } from '@/network/http/mall-api/pictures'
import { qrCodeMaker } from '@/page-kit'
import { loadPicture } from '../../kit/share/draw-poster'

const [WIDTH, HEIGHT] = [750, 1190]

/** The sign-in page reads `key` for the name under which the inviter's id comes. */
export const invitationLink = (key: string, uid: Id) =>
  `${settings.mallWebBase.replace(/\/#$/, '')}/#?${key}=${uid}&key=${key}`

function failing(message: string) {
  return (): never => {
    throw new Error(message)
  }
}

/** The banner with the link's code and the user's name, as a JPEG data address. Rejects with a text for the user. */
export async function drawInvitation(bannerUrl: string, link: string, nickname = ''): Promise<string> {
  const [banner, code] = await Promise.all([
    qrcodeUrlToBase64({ url: bannerUrl })
      .then(({ data }) => loadPicture(data?.code ?? ''))
      .catch(failing('无法获取图片信息')),
    qrCodeMaker(link, 1000).then(loadPicture).catch(failing('海报二维码生成失败！')),
  ])
  const canvas = Object.assign(document.createElement('canvas'), { width: WIDTH, height: HEIGHT })
  const context = canvas.getContext('2d')
  if (!context) throw new Error('海报二维码生成失败！')

  context.imageSmoothingQuality = 'high'
  context.drawImage(banner, 0, 0, WIDTH, HEIGHT)
  context.drawImage(code, 110, 975, 140, 140)
  context.font = `28px ${getComputedStyle(document.body).fontFamily}`
  context.fillText(nickname, 270, 1030, 420)
  context.fillText('邀请您加入', 270, 1070)
  return canvas.toDataURL('image/jpeg')
}
