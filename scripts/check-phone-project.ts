// Generates the Android project in a folder of its own, so that one which somebody works in is left alone.
import { execSync } from 'node:child_process'
import { copyFileSync, existsSync, readFileSync, rmSync } from 'node:fs'
import { resolve } from 'node:path'
import { dependencies } from '../package.json'
import { LICENSES } from './bundling.ts'

const ROOT = '.cache/phone'
/** Where the build has to be. */
export const PROJECT_PAGES = `${ROOT}/dist`

/** What the app's abilities take, whether the app declares it or a plugin does. */
const NEEDED = [
  'INTERNET',
  'CAMERA',
  'ACCESS_FINE_LOCATION',
  'POST_NOTIFICATIONS',
  'BLUETOOTH',
  'BLUETOOTH_SCAN',
  'BLUETOOTH_CONNECT',
  'ACCESS_WIFI_STATE',
  'CHANGE_WIFI_STATE',
]

const read = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

/** Returns what is wrong with the project. */
export function checkAndroidProject(): string[] {
  rmSync(`${ROOT}/android`, { recursive: true, force: true })
  for (const file of ['package.json', 'capacitor.config.ts']) copyFileSync(file, `${ROOT}/${file}`)
  execSync(`npx tsx "${resolve('scripts/phone-project.ts')}" android`, { cwd: ROOT })

  const app = `${ROOT}/android/app/src/main`
  const plugins = Object.keys(dependencies).filter(
    (name) => /capacitor/.test(name) && name !== '@capacitor/core',
  )
  const registered = read(`${app}/assets/capacitor.plugins.json`)
  const manifests = [app, ...plugins.map((name) => `node_modules/${name}/android/src/main`)]
    .map((folder) => read(`${folder}/AndroidManifest.xml`))
    .join()
  console.log(`Android project: generated with ${plugins.length} plugins`)
  return [
    ...(read(`${app}/assets/public/index.html`) ? [] : ['the Android project has no pages']),
    ...['@vue/shared', 'echarts', '@vant/area-data', 'Material Design Icons']
      .filter((name) => !read(`${app}/assets/public/${LICENSES}`).includes(`\n## ${name} `))
      .map((name) => `the Android project has no license of ${name}`),
    ...plugins
      .filter((name) => !registered.includes(`"${name}"`))
      .map((name) => `not in the Android project: ${name}`),
    ...NEEDED.filter((name) => !manifests.includes(`"android.permission.${name}"`)).map(
      (name) => `not declared: ${name}`,
    ),
  ]
}
