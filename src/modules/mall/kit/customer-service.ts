/*
 * Chooses between a chat page and a phone call by the service's type, and does nothing when the
 * type is unknown or its link or number is empty.
 */
import type { CustomerService } from '@/network/http/mall-api/merchants'
import { withQuery } from '@/network/http/transport'
import { dial } from '@/platform'
import { navigateTo, showError } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useUserStore } from '@/store/user'
import { MALL_PAGES } from './links'

/** Tells the chat who is asking, and about which goods. */
function chatLink(serviceLink: string, product?: object) {
  const { id, nickName, realName, avatar } = useUserStore().user
  const visitor = {
    visiter_id: id,
    visiter_name: `${nickName ?? ''}(${realName ?? ''})`,
    avatar: avatar ?? '',
  }
  // For a guest the spread gets `false`, which adds no keys, so the visitor's fields are absent,
  // not empty.
  return withQuery(serviceLink, { ...(useMallStore().isLogin && visitor), product: product ?? '' })
}

/** Opens a shop's or the platform's chat, or dials its hotline. */
export async function openCustomerService(service: CustomerService | null | undefined, product?: object) {
  // Without a service the type is '', which matches neither branch below.
  const { serviceType = '', serviceLink, servicePhone } = service ?? {}
  if (['H5', 'h5'].includes(serviceType) && serviceLink)
    await navigateTo(MALL_PAGES.webPage, { title: '客服', webUel: chatLink(serviceLink, product) })
  else if (['phone', 'hotline'].includes(serviceType) && servicePhone)
    await dial(servicePhone).catch(showError)
}
