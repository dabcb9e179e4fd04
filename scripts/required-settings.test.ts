// @vitest-environment node
import { expect, it } from 'vitest'
import config from '../vite.config'

it('a build for real servers refuses what is still as in the example', () => {
  // Tests run with the example's settings.
  const build = (mode: string) => () => config({ mode, command: 'build' })
  expect(build('example')).not.toThrow()
  expect(build('production')).toThrow(/VITE_IOS_STORE_URL.*VITE_MAP_KEY/)
  expect(build('production')).not.toThrow(/VITE_MALL_TOKEN_HEADER|VITE_MQTT_USERNAME/)
})
