// @vitest-environment node
import { Linter } from 'eslint'
import { expect, test } from 'vitest'
import { writesThroughSubmit } from './writes-through-submit.js'

const config = {
  plugins: { own: { rules: { writes: writesThroughSubmit } } },
  rules: { 'own/writes': 'error' },
} satisfies Linter.Config

const IMPORTS = `
  import { farmApi } from '@/network/http/farm-api'
  import { addToCart, getCartList } from '@/network/http/mall-api/cart'
  import * as orders from '@/network/http/mall-api/orders'
`

test.each([
  [
    'void farmApi.addLockLog(log)',
    'farmApi.deleteFarm(id).then(tell)',
    'const answer = await addToCart(line)',
  ],
  ['await orders.cancelOrder(no)', 'Promise.all([farmApi.closeOrOpenCover(lid)])'],
  ['withLoading("", () => addToCart(line))', 'readToOpen(() => { return farmApi.updateWarn(host) })'],
  ['withWaiting("", async () => { await farmApi.getTowerList() })'],
])('refuses %s', (...sources) => {
  for (const source of sources) expect(faultsIn(source), source).toHaveLength(1)
})

test.each([
  [
    'submit(() => farmApi.deleteFarm(id))',
    'const send = () => (id ? orders.cancelOrder(id) : addToCart(line))',
  ],
  ['useSave({ send() { return farmApi.addLockLog(log).then(keep) } })'],
  [
    'await farmApi.getTowerList()',
    'withLoading("", getCartList())',
    'withWaiting("", farmApi.uploadFile(file))',
  ],
])('allows %s', (...sources) => {
  for (const source of sources) expect(faultsIn(source), source).toEqual([])
})

function faultsIn(source: string) {
  return new Linter().verify(IMPORTS + source, config)
}
