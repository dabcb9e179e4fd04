import { expect, test } from 'vitest'
import { addRouteRoot } from '@/runtime/route-table'
import { pageOfCode } from './production-code'

const page = async () => ({ default: {} })
addRouteRoot('production', async () => [{ path: 'production/pig', page }])
addRouteRoot('pages', async () => [{ path: 'pages/webview', page }])

const code = (fields: object) => JSON.stringify({ url: '/production/pig', qv: 'qv', ...fields })

test('a code gives its page and its text entries, and nothing else', async () => {
  const text = code({ query: { id: '7', earNumber: 'A&1', item: { id: 1 } }, param: 1 })
  expect(await pageOfCode(text)).toEqual({ path: '/production/pig', query: { id: '7', earNumber: 'A&1' } })
})

test.each([
  'plain text',
  '12',
  '["qv"]',
  code({ qv: 'other' }),
  code({ url: 7 }),
  code({ url: '/pages/webview' }),
  code({ url: '/production/../pages/webview' }),
  code({ url: '/production/unknown' }),
])('%s is no production code', async (text) => expect(await pageOfCode(text)).toBeUndefined())
