import { bridge } from './ability'

export interface SharedLink {
  /** A chat, or the user's moments. */
  scene: 'WXSceneSession' | 'WXSceneTimeline'
  href: string
  title: string
  summary?: string
  imageUrl?: string
}

const plugin = bridge<{ shareToWeChat(link: SharedLink): Promise<void> }>('HalvessaShare')

export const sharing = {
  /** Rejects when the user cancels or WeChat is not there. */
  toWeChat: async (link: SharedLink): Promise<void> => plugin().shareToWeChat(link),
}
