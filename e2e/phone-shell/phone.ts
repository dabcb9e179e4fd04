// A phone around the production build. The pages meet Capacitor's own bridge; what lies behind it is simulated here.
import { existsSync, readFileSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { loadEnv } from 'vite'
import { PROJECT_PAGES } from '../../scripts/check-phone-project'
import { launchOptions, phoneContext } from '../support/browser'
import { pluginHeaders, type PluginHeader, type System } from './plugins'

const ORIGIN = 'https://localhost'
const BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'
const AGENTS = {
  android:
    'Mozilla/5.0 (Linux; Android 13; wv) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/116.0.0.0 Mobile',
  ios: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_1 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile',
}
const TYPES: Record<string, string> = { js: 'text/javascript', html: 'text/html', svg: 'image/svg+xml' }

interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: Record<string, unknown>
}

type FormPart = { key: string; value: string } & (
  { type: 'string' } | { type: 'base64File'; fileName: string }
)

/** Runs in the page, before its own code. */
function script(system: System, headers: PluginHeader[]) {
  const channel =
    system === 'ios'
      ? 'webkit = { messageHandlers: { bridge: { postMessage: (call) => phoneCall(JSON.stringify(call)) } } }'
      : 'androidBridge = { postMessage: (call) => phoneCall(call) }'
  return `window.${channel}
    window.Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(headers)} }
    ${readFileSync(BRIDGE, 'utf8')}`
}

/** The phone sends a request, as Capacitor's native half does. `servers` leads from the built-in addresses to the sandbox. */
async function sendRequest(system: System, servers: [string, string][], options: Record<string, unknown>) {
  const { url, method, headers, data } = options as Record<'url' | 'method', string> & {
    headers: Record<string, string>
    data?: string | FormPart[]
  }
  const [from = '', to = ''] = servers.find(([address]) => url.startsWith(address)) ?? []
  const form = new FormData()
  if (Array.isArray(data))
    for (const part of data) {
      if (part.type === 'string') form.append(part.key, part.value)
      else form.append(part.key, new Blob([Buffer.from(part.value, 'base64')]), part.fileName)
    }
  const { 'content-type': type, ...others } = headers
  const response = await fetch(url.replace(from, to), {
    method,
    headers: Array.isArray(data) || !type ? others : headers,
    body: Array.isArray(data) ? form : data,
  })
  const body = Buffer.from(await response.arrayBuffer())
  const isJson = response.headers.get('content-type')?.includes('json')
  return {
    status: response.status,
    headers: Object.fromEntries(response.headers),
    url,
    // An iPhone leaves JSON as text.
    data: !isJson
      ? body.toString('base64')
      : system === 'ios'
        ? body.toString()
        : JSON.parse(body.toString()),
  }
}

export async function startPhone(system: System, sandboxUrl: string) {
  const [built, sandbox] = [loadEnv('example', '.'), loadEnv('sandbox', '.')]
  const servers = Object.entries(built).flatMap(([name, address]): [string, string][] =>
    address.startsWith('https:') && sandbox[name] ? [[address, sandboxUrl + sandbox[name]]] : [],
  )
  const vault = new Map<unknown, unknown>()
  const allow = () => ({ camera: 'granted', location: 'granted', display: 'granted' })
  /** Whatever else is called is a problem. */
  const plugins: Record<string, (options: Record<string, unknown>) => unknown> = {
    'CapacitorHttp.request': (options) => sendRequest(system, servers, options),
    'Network.getStatus': () => ({ connected: true, connectionType: 'wifi' }),
    'LiveUpdate.ready': () => ({}),
    'Keyboard.setAccessoryBarVisible': () => {},
    'SecureStorage.internalGetItem': ({ prefixedKey }) => ({ data: vault.get(prefixedKey) ?? null }),
    'SecureStorage.internalSetItem': ({ prefixedKey, data }) => void vault.set(prefixedKey, data),
    'Camera.checkPermissions': allow,
    'LocalNotifications.checkPermissions': allow,
    'LocalNotifications.requestPermissions': allow,
  }

  const problems: string[] = []
  const browser = await chromium.launch(launchOptions)
  const page = await (await browser.newContext({ ...phoneContext, userAgent: AGENTS[system] })).newPage()
  page.on('pageerror', ({ stack }) => problems.push(String(stack)))
  // An ability that fails often says so only there.
  page.on('console', (message) => {
    const isFault = /error|warning/.test(message.type())
    if (isFault && !message.text().startsWith('Failed to load resource')) problems.push(message.text())
  })
  await page.route(
    () => true,
    (route) => {
      const { origin, pathname } = new URL(route.request().url())
      const file = `${PROJECT_PAGES}/${pathname.slice(1) || 'index.html'}`
      if (origin !== ORIGIN || !existsSync(file)) return route.abort()
      return route.fulfill({ body: readFileSync(file), contentType: TYPES[file.split('.').at(-1)!] })
    },
  )
  // No broker stands at the built-in address, and a slow search for it would end in a warning.
  await page.routeWebSocket(/./, (socket) => socket.close())
  await page.exposeFunction('phoneCall', async (text: string) => {
    const { callbackId, pluginId, methodName, options }: Call = JSON.parse(text)
    if (pluginId === 'Console' || methodName.endsWith('Listener')) return
    const answer = plugins[`${pluginId}.${methodName}`]
    if (!answer) return problems.push(`${pluginId}.${methodName} was called`)
    const result = { callbackId, pluginId, methodName, success: true, data: await answer(options) }
    await page.evaluate(`Capacitor.fromNative(${JSON.stringify(result)})`).catch(() => {})
  })
  await page.addInitScript(script(system, pluginHeaders(system)))
  await page.goto(ORIGIN)
  return { browser, page, problems }
}
