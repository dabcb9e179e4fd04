import type { WeChatSignature } from '@/platform'
import { mallRequest } from '../mall-client'

/** What WeChat wants from a page at this address before it lets it start the app. */
export const getWxConfig = (url: string) =>
  mallRequest.get<WeChatSignature>('wechat/get/public/js/config', { url })
