// What Android and iOS tell the pages about the shell's plugins, read from the plugins' own sources.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dependencies } from '../../package.json'

export type System = 'android' | 'ios'

interface PluginMethod {
  name: string
  /** How it answers. Absent for one that gives no answer of its own. */
  rtype?: 'promise' | 'callback'
}

export interface PluginHeader {
  name: string
  methods: PluginMethod[]
}

const SOURCES = {
  android: {
    folder: 'android/src/main',
    files: /\.(java|kt)$/,
    plugin: /@CapacitorPlugin\([^@]*?name\s*=\s*"(\w+)"/s,
    method: /@PluginMethod(?:\s*\((?<type>[^)]*)\))?\s[^;{]*?(?:void|fun) (?<name>\w+)/g,
  },
  ios: {
    folder: 'ios',
    files: /\.(swift|m)$/,
    plugin: /(?:jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/,
    method:
      /(?:CAPPluginMethod\(name: "|CAP_PLUGIN_METHOD\(|\.init\(#selector\()(?<name>\w+)[")]*(?:, (?:returnType: )?(?<type>\.?\w+))?/g,
  },
}

const CORE: PluginHeader = { name: 'CapacitorHttp', methods: [{ name: 'request', rtype: 'promise' }] }
const OF_EVERY_PLUGIN: PluginMethod[] = [
  { name: 'addListener' },
  { name: 'removeListener' },
  { name: 'checkPermissions', rtype: 'promise' },
  { name: 'requestPermissions', rtype: 'promise' },
]

function answerType(type = ''): PluginMethod['rtype'] {
  if (/callback/i.test(type)) return 'callback'
  return /none/i.test(type) ? undefined : 'promise'
}

export function pluginHeaders(system: System): PluginHeader[] {
  const { folder, files, plugin, method } = SOURCES[system]
  const found = Object.keys(dependencies).flatMap((dependency) => {
    const root = `node_modules/${dependency}/${folder}`
    if (!dependency.includes('capacitor') || !existsSync(root)) return []
    return readdirSync(root, { recursive: true, encoding: 'utf8' }).flatMap((file) => {
      const source = files.test(file) ? readFileSync(`${root}/${file}`, 'utf8') : ''
      const name = plugin.exec(source)?.[1]
      const own = [...source.matchAll(method)].map(({ groups }) => ({
        name: groups!.name!,
        rtype: answerType(groups!.type),
      }))
      return name ? [{ name, methods: [...own, ...OF_EVERY_PLUGIN] }] : []
    })
  })
  return [CORE, ...found]
}
