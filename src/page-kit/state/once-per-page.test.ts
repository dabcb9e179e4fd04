import { mount } from '@vue/test-utils'
import { defineComponent, h, onScopeDispose, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { createChannel } from '@/runtime/channel'
import PageFrame from '@/runtime/PageFrame.vue'
import { PageEntry } from '@/runtime/page-stack'
import { oncePerPage } from './once-per-page'

test('what the components of a page share ends with the page, not with the one that asked first', async () => {
  const ended = vi.fn()
  const isAsking = ref(true)
  const Asking = defineComponent(() => {
    oncePerPage('shared', () => onScopeDispose(ended))
    return () => null
  })
  const page = defineComponent(() => () => isAsking.value && h(Asking))
  const route = { path: 'page', page: async () => ({ default: page }) }
  const entry = new PageEntry(route, page, {}, createChannel().pageEnd, undefined, false)
  const frame = mount(PageFrame, { props: { entry } })

  isAsking.value = false
  await frame.vm.$nextTick()
  expect(ended).not.toHaveBeenCalled()
  frame.unmount()
  expect(ended).toHaveBeenCalledOnce()
})
