import { expect, test } from 'vitest'
import { bindProvider, unbindProvider } from './sign-on-api'
import { stubFetch } from './stub-fetch'

test('calls are typed as JSON, with a body or without', async () => {
  const sent = stubFetch({ code: 200, uuid: 'u' })
  await bindProvider({ unionId: 'w', type: 'wechat_app' })
  await unbindProvider(3)
  expect(sent.map(({ body, headers }) => [!!body, new Headers(headers).get('content-type')])).toEqual(
    [false, true, false].map((hasBody) => [hasBody, 'application/json']),
  )
})
