import { expect, test } from 'vitest'
import { addRouteRoot } from '@/runtime/route-table'
import { DETAIL_PAGE, PIG_EDIT_PAGE } from '../archive/links'
import { pageOfCode } from './production-code'

const page = async () => ({ default: {} })
addRouteRoot('production', async () =>
  [DETAIL_PAGE, PIG_EDIT_PAGE].map((url) => ({ path: url.slice(1), page })),
)
addRouteRoot('pages', async () => [{ path: 'pages/webview', page }])

const code = (fields: object) => JSON.stringify({ url: DETAIL_PAGE, qv: 'qv', ...fields })

test('a code gives its page and its text entries, and nothing else', async () => {
  const text = code({ query: { id: '7', earNumber: 'A&1', item: { id: 1 } }, param: 1 })
  expect(await pageOfCode(text)).toEqual({ path: DETAIL_PAGE, query: { id: '7', earNumber: 'A&1' } })
})

test('any page but the pig’s card opens without parameters', async () => {
  const text = code({ url: PIG_EDIT_PAGE, query: { item: '{"id":7}' } })
  expect(await pageOfCode(text)).toEqual({ path: PIG_EDIT_PAGE, query: {} })
})

test.each([
  'plain text',
  '12',
  '["qv"]',
  code({ qv: 'other' }),
  code({ url: 7 }),
  code({ url: `${PIG_EDIT_PAGE}?item=1` }),
  code({ url: '/pages/webview' }),
  code({ url: '/production/../pages/webview' }),
  code({ url: '/production/unknown' }),
])('%s is no production code', async (text) => expect(await pageOfCode(text)).toBeUndefined())
