/*
 * Runs `openCustomerService` with navigation replaced by a mock, then reads back the query of the
 * chat address that would have been opened. One store serves both halves of the test, so the
 * guest's link must be checked before the token is set.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { navigateTo } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useUserStore } from '@/store/user'
import { openCustomerService } from './customer-service'

vi.mock('@/runtime', async (original) => ({ ...(await original<object>()), navigateTo: vi.fn() }))

async function chatQuery(product: object) {
  await openCustomerService({ serviceType: 'H5', serviceLink: 'https://chat.example/?shop=1' }, product)
  // The mock is not reset between calls, so the last call is the one just awaited.
  const { webUel } = vi.mocked(navigateTo).mock.lastCall?.[1] as { webUel: string }
  return Object.fromEntries(new URL(webUel).searchParams)
}

test('the chat is told the goods, and a signed-in visitor whose name cannot change the link', async () => {
  setActivePinia(createPinia())
  const product = { title: 'A&B #1' }
  const asGuest = { shop: '1', product: JSON.stringify(product) }
  expect(await chatQuery(product)).toEqual(asGuest)

  useMallStore().token = 'token'
  // This address has its own `?` and `&`, so it comes back whole only if it was encoded.
  const avatar = 'https://pictures.example/me.png?w=1&h=2'
  vi.spyOn(useUserStore(), 'user', 'get').mockReturnValue({
    id: 7,
    nickName: '&shop=2',
    realName: '周#',
    avatar,
  })
  expect(await chatQuery(product)).toEqual({
    ...asGuest,
    visiter_id: '7',
    visiter_name: '&shop=2(周#)',
    avatar,
  })
})
